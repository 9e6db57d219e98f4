/*
 * Finds a node's BLS key along with the account that matches its payment address. The account is
 * looked up first, because for a device its key is used and the log is requested only when no
 * account matches. A failed request gives an empty key but still returns the account.
 */
import type { Device, NodeAccount } from '@/services/node/Device'
import { findAccountFromListAccounts } from '@/services/node/storedDevice'
import { getShadeNodeBackLog } from './deviceNetworkApi'
import { NodeRpcService } from './NodeRpcService'

interface MiningReport {
  getmininginfo?: { Result?: { MiningPublickey?: unknown } }
}

const askKey = async (node: Device, account: NodeAccount | undefined): Promise<unknown> => {
  if (!node.IsShadeNode) return NodeRpcService.getPublicKeyMining(node)
  if (account) return account.BLSPublicKey
  const report = (await getShadeNodeBackLog(node))?.description as MiningReport | undefined
  return report?.getmininginfo?.Result?.MiningPublickey
}

/** A virtual node is asked itself; a device has its account's key, else the one it last reported. "" when unknown. */
export const getNodeBLSKey = async <Account extends NodeAccount>(node: Device, accounts: readonly Account[]) => {
  const account = findAccountFromListAccounts({ accounts, address: node.PaymentAddress })
  const key = await askKey(node, account).catch(() => '')
  // The key may come from parsed JSON or a node's reply, so anything but a string becomes empty.
  return { blsKey: typeof key === 'string' ? key : '', account }
}
