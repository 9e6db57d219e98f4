import { chainRpcService } from '@/services/chainRpcService'
import type { Device, NodeAccount } from '@/services/node/Device'
import { MAX_ERROR_COUNT } from '@/services/node/nodeStatus'

/**
 * Forgets a transaction of the user's own once it has taken effect, or when the chain keeps denying it. Without an
 * answer it stays: a node just staked would else ask for a second stake.
 */
const followPending = async (node: Device, field: 'SelfStakeTx' | 'SelfUnstakeTx', autoStakesAfter: boolean) => {
  const txId = node[field]
  if (!txId) return
  const found = await chainRpcService.getTransactionByHash(txId).catch(() => undefined)
  const isReplaced = node[field] !== txId // another one was sent meanwhile
  if (!found || isReplaced) return
  const counter = `${field}ErrorCount` as const
  const left = node[counter] ?? MAX_ERROR_COUNT
  if (found.isInBlock && !!node.IsAutoStake === autoStakesAfter) node[field] = null
  else if (found.err && left <= 0) node[field] = null
  else if (found.err) node[counter] = left - 1
}

/** By then a stake or unstake has taken effect, and what shows none was undone since: by a slashing, or elsewhere. */
const DECIDED_WITHIN = 24 * 60 * 60_000

/** For a node that the service has just told of. Without an end, such a one could never be staked or unstaked again. */
export const forgetDecided = (node: Device): void => {
  for (const field of ['SelfStakeTx', 'SelfUnstakeTx'] as const) {
    if (!node[field]) continue
    const notedAt = (node[`${field}NotedAt`] ??= Date.now())
    if (Math.abs(Date.now() - notedAt) > DECIDED_WITHIN) node[field] = null
  }
}

/** Links a node to the account of its BLS key, or to none, and looks after its pending stake and unstake. */
export const combineNode = async (
  node: Device,
  accounts: readonly NodeAccount[],
  blsKey: string | undefined,
): Promise<Device> => {
  const account = blsKey ? accounts.find(({ BLSPublicKey }) => BLSPublicKey === blsKey) : undefined
  node.Account = account
  if (account) {
    node.ValidatorKey = account.ValidatorKey
    if (!node.PublicKey && account.PublicKeyCheckEncode) node.PublicKey = account.PublicKeyCheckEncode
  }
  await followPending(node, 'SelfUnstakeTx', false)
  await followPending(node, 'SelfStakeTx', true)
  return node
}
