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

/** Its rewards are paid to its own account, not through the maker. */
export const earnsOnChain = (node: Device): boolean => node.IsVNode || node.IsFundedUnstaked

export interface Withdrawals {
  withdrawTxs: Readonly<Record<string, string>>
  leavingWithdrawals: readonly string[]
}

/** Whether a withdrawal of the node's rewards is being sent, or waits for its block or the maker's payout. */
export const isBeingWithdrawn = (node: Device, { withdrawTxs, leavingWithdrawals }: Withdrawals): boolean => {
  const address = node.PaymentAddress ?? ''
  if (leavingWithdrawals.includes(address)) return true
  return earnsOnChain(node) ? !!withdrawTxs[address] : node.IsShadeNode && !node.IsFundedStakeWithdrawable
}

/** Whether "Withdraw all" has anything to do. */
export const isWithdrawable = (list: readonly Device[], withdrawals: Withdrawals): boolean =>
  getValidNodes(list).some(node => !isBeingWithdrawn(node, withdrawals))

export const checkNoRewards = (
  rewards: readonly { balance?: number }[] | null | undefined,
  nodes?: readonly Device[] | null,
): boolean => !holdsAny(rewards ?? []) || !getValidNodes(nodes).length
