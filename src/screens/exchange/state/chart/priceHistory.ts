/*
 * Reads the price history of the chart's pool and period into the slice, and turns the stored
 * points into labelled ones for display. A read remembers what it was started for, and its points
 * are stored only if pool and period are still the same and no newer read has begun. The selectors
 * work from the raw points, so labels and candles are derived and never stored.
 */
import type { PricePoint } from 'chain-sdk'
import { ExHandler } from '@/errors/ExHandler'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState, Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { poolSelectedSelector } from './chartSelectors'
import { actionFetchedPriceHistory, actionFetchingPriceHistory, chartSelector } from './chartSlice'

// The price history that the slice keeps. The chart screen reads its own candles, over longer spans.

const TIME_OF_DAY = 'HH:mm'

/** The length of one point and of all as ISO 8601 durations, and how a point's time is written. */
const PERIODS = new Map([
  ['15m', { period: 'PT15M', intervals: 'P1D', pattern: TIME_OF_DAY }],
  ['1h', { period: 'PT1H', intervals: 'P3D', pattern: TIME_OF_DAY }],
  ['4h', { period: 'PT4H', intervals: 'P7D', pattern: TIME_OF_DAY }],
  ['1d', { period: 'P1D', intervals: 'P60D', pattern: 'DD/MM/YY' }],
  ['W', { period: 'P1W', intervals: 'P12M', pattern: 'DD/MM/YY' }],
  ['M', { period: 'P1M', intervals: 'P12M', pattern: 'MM/YY' }],
  ['Y', { period: 'P1M', intervals: 'P12M', pattern: 'YYYY' }],
])

/** Counts the reads: only the newest ends the busy flag. */
let lastRead = 0

export const actionFetchPriceHistory = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const { poolid, priceHistory } = chartSelector(getState())
  if (!poolid) return
  const read = ++lastRead
  // Both tests are needed: the counter catches a newer read, and the comparison catches a changed
  // pool or period for which no read has started yet.
  const isStillChosen = () => {
    const now = chartSelector(getState())
    return read === lastRead && now.poolid === poolid && now.priceHistory.period === priceHistory.period
  }
  const { period = '', intervals = '' } = PERIODS.get(priceHistory.period) ?? {}
  // Stays empty when the request fails, so a failure for the pool and period still chosen replaces
  // the earlier points with none.
  let data: PricePoint[] = []
  dispatch(actionFetchingPriceHistory())
  try {
    const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
    // A missing answer counts as no points. The cut keeps the front of the list: of 250 points
    // with a limit of 100, the first 100 stay.
    data = ((await client.getPriceHistory({ poolid, period, intervals })) ?? []).slice(0, priceHistory.datapoint)
  } catch (error) {
    if (isStillChosen()) new ExHandler(error).showErrorToast()
  }
  // The reducer merges what it gets, so an empty object ends the wait and leaves the stored points
  // alone. An overtaken read dispatches nothing, as the flag now belongs to the newer one.
  if (read === lastRead) dispatch(actionFetchedPriceHistory(isStillChosen() ? { data } : {}))
}

const storedSelector = (state: RootState) => chartSelector(state).priceHistory

export const priceHistorySelector = createSelector(
  [storedSelector, (state: RootState) => chartSelector(state).poolid, poolSelectedSelector],
  (stored, poolid, pool) => {
    const decimals = pool?.token2.shadeDecimals
    const pattern = PERIODS.get(stored.period)?.pattern
    // Spreads at most four visible labels over the points: 10 points give a step of 3 and labels
    // at 0, 3, 6 and 9. With no points the step is 0, but the map below then never divides by it.
    const step = Math.ceil(stored.data.length / 4)
    // Start of today in local time. A point before it gets the date in its longer label, because a
    // time of day alone wouldn't tell which day is meant.
    const midnight = new Date().setHours(0, 0, 0, 0)
    const history = stored.data.map(({ timestamp, open, close }, index) => {
      // Timestamps are in seconds, while the formatter and midnight work in milliseconds.
      const time = timestamp * 1000
      const y = Math.abs((open + close) / 2)
      const xFormat = formatUtils.formatDateTime(time, pattern)
      return {
        x: timestamp,
        y,
        yFormat: formatUtils.amountFull(convertUtils.toOriginalAmount(y, decimals), decimals, true),
        xFormat,
        xVisible: index % step === 0,
        _xFormat:
          pattern === TIME_OF_DAY && time < midnight ? formatUtils.formatDateTime(time, 'DD/MM HH:mm') : xFormat,
      }
    })
    return { ...stored, poolid, history }
  },
)

/**
 * Renames timestamp to time and passes the other fields through, still in seconds and unscaled.
 */
export const priceHistoryCandlesSelector = createSelector([storedSelector, poolSelectedSelector], ({ data }, pool) => ({
  history: data.map(({ timestamp, ...point }) => ({ ...point, time: timestamp })),
  pool,
}))
