import type { Wallet } from 'chain-sdk'
import { apiServiceClient } from '@/services/apiServiceClient'
import { createKeyQueue } from '@/services/keyQueue'

/** One account of a recovery phrase, as the API service keeps it so that another phone can bring it back. */
export interface BackedUpAccount {
  name: string
  /** Number of the account in the phrase. */
  id: number
}

interface Reply {
  Accounts?: { Name: string; AccountID: number }[] | null
}

const isReply = (reply: unknown): reply is Reply | null =>
  typeof reply === 'object' && !Array.isArray(reply) && Array.isArray((reply as Reply | null)?.Accounts ?? [])

/** What the service knows a phrase by. */
export const backupKeyOf = (wallet: Wallet): string =>
  wallet.MasterAccount.getDeserializeInformation().PublicKeyCheckEncode

/** The list kept for a phrase. Rejects when the service can't be asked: that is not the same as an empty list. */
export const readWalletAccounts = async (key: string): Promise<BackedUpAccount[]> => {
  const reply = await apiServiceClient.get(`hd-wallet/recovery?Key=${encodeURIComponent(key)}`)
  if (!isReply(reply)) throw new Error('This was not the service that answered.') // the log-in page of a Wi-Fi, say
  return (reply?.Accounts ?? []).map(({ Name, AccountID }) => ({ name: Name, id: AccountID }))
}

/** As `readWalletAccounts`; empty also when the service can't be asked. */
export const getWalletAccounts = (key: string): Promise<BackedUpAccount[]> => readWalletAccounts(key).catch(() => [])

/** Replaces the list kept for a phrase. A failed request resolves to its error. */
export const updateWalletAccounts = (key: string, accounts: readonly BackedUpAccount[]): Promise<unknown> =>
  apiServiceClient
    .put('hd-wallet/recovery', { Key: key, Accounts: accounts.map(({ name, id }) => ({ Name: name, AccountID: id })) })
    .catch((error: unknown) => error)

const { inOrder } = createKeyQueue()

/**
 * Reads the list of a wallet's phrase and writes what `change` makes of it, if anything. One change at a time, since
 * each replaces the whole list; after a failed read nothing is written. A failed request resolves to its error.
 */
const changeList = (
  wallet: Wallet,
  change: (kept: BackedUpAccount[]) => BackedUpAccount[] | undefined,
): Promise<unknown> => {
  const key = backupKeyOf(wallet)
  return inOrder(key, () =>
    readWalletAccounts(key).then(
      kept => {
        const list = change(kept)
        return list && updateWalletAccounts(key, list)
      },
      (error: unknown) => error,
    ),
  )
}

const accountsOf = (wallet: Wallet): BackedUpAccount[] =>
  wallet.MasterAccount.child.map(({ name, ID }) => ({ name, id: ID }))

/** The wallet's accounts that the list lacks: they would not come back with the phrase. */
export const unlistedAccounts = (wallet: Wallet, list: readonly BackedUpAccount[]): BackedUpAccount[] => {
  const listed = new Set(list.map(({ id }) => id))
  return accountsOf(wallet).filter(({ id }) => !listed.has(id))
}

/** Adds those accounts to the list, and leaves every entry in it as it is. Never rejects for a failed request. */
export const addUnlistedAccounts = (wallet: Wallet): Promise<unknown> =>
  changeList(wallet, kept => {
    const unlisted = unlistedAccounts(wallet, kept)
    return unlisted.length ? [...kept, ...unlisted] : undefined
  })

/**
 * Backs up the wallet's accounts. What another phone added to the list since stays in it, but for accounts that the
 * user removed here; when the list can't be read, nothing is written over it. Never rejects for a failed request.
 */
export const storeWalletAccountIdsOnAPI = (wallet: Wallet): Promise<unknown> =>
  changeList(wallet, kept => {
    const accounts = accountsOf(wallet)
    const settled = new Set([...accounts.map(({ id }) => id), ...(wallet.deletedAccountIds ?? [])])
    return [...accounts, ...kept.filter(({ id }) => !settled.has(id))]
  })
