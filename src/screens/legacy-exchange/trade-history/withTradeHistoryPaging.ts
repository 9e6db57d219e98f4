import { screenWrapper } from '@/components/layout/screenWrapper'
import { MESSAGES } from '@/constants/messages'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import { getPaymentAddress } from '@/services/wallet/accountRecord'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { usePageLoads } from '../components/usePageLoads'
import type { ShadeDexTradeHistoryModel } from '../models/ShadeDexTradeHistoryModel'
import { actionGetShadeDexHistory } from '../state/trade/historyActions'
import { ownHistoriesSelector, shadeDexHistoriesSelector } from '../state/trade/tradeSelectors'
import { actionClearShadeDexHistory } from '../state/trade/tradeSlice'

export interface TradeHistoryPaging {
  histories: readonly ShadeDexTradeHistoryModel[]
  /** No further page is left. */
  isWhole: boolean
  refreshing: boolean
  isLoadMore: boolean
  onReloadHistories: () => void
  onLoadMoreHistories: () => void
}

/** One page at a time. Opening the screen loads none: the form has done that. */
export const withTradeHistoryPaging = screenWrapper(({ account }: AccountProps): TradeHistoryPaging => {
  const dispatch = useAppDispatch()
  const histories = useAppSelector(shadeDexHistoriesSelector)()
  const isWhole = useAppSelector(state => ownHistoriesSelector(state).reachedHistories)
  const { refreshing, isLoadMore, onRefresh, onLoadMore } = usePageLoads(async isRefresh => {
    if (isRefresh) dispatch(actionClearShadeDexHistory())
    if (getPaymentAddress(account)) await dispatch(actionGetShadeDexHistory())
  }, MESSAGES.CAN_NOT_GET_SHADEDEX_TRADE_HISTORIES)

  return {
    histories,
    isWhole,
    refreshing,
    isLoadMore,
    onReloadHistories: onRefresh,
    onLoadMoreHistories: () => {
      if (!isWhole) onLoadMore()
    },
  }
})
