import type { FollowedToken } from '@/services/wallet/account/followedTokens'
import type { CustomTokenModel } from '../models/CustomTokenModel'
import type { HistoryEntry, ReceiveHistoryRow } from '../models/historyEntry'
import type { ShadeTokenModel } from '../models/ShadeTokenModel'

/** Received transactions per page. */
export const LIMIT_RECEIVE_HISTORY_ITEM = 20
/** Per page of a refresh, once more than the first page was loaded. */
export const MAX_LIMIT_RECEIVE_HISTORY_ITEM = 50

export interface TokenHistoryState {
  isFetching: boolean
  isFetched: boolean
  histories: readonly HistoryEntry[]
  isEmpty: boolean
  refreshing: boolean
}

export interface ReceiveHistoryState {
  isFetching: boolean
  isFetched: boolean
  data: readonly ReceiveHistoryRow[]
  /** The last page was reached. */
  oversize: boolean
  page: number
  limit: number
  refreshing: boolean
  tokenId: string | null
  notEnoughData: boolean
}

export interface ReceiveHistoryPage {
  nextPage: number
  data: readonly ReceiveHistoryRow[]
  oversize: boolean
  refreshing: boolean
  notEnoughData: boolean
}

/** The two lists that name coins. */
export type CoinListName = 'shadeTokens' | 'internalTokens'
export type ListRead = 'loading' | 'failed' | 'read'

export interface TokenState {
  /** Payment address of the account whose balances the lists hold. */
  owner?: string
  followed: readonly FollowedToken[]
  /** The owner's `followed` was read, be it empty. */
  isListed?: boolean
  /** The coin service's list. */
  shadeTokens: readonly ShadeTokenModel[]
  /** The coins minted on the chain. */
  internalTokens: readonly CustomTokenModel[]
  /** "read" once a list came with all of its rows, and for the whole run: it stays when a later load fails. */
  listReads: Readonly<Record<CoinListName, ListRead>>
  /** Ids of the coins whose balance is loading. */
  isGettingBalance: readonly string[]
  /** Of the coin that the user opened, like `receiveHistory`. */
  history: TokenHistoryState
  toggleUnVerified: boolean
  receiveHistory: ReceiveHistoryState
}

declare module '@/utils/store/state' {
  interface RootState {
    token: TokenState
  }
}

export const noHistory: TokenHistoryState = {
  isFetching: false,
  isFetched: false,
  histories: [],
  isEmpty: false,
  refreshing: true,
}

export const noReceiveHistory: ReceiveHistoryState = {
  isFetching: false,
  isFetched: false,
  data: [],
  oversize: false,
  page: 0,
  limit: LIMIT_RECEIVE_HISTORY_ITEM,
  refreshing: true,
  tokenId: null,
  notEnoughData: false,
}

export const initialState: TokenState = {
  followed: [],
  shadeTokens: [],
  internalTokens: [],
  // The start asks for both.
  listReads: { shadeTokens: 'loading', internalTokens: 'loading' },
  isGettingBalance: [],
  history: noHistory,
  toggleUnVerified: false,
  receiveHistory: noReceiveHistory,
}
