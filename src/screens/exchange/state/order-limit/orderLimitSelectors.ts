/*
 * Tells what the limit-order form can offer, from its own slice, the listed pools and the coin
 * data. The stored pool id is turned into its pool, whose first coin then narrows the second coins
 * to those it is paired with. First coins are gathered from the listed pools, each id once, lowest
 * `priority` first and, where that ties, those with an icon before those without.
 */
import uniq from 'lodash/uniq'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { getDataByPoolIdSelector, listPoolsVerifySelector } from '../pools/poolsSelectors'
import { hasIcon } from '../swap/swapSelectors'
import { activeTradeTabSelector } from '../trade/tradeSelectors'
import { TAB_BUY_LIMIT_ID, TAB_SELL_LIMIT_ID } from '../trade/tradeTabs'

export const orderLimitSelector = (state: RootState) => state.shadeDexV3.orderLimit

export const poolIdSelector = (state: RootState) => orderLimitSelector(state).poolId

export const feeSelectedSelector = (state: RootState) => orderLimitSelector(state).feetoken || ''

/** Nothing while no pool is chosen, or the chosen one isn't listed. */
export const poolSelectedDataSelector = createSelector([getDataByPoolIdSelector, poolIdSelector], (find, poolId) =>
  find(poolId),
)

/** The coins that can be bought and sold. */
export const selectableTokens1Selector = createSelector(
  [listPoolsVerifySelector, getPrivacyDataByTokenID],
  (pools, findCoin) =>
    uniq(pools.map(({ token1Id }) => token1Id))
      .map(id => findCoin(id))
      .sort(
        (one, other) => (one.priority ?? 0) - (other.priority ?? 0) || Number(hasIcon(other)) - Number(hasIcon(one)),
      ),
)

/** The coins in which the chosen one has a price. */
export const selectableTokens2Selector = createSelector(
  [listPoolsVerifySelector, poolSelectedDataSelector],
  (pools, chosen) => pools.filter(({ token1Id }) => token1Id === chosen?.token1Id).map(({ token2 }) => token2),
)

/**
 * The stored id is enough here: it isn't looked up among the pools, so an id that isn't listed
 * still counts as chosen.
 */
export const visibleBtnChartSelector = (state: RootState): boolean => {
  const tab = activeTradeTabSelector(state)
  return !!poolIdSelector(state) && (tab === TAB_BUY_LIMIT_ID || tab === TAB_SELL_LIMIT_ID)
}
