import { useCallback, useEffect } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { MESSAGES } from '@/constants/messages'
import { ExHandler } from '@/errors/ExHandler'
import { getPaymentAddress } from '@/services/wallet/accountRecord'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionGetShadeDexHistory } from '../../state/trade/historyActions'
import { shadeDexHistoriesSelector } from '../../state/trade/tradeSelectors'
import { actionClearShadeDexHistory } from '../../state/trade/tradeSlice'
import type { Form } from './formProps'

/** The first page of the account's trades. A new load overtakes one that is still on its way. */
export const withTradeHistories = screenWrapper(function useHistories({ account, wallet }: Form<'account' | 'wallet'>) {
  const dispatch = useAppDispatch()
  const histories = useAppSelector(shadeDexHistoriesSelector)()
  // Not the record, which is made anew with every balance: the list would be emptied under the history screen.
  const address = getPaymentAddress(account)

  const loadHistories = useCallback(async () => {
    if (!address) return
    try {
      dispatch(actionClearShadeDexHistory())
      await dispatch(actionGetShadeDexHistory())
    } catch (error) {
      new ExHandler(error, MESSAGES.CAN_NOT_GET_SHADEDEX_TRADE_HISTORIES).showErrorToast()
    }
  }, [dispatch, address])

  useEffect(() => {
    void loadHistories()
    return () => {
      dispatch(actionClearShadeDexHistory())
    }
  }, [dispatch, loadHistories, wallet])

  return { histories, loadHistories }
})
