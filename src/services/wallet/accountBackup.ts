import type { Wallet } from 'chain-sdk'
import { apiServiceClient } from '@/services/apiServiceClient'

/** One account of a recovery phrase, as the API service keeps it so that another phone can bring it back. */
export interface BackedUpAccount {
  name: string
  /** Number of the account in the phrase. */
  id: number
}

interface Reply {
  Accounts?: { Name: string; AccountID: number }[] | null
}

/** The list kept for a phrase. Rejects when the service can't be asked: that is not the same as an empty list. */
export const readWalletAccounts = async (key: string): Promise<BackedUpAccount[]> => {
  const reply = await apiServiceClient.get<Reply | null | undefined>(
    `hd-wallet/recovery?Key=${encodeURIComponent(key)}`,
  )
  if (reply === undefined) throw new Error('This was not the service that answered.') // the log-in page of a Wi-Fi, say
  return (reply?.Accounts ?? []).map(({ Name, AccountID }) => ({ name: Name, id: AccountID }))
}

/** As `readWalletAccounts`; empty also when the service can't be asked. */
export const getWalletAccounts = (key: string): Promise<BackedUpAccount[]> => readWalletAccounts(key).catch(() => [])

/** Replaces the list kept for a phrase. A failed request resolves to its error. */
export const updateWalletAccounts = (key: string, accounts: readonly BackedUpAccount[]): Promise<unknown> =>
  apiServiceClient
    .put('hd-wallet/recovery', { Key: key, Accounts: accounts.map(({ name, id }) => ({ Name: name, AccountID: id })) })
    .catch((error: unknown) => error)

/**
 * Backs up the wallet's accounts. What another phone added to the list since stays in it, but for accounts that the
 * user removed here; when the list can't be read, nothing is written over it. Never rejects for a failed request.
 */
export const storeWalletAccountIdsOnAPI = async (wallet: Wallet): Promise<unknown> => {
  const { PublicKeyCheckEncode: key } = wallet.MasterAccount.getDeserializeInformation()
  let kept: BackedUpAccount[]
  try {
    kept = await readWalletAccounts(key)
  } catch (error) {
    return error
  }
  const accounts = (await wallet.listAccount()).map(({ AccountName, ID }) => ({ name: AccountName, id: ID }))
  const settled = new Set([...accounts.map(({ id }) => id), ...(wallet.deletedAccountIds ?? [])])
  return updateWalletAccounts(key, [...accounts, ...kept.filter(({ id }) => !settled.has(id))])
}
