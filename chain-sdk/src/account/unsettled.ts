import type { NodeTransaction } from '../chain/node'
import { isNumber, isText, listOf, recordWith } from '../chain/shape'
import { inTurn } from '../storage'
import type { AccountWallet } from './AccountWallet'

// Transactions whose end isn't known yet. Each is stored before it is sent and removed when the node has
// accepted or refused it, so a lost answer, or an app that is closed in between, neither frees its coins too
// early nor hides from the user that money may have moved.

export interface Unsettled {
  /** id of the chain that it was made for */
  chain: string
  inputs: string[]
  /** digits by token id */
  spends: Record<string, string>
  /** seconds on the node's clock */
  validUntil: number
  /** The chain never took it and never will. */
  failed?: boolean
  transaction: NodeTransaction
}

// Contains "-cached", so no dump of the store carries it, but doesn't end so: clearing the caches must not free coins.
const keyOf = (account: AccountWallet) => `unsettled-cached-${account.network}-${account.texts.PublicKey}`

const isUnsettled = recordWith({
  chain: isText,
  inputs: listOf(isText),
  spends: recordWith(),
  validUntil: isNumber,
  transaction: recordWith({ ID: isText }),
})

const readAll = async (account: AccountWallet): Promise<Unsettled[]> => {
  const stored = await account.services.storage?.getItem(keyOf(account))
  if (!stored) return []
  try {
    return (JSON.parse(stored) as Unsettled[]).filter(isUnsettled)
  } catch {
    return []
  }
}

export const hasUnsettled = async (account: AccountWallet): Promise<boolean> => (await readAll(account)).length > 0

export const readUnsettled = async (account: AccountWallet, chain: string): Promise<Unsettled[]> =>
  (await readAll(account)).filter(entry => entry.chain === chain)

export const changeUnsettled = async (
  account: AccountWallet,
  edit: (list: Unsettled[]) => Unsettled[],
): Promise<void> => {
  const { storage } = account.services
  if (!storage) return
  const key = keyOf(account)
  await inTurn(storage, key, async () => {
    const before = await readAll(account)
    const after = edit(before)
    if (after.length) await storage.setItem(key, JSON.stringify(after))
    else if (before.length) await storage.removeItem(key)
  })
}

export const dropUnsettled = (account: AccountWallet, txIds: string[]) =>
  changeUnsettled(account, list => list.filter(({ transaction }) => !txIds.includes(transaction.ID)))
