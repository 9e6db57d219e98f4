/*
 * Turns the stored shares into what the portfolio shows and adds up. Shares, pools and coins are
 * first valued in one selector; the state of the tickets is joined in a second one, on which the
 * reward list and the lookups build, while the totals and the list of ids read the valued shares
 * directly. The decimal separator is an input of the first selector although its function doesn't
 * take it, because a change of separator has to build the texts again.
 */
import BigNumber from 'bignumber.js'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { accountSelectors } from '@/screens/wallet/state/account/accountSelectors'
import { getDecimalSeparator } from '@/utils/numbers/separators'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { shareViewOf, sumOf, usdText, type ShareView } from '../../models/shareView'
import { portfolioSelector } from './portfolioSlice'

export { portfolioSelector }

export const shareDetailsSelector = (state: RootState) => portfolioSelector(state).shareDetails

export const isFetchingSelector = (state: RootState) => portfolioSelector(state).isFetching

export const modalDataSelector = (state: RootState) => portfolioSelector(state).modal

/** The arithmetic, which a load of tickets doesn't start again. */
const valuedSharesSelector = createSelector(
  [
    (state: RootState) => portfolioSelector(state).data,
    shareDetailsSelector,
    getPrivacyDataByTokenID,
    getDecimalSeparator,
  ],
  (shares, pools, coinOf) =>
    shares.map(share =>
      shareViewOf(
        share,
        pools.find(({ poolId }) => poolId === share.poolId),
        coinOf,
      ),
    ),
)

export const listShareSelector = createSelector(
  [valuedSharesSelector, accountSelectors.getValidRealAmountNFTSelector, accountSelectors.isFetchingNFTSelector],
  (shares, freeTicket, isFetchingNFT): ShareView[] =>
    shares.map(share => {
      // A share whose ticket isn't found can't be acted on. While tickets are being fetched the
      // button is off even for a share with a ticket, since that ticket may no longer hold after
      // the load.
      const validNFT = !!freeTicket(share.nftId)
      return { ...share, validNFT, disableBtn: !!isFetchingNFT || !validNFT }
    }),
)

/** Of the shares that still hold liquidity. */
export const listShareIDsSelector = createSelector([valuedSharesSelector], shares =>
  shares.filter(({ share }) => share).map(({ shareId }) => shareId),
)

/** The shares with rewards to withdraw, the largest first. */
export const listRewardSelector = createSelector([listShareSelector], shares =>
  shares.filter(share => share.withdrawable).sort((one, other) => other.totalRewardAmount - one.totalRewardAmount),
)

/**
 * Gives a lookup function, which stays the same until the list of shares changes. An id that
 * matches no share gives undefined.
 */
export const getDataByShareIdSelector = createSelector(
  [listShareSelector],
  shares => (shareId?: string) => shares.find(share => share.shareId === shareId),
)

/**
 * Several shares can lie in one pool; this finds the first of them in stored order.
 */
export const getDataShareByPoolIdSelector = createSelector(
  [listShareSelector],
  shares => (poolId?: string) => shares.find(share => share.poolId === poolId),
)

/** Nothing is at hand, and that is no answer. */
const areSharesUnknown = (state: RootState) => {
  // A successful load with no shares is an answer, and the totals are then zero. A failed reload
  // clears isFetched but keeps the shares, so their totals still show.
  const { data, isFetched } = portfolioSelector(state)
  return !isFetched && !data.length
}

/** All rewards in dollars. */
export const totalShareSelector = createSelector([valuedSharesSelector, areSharesUnknown], (shares, areUnknown) =>
  usdText(
    sumOf(shares.map(share => share.totalRewardUSD)),
    areUnknown || shares.some(share => share.isRewardUnknown),
    BigNumber.ROUND_FLOOR,
  ),
)

/** All principal in dollars. */
export const totalShareUSDSelector = createSelector([valuedSharesSelector, areSharesUnknown], (shares, areUnknown) =>
  usdText(
    sumOf(shares.flatMap(share => [share.token1USDHuman, share.token2USDHuman])),
    areUnknown || shares.some(share => share.isPrincipalUnknown),
  ),
)
