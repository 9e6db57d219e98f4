import { QIV } from '@/constants/coins'
import { getTokenList } from '@/screens/coins/api/tokenApi'
import { tokenService } from '@/screens/coins/api/tokenService'
import type { Device, NodeAccount } from '@/services/node/Device'
import { parseNodeRewardsToArray, type RewardCoin, type RewardMap } from '@/services/node/nodeRewards'
import { VALIDATOR_STATUS } from '@/services/node/nodeStatus'
import { countedRewards, infoKeyOf, sumRewards, type NodeInfo, type NodeInfoMap } from '../models/nodeInfo'
import { combineNode, forgetDecided } from './combineNode'

interface ParsedRewards {
  allTokens: RewardCoin[]
  allRewards: RewardMap
  qivRewards: RewardMap
}

/** The lists of coins are fetched only as far as the ids need them. */
const coinsFor = async (tokenIds: readonly string[]): Promise<RewardCoin[]> => {
  const lacksSome = (coins: readonly RewardCoin[]) => tokenIds.some(id => !coins.some(coin => coin.id === id))
  if (!lacksSome([QIV])) return [QIV]
  const known = await getTokenList()
  const listed = tokenService.mergeTokens([], known) // begins with the native coin
  return lacksSome(listed) ? tokenService.mergeTokens(await tokenService.getPrivacyTokens(), known) : listed
}

/** Sums the nodes' rewards by coin. */
export const parseRewards = async (entries: readonly NodeInfo[], skipTokens = false): Promise<ParsedRewards> => {
  const allRewards = sumRewards(entries)
  const allTokens = await coinsFor(skipTokens ? [] : [...new Set(countedRewards(entries).map(r => r.TokenID))])
  return { allTokens, allRewards, qivRewards: { [QIV.id]: allRewards[QIV.id] ?? 0 } }
}

const roleOf = ({ IsInCommittee, IsInAutoStaking }: NodeInfo) => {
  if (IsInCommittee) return VALIDATOR_STATUS.WORKING
  return IsInAutoStaking ? VALIDATOR_STATUS.WAITING : null
}

/** Writes what the API service says of a node into its record; one that it says nothing of stays as it is. */
export const formatNodeItemFromApi = async (
  node: Device,
  infos: NodeInfoMap,
  allTokens: readonly RewardCoin[],
  accounts: readonly NodeAccount[],
): Promise<Device> => {
  const key = infoKeyOf(node)
  const entry = key ? infos[key] : undefined
  if (!entry) return node

  node.Status = roleOf(entry)
  node.Slashing = { isSlash: entry.IsSlash, desc: entry.Description }
  node.IsAutoStake = entry.IsAutoStake
  forgetDecided(node)
  if (node.IsShadeNode) {
    node.IsFundedUnstakedRequestProcessed = entry.IsUnstaked
    node.IsFundedUnstaking = entry.PendingUnstake
    node.IsFundedStakeWithdrawable = !!entry.IsUnstaked || !entry.PendingWithdrawal
    if (entry.IsUnstaked) node.StakerAddress = null
    // From here on the user stakes the device himself, as he would a virtual node.
    if (node.IsFundedUnstaked && node.PublicKeyMining) await combineNode(node, accounts, node.PublicKeyMining)
  }

  const { allRewards, qivRewards } = await parseRewards([entry], true)
  node.Rewards = qivRewards
  node.AllRewards = parseNodeRewardsToArray(allRewards, allTokens)
  return node
}
