import type { PendingOrder } from 'chain-sdk'
import { COLORS } from '@/theme/colors'
import { getDecimalSeparator } from '@/utils/numbers/separators'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { mappingOrderBook, type OrderBookLevel } from '../../models/orderBook'
import { getDataByPoolIdSelector } from '../pools/poolsSelectors'
import { chartSelector } from './chartSlice'

export { chartSelector }

/** Nothing while the chart's pool isn't in the list. */
export const poolSelectedSelector = (state: RootState) => getDataByPoolIdSelector(state)(chartSelector(state).poolid)

/** Every order is a level of its own, the best price first. */
export const orderBookSelector = createSelector(
  [
    (state: RootState) => chartSelector(state).orderBook.data,
    // Only what the levels are made of: a new balance or volume must not work a long book out again.
    (state: RootState) => poolSelectedSelector(state)?.poolId,
    (state: RootState) => poolSelectedSelector(state)?.token1.shadeDecimals,
    (state: RootState) => poolSelectedSelector(state)?.token2.shadeDecimals,
    getDecimalSeparator,
  ],
  ({ buy, sell }, poolid, decimals1, decimals2) => {
    const tokens = { token1: { shadeDecimals: decimals1 }, token2: { shadeDecimals: decimals2 } }
    const levels = (data: readonly PendingOrder[], color: string): OrderBookLevel[] =>
      poolid ? mappingOrderBook({ data, ...tokens }).map(level => ({ ...level, color })) : []
    return {
      buy: levels(buy, COLORS.green).sort((one, other) => other.price - one.price),
      sell: levels(sell, COLORS.red).sort((one, other) => one.price - other.price),
      poolid,
    }
  },
)

export const detailsSelector = createSelector([poolSelectedSelector], pool => ({
  factories: [
    { label: 'Trading volume', value: pool?.volumeToAmountStr ?? '' },
    { label: 'Pool size', value: pool?.poolSizeStr ?? '' },
  ],
}))
