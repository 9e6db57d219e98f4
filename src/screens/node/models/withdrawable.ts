import type { Device } from '@/services/node/Device'

/** Base units up to which the maker pays out nothing. */
const LEAST_FUNDED_REWARD = 100

const holdsAny = (rewards: readonly { balance?: number }[]) => rewards.some(({ balance = 0 }) => balance > 0)

/** Whether a node has rewards to withdraw. */
export const checkValidNode = (node: Device): boolean => {
  if (!node.AccountName || !node.AllRewards.length) return false
  if (!node.IsShadeNode || node.IsFundedUnstaked) return holdsAny(node.AllRewards)
  return Object.values(node.Rewards ?? {}).some(amount => amount > LEAST_FUNDED_REWARD)
}

export const getValidNodes = (nodes?: readonly Device[] | null): Device[] => nodes?.filter(checkValidNode) ?? []

export const checkNoRewards = (
  rewards: readonly { balance?: number }[] | null | undefined,
  nodes?: readonly Device[] | null,
): boolean => !holdsAny(rewards ?? []) || !getValidNodes(nodes).length
