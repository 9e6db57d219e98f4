import { ErrorNumber, SdkError } from '../errors'
import { changeIds, hasIds, readIds } from '../storage'
import type { AccountWallet } from './AccountWallet'

// The tokens that an account's lists show. Both entries stay when coins and histories are cleared, and tell
// nothing secret: their names hold the public key.

const listKey = (account: AccountWallet) => `$followed-tokens-${account.network}-${account.texts.PublicKeyCheckEncode}`

/** Storage key of the mark that the default tokens were followed once; clearing it follows them again. */
export const getKeyFollowedDefaultTokens = (account: AccountWallet): string =>
  `$followed-default-tokens-${account.network}-${account.texts.PublicKeyCheckEncode}`

const storageOf = (account: AccountWallet) => {
  const { storage } = account.services
  if (!storage) throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'The account has no storage yet.')
  return storage
}

/** Ids in the order in which they were followed. */
export const getListFollowingTokens = async (account: AccountWallet): Promise<string[]> =>
  readIds(storageOf(account), listKey(account))

export const addListFollowingToken = (account: AccountWallet, { tokenIDs }: { tokenIDs: string[] }) =>
  changeIds(storageOf(account), listKey(account), before => [...before, ...tokenIDs])

export const removeFollowingToken = (account: AccountWallet, { tokenID }: { tokenID: string }) =>
  changeIds(storageOf(account), listKey(account), before => before.filter(id => id !== tokenID))

/** A list that was lost since is begun anew with them. */
export const isFollowedDefaultTokens = async (account: AccountWallet): Promise<boolean> => {
  const storage = storageOf(account)
  const mark = getKeyFollowedDefaultTokens(account)
  return Boolean(await storage.getItem(mark)) && !(await hasIds(storage, mark)) && hasIds(storage, listKey(account))
}

/**
 * Where some may be missing, the mark lists those that were followed until a call brings them all: what the user has
 * removed in between stays away.
 */
export const followingDefaultTokens = async (
  account: AccountWallet,
  { tokenIDs, isWhole = true }: { tokenIDs: string[]; isWhole?: boolean },
) => {
  const storage = storageOf(account)
  const mark = getKeyFollowedDefaultTokens(account)
  const before = (await hasIds(storage, listKey(account))) ? await readIds(storage, mark) : []
  await addListFollowingToken(account, { tokenIDs: tokenIDs.filter(id => !before.includes(id)) })
  if (isWhole) await storage.setItem(mark, 'true')
  else await changeIds(storage, mark, ids => [...ids, ...tokenIDs])
}
