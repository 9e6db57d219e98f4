import { useRef, useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { ExHandler } from '@/errors/ExHandler'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { HISTORY_LOADS } from '../state/liquidity/historyActions'
import { historiesSelector } from '../state/liquidity/historySelectors'
import { fieldOfTab } from '../state/liquidity/liquidityInput'
import { historyTabNameSelector } from '../state/liquidity/liquiditySelectors'

const useHistories = () => {
  const dispatch = useAppDispatch()
  const historyTabName = useAppSelector(historyTabNameSelector)
  const isBusy = useRef(false)
  const [loading, setLoading] = useState<'refresh' | 'more'>()

  const onFetchHistories = (isRefresh = false) => dispatch(HISTORY_LOADS[fieldOfTab(historyTabName)]({ isRefresh }))

  const load = async (kind: 'refresh' | 'more') => {
    if (isBusy.current) return
    isBusy.current = true
    setLoading(kind)
    try {
      await onFetchHistories(kind === 'refresh')
    } catch (error) {
      new ExHandler(error).showErrorToast()
    } finally {
      isBusy.current = false
      setLoading(undefined)
    }
  }

  return {
    histories: useAppSelector(historiesSelector)(),
    historyTabName,
    onFetchHistories,
    onRefresh: () => void load('refresh'),
    onLoadMore: () => void load('more'),
    refreshing: loading === 'refresh',
    isLoadMore: loading === 'more',
  }
}

export type HistoriesProps = ReturnType<typeof useHistories>

export const withLiquidityHistories = screenWrapper<object, HistoriesProps>(useHistories)
