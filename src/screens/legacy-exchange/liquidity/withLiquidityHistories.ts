/*
 * Gives a history screen the entries of the chosen tab, whether they are complete, and the loaders
 * for more. The tab in the store decides which loader is dispatched, and the paging hook calls
 * that same loader.
 */
import { screenWrapper } from '@/components/layout/screenWrapper'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { usePageLoads } from '../components/usePageLoads'
import { HISTORY_LOADS } from '../state/liquidity/historyActions'
import { historiesSelector, isWholeHistory } from '../state/liquidity/historySelectors'
import { fieldOfTab } from '../state/liquidity/liquidityInput'
import { historyTabNameSelector } from '../state/liquidity/liquiditySelectors'

const useHistories = () => {
  const dispatch = useAppDispatch()
  const historyTabName = useAppSelector(historyTabNameSelector)
  // Made anew on each render, so it loads for the tab of that render; without an argument it isn't
  // a refresh.
  const onFetchHistories = (isRefresh = false) => dispatch(HISTORY_LOADS[fieldOfTab(historyTabName)]({ isRefresh }))

  return {
    histories: useAppSelector(historiesSelector)(),
    isWhole: useAppSelector(isWholeHistory),
    historyTabName,
    onFetchHistories,
    ...usePageLoads(onFetchHistories),
  }
}

export type HistoriesProps = ReturnType<typeof useHistories>

export const withLiquidityHistories = screenWrapper<object, HistoriesProps>(useHistories)
