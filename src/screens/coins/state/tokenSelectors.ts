import { QIV_ID } from '@/constants/tokenIds'
import type { FollowedToken } from '@/services/wallet/account/followedTokens'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import type { CustomTokenModel } from '../models/CustomTokenModel'
import type { ShadeTokenModel } from '../models/ShadeTokenModel'
import type { ListRead } from './tokenState'

const NONE: readonly never[] = []

export const followed = (state: RootState): readonly FollowedToken[] => state.token?.followed ?? NONE
/** Ids of the coins whose balance is loading; QIV's is the account's own. */
export const isGettingBalance = (state: RootState): readonly string[] => state.token?.isGettingBalance ?? NONE
export const shadeTokens = (state: RootState): readonly ShadeTokenModel[] => state.token?.shadeTokens ?? NONE
export const internalTokens = (state: RootState): readonly CustomTokenModel[] => state.token?.internalTokens ?? NONE

/** Of both lists together. Once they are read, a coin that neither names was minted on this chain. */
export const listsRead = (state: RootState): ListRead => {
  const reads = Object.values(state.token?.listReads ?? {})
  if (reads.includes('loading')) return 'loading'
  return reads.includes('failed') ? 'failed' : 'read'
}

/** Prices stand in the coin service's list. A coin that it doesn't name has none. */
export const arePricesRead = (state: RootState): boolean => state.token?.listReads.shadeTokens === 'read'

/** A table for looking coins up; of several with one id the first counts. */
const byId = <Entry>(
  list: readonly Entry[],
  idOf: (entry: Entry) => string | undefined,
): ReadonlyMap<unknown, Entry> => {
  const table = new Map<unknown, Entry>()
  for (const entry of list) if (!table.has(idOf(entry))) table.set(idOf(entry), entry)
  return table
}

export const followedById = createSelector([followed], list => byId(list, ({ id }) => id))
export const shadeTokensById = createSelector([shadeTokens], list => byId(list, ({ tokenId }) => tokenId))
export const internalTokensById = createSelector([internalTokens], list => byId(list, ({ id }) => id))

/** The two coin lists as plain records that name their id alike. */
const shadeTokensSelector = createSelector([shadeTokens], list =>
  list.map(token => ({ ...token, tokenID: token.tokenId })),
)
const internalTokensSelector = createSelector([internalTokens], list =>
  list.map(token => ({ ...token, tokenID: token.id })),
)

/** Gives a function from a token id to the followed entry, or to nothing. */
const isTokenFollowedSelector = createSelector([followedById], table => (tokenId?: string) => table.get(tokenId))

/** The coins that every new account follows. */
const defaultShadeTokensIDsSelector = createSelector([shadeTokens], list =>
  list.flatMap(token => (token.default && token.tokenId) || []),
)

const allTokensIDsSelector = createSelector([shadeTokens, internalTokens], (shade, internal): readonly string[] => {
  const ids = [QIV_ID, ...shade.map(({ tokenId }) => tokenId), ...internal.map(({ id }) => id)]
  return [...new Set(ids.flatMap(id => id || []))]
})

const historyTokenSelector = (state: RootState) => state.token.history
const toggleUnVerifiedTokensSelector = (state: RootState) => state.token.toggleUnVerified

const FEW_HISTORIES = 10

/** Where the opened coin's received transactions stand: what its list shows below the last row. */
const receiveHistorySelector = createSelector(
  [(state: RootState) => state.token.receiveHistory, historyTokenSelector],
  (received, history) => {
    const { isFetching, isFetched, oversize } = received
    const isShort = history.histories?.length < FEW_HISTORIES
    const notEnoughData = (isShort || received.notEnoughData) && !isFetching && isFetched && !oversize
    const isEmpty = history.histories?.length === 0
    return {
      ...received,
      refreshing: history.refreshing || received.refreshing,
      notEnoughData,
      showEmpty: isEmpty && history.isFetched && !history.isFetching && !notEnoughData && !oversize,
      isLoadmore: isFetching && !notEnoughData && !received.refreshing && !oversize,
    }
  },
)

export {
  allTokensIDsSelector,
  defaultShadeTokensIDsSelector,
  historyTokenSelector,
  internalTokensSelector,
  isTokenFollowedSelector,
  receiveHistorySelector,
  shadeTokensSelector,
  toggleUnVerifiedTokensSelector,
  followed as tokensFollowedSelector,
}

/** The set that the selector barrel hands out as `tokenSelector`. */
export const tokenSelector = {
  followed,
  isGettingBalance,
  shadeTokens,
  internalTokens,
  tokensFollowedSelector: followed,
  shadeTokensSelector,
  internalTokensSelector,
  historyTokenSelector,
  isTokenFollowedSelector,
  toggleUnVerifiedTokensSelector,
  receiveHistorySelector,
  defaultShadeTokensIDsSelector,
  allTokensIDsSelector,
}
