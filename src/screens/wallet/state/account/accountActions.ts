/*
 * Builds the plain action objects for the account part of the store; nothing here dispatches or
 * changes state. Most creators just pair a type with a value, while the two that set accounts also
 * check their argument and throw before an action exists. Longer work is told by separate actions
 * for its start and its end.
 */
import type { AccountEntry, NFTTokenData } from './accountSlice'
import { ACCOUNT_TYPES } from './accountTypes'

/** Replaces the listed account with the same payment address; adds none. */
export const setAccount = (account: AccountEntry | null) => {
  // Only undefined is refused; null passes and becomes the action's data.
  if (account === undefined) throw new Error('Account object is required')
  return { type: ACCOUNT_TYPES.SET, data: account }
}

export const setListAccount = (accounts: readonly AccountEntry[]) => {
  // Checked apart from the next line to give a missing argument its own message. Null gets past
  // this and fails there with the TypeError.
  if (accounts === undefined) throw new Error('Account array is required')
  if (!Array.isArray(accounts)) throw new TypeError('Accounts must be an array')
  return { type: ACCOUNT_TYPES.SET_LIST, data: accounts as readonly AccountEntry[] }
}

export const removeByPrivateKey = (privateKey: string) => ({
  type: ACCOUNT_TYPES.REMOVE_BY_PRIVATE_KEY,
  data: privateKey,
})

/**
 * Start and finish both carry the account's name, so that loads of several accounts can be told
 * apart.
 */
export const getBalanceStart = (accountName: string) => ({ type: ACCOUNT_TYPES.GET_BALANCE, data: accountName })
export const getBalanceFinish = (accountName: string) => ({ type: ACCOUNT_TYPES.GET_BALANCE_FINISH, data: accountName })

export const actionUpdateDefaultAccount = (account: AccountEntry) => ({
  type: ACCOUNT_TYPES.SET_DEFAULT_ACCOUNT,
  data: account,
})

/**
 * selectAccount sends the first when it starts and the second in its finally block, so there
 * "fetched" also follows a failed switch.
 */
export const actionSwitchAccountFetching = () => ({ type: ACCOUNT_TYPES.ACTION_SWITCH_ACCOUNT_FETCHING })
export const actionSwitchAccountFetched = () => ({ type: ACCOUNT_TYPES.ACTION_SWITCH_ACCOUNT_FETCHED })
export const actionSwitchAccountFetchFail = () => ({ type: ACCOUNT_TYPES.ACTION_SWITCH_ACCOUNT_FETCH_FAIL })

export const actionFetchingCreateAccount = () => ({ type: ACCOUNT_TYPES.ACTION_FETCHING_CREATE_ACCOUNT })
export const actionFetchedCreateAccount = () => ({ type: ACCOUNT_TYPES.ACTION_FETCHED_CREATE_ACCOUNT })
export const actionFetchFailCreateAccount = () => ({ type: ACCOUNT_TYPES.ACTION_FETCH_FAIL_CREATE_ACCOUNT })

export const actionFetchingImportAccount = () => ({ type: ACCOUNT_TYPES.ACTION_FETCHING_IMPORT_ACCOUNT })
export const actionFetchedImportAccount = () => ({ type: ACCOUNT_TYPES.ACTION_FETCHED_IMPORT_ACCOUNT })
export const actionFetchFailImportAccount = () => ({ type: ACCOUNT_TYPES.ACTION_FETCH_FAIL_IMPORT_ACCOUNT })

/**
 * The owner sits beside data, not in it; the ticket load passes the account's payment address.
 */
export const actionSetFetchingNFT = (owner?: string) => ({
  type: ACCOUNT_TYPES.ACTION_FETCHING_NFT,
  data: { isFetching: true },
  owner,
})
/**
 * This and the next creator carry their value as payload, where those above use data; a reducer
 * has to read the matching field.
 */
export const actionFetchedNFT = (tickets: NFTTokenData) => ({
  type: ACCOUNT_TYPES.ACTION_FETCHED_NFT,
  payload: tickets,
})
export const actionToggleModalMintMoreNFT = (isShown: boolean) => ({
  type: ACCOUNT_TYPES.ACTION_TOGGLE_MODAL_MINT_MORE_NFT,
  payload: isShown,
})
