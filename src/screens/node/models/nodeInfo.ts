import { QIV_ID } from '@/constants/tokenIds'
import type { Device } from '@/services/node/Device'
import type { RewardMap } from '@/services/node/nodeRewards'

/** What the API service says of one node: of a device by its QR code, of any other by its BLS key. */
export interface NodeInfo {
  QRCode?: string
  BLS?: string
  IsInCommittee?: boolean
  IsInAutoStaking?: boolean
  IsAutoStake?: boolean
  IsStaked?: boolean
  /** The funded stake was taken back. */
  IsUnstaked?: boolean
  PendingUnstake?: boolean
  PendingWithdrawal?: boolean
  IsSlash?: boolean
  /** Why it was slashed. */
  Description?: string
  Rewards?: { TokenID: string; Amount?: number }[] | null
}

export type NodeInfoMap = Record<string, NodeInfo>

export const combineNodesInfoToObject = (entries: readonly NodeInfo[]): NodeInfoMap =>
  Object.fromEntries(entries.map(entry => [entry.BLS || entry.QRCode, entry]))

/** The node's key in that map; empty while it has none. */
export const infoKeyOf = (node: Device): string | undefined => (node.IsVNode ? node.PublicKeyMining : node.QRCode)

export const findNodeIndexByProductId = (nodes: readonly Device[], productId: string): number =>
  nodes.findIndex(node => node.ProductId === productId)

const hasLeft = (entry: NodeInfo) => entry.IsUnstaked && entry.IsStaked && !entry.IsInAutoStaking && !entry.IsAutoStake

export const countedRewards = (entries: readonly NodeInfo[]) =>
  entries.flatMap(entry => (hasLeft(entry) ? [] : (entry.Rewards ?? [])))

/** The native coin is always there, any other only with an amount. */
export const sumRewards = (entries: readonly NodeInfo[]): RewardMap => {
  const sums: RewardMap = { [QIV_ID]: 0 }
  for (const { TokenID, Amount } of countedRewards(entries)) {
    const amount = Number(Amount) || 0
    if (TokenID in sums || amount > 0) sums[TokenID] = (sums[TokenID] ?? 0) + amount
  }
  return sums
}
