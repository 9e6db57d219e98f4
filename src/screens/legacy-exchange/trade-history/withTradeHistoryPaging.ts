import { useRef, useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { MESSAGES } from '@/constants/messages'
import { ExHandler } from '@/errors/ExHandler'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import { getPaymentAddress } from '@/services/wallet/accountRecord'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import type { ShadeDexTradeHistoryModel } from '../models/ShadeDexTradeHistoryModel'
import { actionGetShadeDexHistory } from '../state/trade/historyActions'
import { ownHistoriesSelector, shadeDexHistoriesSelector } from '../state/trade/tradeSelectors'
import { actionClearShadeDexHistory } from '../state/trade/tradeSlice'

export interface TradeHistoryPaging {
  histories: readonly ShadeDexTradeHistoryModel[]
  refreshing: boolean
  isLoadMore: boolean
  onReloadHistories: () => void
  onLoadMoreHistories: () => void
}

type Load = 'reload' | 'more'

/** One page at a time. Opening the screen loads none: the form has done that. */
export const withTradeHistoryPaging = screenWrapper(({ account }: AccountProps): TradeHistoryPaging => {
  const dispatch = useAppDispatch()
  const histories = useAppSelector(shadeDexHistoriesSelector)()
  const reachedEnd = useAppSelector(state => ownHistoriesSelector(state).reachedHistories)
  const [running, setRunning] = useState<Load>()
  const isBusy = useRef(false)

  const load = async (kind: Load) => {
    if (isBusy.current || (kind === 'more' && reachedEnd)) return
    isBusy.current = true
    setRunning(kind)
    try {
      if (kind === 'reload') dispatch(actionClearShadeDexHistory())
      if (getPaymentAddress(account)) await dispatch(actionGetShadeDexHistory())
    } catch (error) {
      new ExHandler(error, MESSAGES.CAN_NOT_GET_SHADEDEX_TRADE_HISTORIES).showErrorToast()
    } finally {
      isBusy.current = false
      setRunning(undefined)
    }
  }

  return {
    histories,
    refreshing: running === 'reload',
    isLoadMore: running === 'more',
    onReloadHistories: () => void load('reload'),
    onLoadMoreHistories: () => void load('more'),
  }
})
