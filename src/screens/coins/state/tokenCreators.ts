/*
 * Builds the plain actions that change the coin state and rejects a missing value while the action
 * is being made, so a bad call never reaches the store. Coin rows, coin lists and loading marks
 * travel under `data`, while follow results and the opened coin's histories travel under
 * `payload`; the reducer accepts either. The list creators share one check and differ only in type
 * and message. A balance or history load takes two actions, one when it starts and one when it
 * ends.
 */
import type { FollowedToken } from '@/services/wallet/account/followedTokens'
import type { CustomTokenModel } from '../models/CustomTokenModel'
import type { HistoryEntry } from '../models/historyEntry'
import type { ShadeTokenModel } from '../models/ShadeTokenModel'
import type { CoinListName, ListRead, ReceiveHistoryPage } from './tokenState'
import { TOKEN_TYPES } from './tokenTypes'

/** Null is data; nothing at all, or anything but a list, is a mistake of the caller. */
const checkList = (list: unknown, message: string) => {
  // An omitted argument gets the message its creator chose. Null passes both checks, and the
  // reducer turns it into an empty list for the actions that replace a whole list.
  if (list === undefined) throw new Error(message)
  if (list !== null && !Array.isArray(list)) throw new TypeError('Tokens must be an array')
}

const listCreator =
  <Entry>(type: string, message = 'Token list is required') =>
  (data: readonly Entry[] | null) => {
    checkList(data, message)
    return { type, data }
  }

/** Replaces the followed coin of that id; adds none. */
export const setToken = (token: FollowedToken) => {
  if (!token) throw new Error('Token object is required')
  return { type: TOKEN_TYPES.SET, data: token }
}
/**
 * Null gets past this creator too, but merging needs real rows, so the reducer then throws 'Save
 * tokens failed'.
 */
export const setBulkToken = listCreator<FollowedToken>(TOKEN_TYPES.SET_BULK, 'Token array is required')
export const setListToken = listCreator<FollowedToken>(TOKEN_TYPES.SET_LIST)
export const setListShadeToken = listCreator<ShadeTokenModel>(TOKEN_TYPES.SET_SHADETOKEN_LIST)
export const setListInternalToken = listCreator<CustomTokenModel>(TOKEN_TYPES.SET_INTERNAL_LIST)
/**
 * Once a list stands at 'read', the reducer ignores later reports on it, so a failed reload
 * doesn't take that back.
 */
export const setListRead = (name: CoinListName, read: ListRead) => ({
  type: TOKEN_TYPES.SET_LIST_READ,
  data: { name, read },
})

/**
 * Marks the coin, not the single load: a second start adds nothing, and the first finish clears
 * the mark even if another load of that coin is still running.
 */
export const getBalanceStart = (tokenId: string) => ({ type: TOKEN_TYPES.GET_BALANCE, data: tokenId })
export const getBalanceFinish = (tokenId: string) => ({ type: TOKEN_TYPES.GET_BALANCE_FINISH, data: tokenId })

export const actionAddFollowTokenFetching = (payload: unknown) => ({
  type: TOKEN_TYPES.ADD_FOLLOW_TOKEN_FETCHING,
  payload,
})
export const actionAddFollowTokenSuccess = (payload: unknown) => ({
  type: TOKEN_TYPES.ADD_FOLLOW_TOKEN_SUCCESS,
  payload,
})
export const actionAddFollowTokenFail = (tokenId: string) => ({
  type: TOKEN_TYPES.ADD_FOLLOW_TOKEN_FAIL,
  payload: tokenId,
})

export const actionToggleUnVerifiedToken = () => ({ type: TOKEN_TYPES.ACTION_TOGGLE_UNVERIFIED_TOKEN })

interface Refresh {
  refreshing?: boolean
}

export const actionFetchingHistory = (payload?: Refresh) => ({ type: TOKEN_TYPES.ACTION_FETCHING_HISTORY, payload })
export const actionFetchedHistory = (payload: readonly HistoryEntry[]) => ({
  type: TOKEN_TYPES.ACTION_FETCHED_HISTORY,
  payload,
})
export const actionFetchFailHistory = () => ({ type: TOKEN_TYPES.ACTION_FETCH_FAIL_HISTORY })
export const actionFreeHistory = () => ({ type: TOKEN_TYPES.ACTION_FREE_HISTORY })

export const actionFetchingReceiveHistory = (payload?: Refresh) => ({
  type: TOKEN_TYPES.ACTION_FETCHING_RECEIVE_HISTORY,
  payload,
})
/**
 * With `refreshing` set, the store takes the rows and flags but keeps its own page number;
 * otherwise `nextPage` becomes the current page.
 */
export const actionFetchedReceiveHistory = (payload: ReceiveHistoryPage) => ({
  type: TOKEN_TYPES.ACTION_FETCHED_RECEIVE_HISTORY,
  payload,
})
export const actionFetchFailReceiveHistory = () => ({ type: TOKEN_TYPES.ACTION_FETCH_FAIL_RECEIVE_HISTORY })
export const actionFreeReceiveHistory = () => ({ type: TOKEN_TYPES.ACTION_FREE_RECEIVE_HISTORY })
