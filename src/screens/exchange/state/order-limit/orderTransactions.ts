import isEqual from 'lodash/isEqual'
import { isMaybeSent, PrivacyVersion, type TxResult } from 'chain-sdk'
import { selectFormValues } from '@/components/form/state/formSelectors'
import { change, reset } from '@/components/form/state/formSlice'
import { actionChangeTab } from '@/components/tabs/tabsSlice'
import { QIV_ID } from '@/constants/tokenIds'
import { followIncoming } from '@/screens/coins/state/tokenActions'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { payOnce } from '@/services/payOnce'
import { showError } from '@/services/toast'
import { exchangeMessages } from '@/utils/exchange/exchangeMessages'
import { Decimal } from '@/utils/numbers/decimal'
import type { RootState, Thunk } from '@/utils/store/state'
import { showFailure } from '../../models/failureText'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { ROOT_TAB_SUB_INFO, TAB_BUY_LIMIT_ID, TAB_OPEN_ORDER } from '../trade/tradeTabs'
import { hasPriceMoved } from './orderFormActions'
import { buyInputAmountSelector, orderLimitDataSelector, sellInputAmountSelector } from './orderFormSelectors'
import { orderLimitSelector, poolSelectedDataSelector } from './orderLimitSelectors'
import {
  actionFetchingBookOrder,
  actionResetOrdersHistory,
  actionSetPercent,
  actionWithdrawingOrder,
} from './orderLimitSlice'
import { formConfigs, OPEN_ORDERS_STATE } from './orderLimitState'
import { actionFetchOrdersHistory, actionFetchWithdrawOrderTxs } from './orderListActions'

const version = PrivacyVersion.ver2

const asText = (units: number) => new Decimal(units).toFixed()

/** The order that the form shows; nothing while its coins are still those of another pool or tab. */
export const orderOnScreen = (state: RootState) => {
  const { activedTab, totalAmountData } = orderLimitDataSelector(state)
  const [sell, buy, pool] = [
    sellInputAmountSelector(state),
    buyInputAmountSelector(state),
    poolSelectedDataSelector(state),
  ]
  const { networkfee } = orderLimitSelector(state)
  const buys = activedTab === TAB_BUY_LIMIT_ID
  const [traded, other] = buys ? [buy, sell] : [sell, buy]
  if (!pool || traded.tokenId !== pool.token1Id || other.tokenId !== pool.token2Id) return undefined

  const [amount, total] = [asText(traded.originalAmount), asText(totalAmountData.totalOriginalAmount)]
  const extra = {
    tokenIDToSell: buys ? pool.token2Id : pool.token1Id,
    tokenIDToBuy: buys ? pool.token1Id : pool.token2Id,
    sellAmount: buys ? total : amount,
    minAcceptableAmount: buys ? amount : total,
    poolPairID: pool.poolId,
    version,
  }
  // Without the price: that moves between one try and the next.
  const payment = [
    'limit order',
    defaultAccountSelector(state).paymentAddress,
    extra.tokenIDToSell,
    pool.poolId,
    amount,
  ]
  return {
    extra,
    payment,
    isEmpty: !(traded.originalAmount > 0 && totalAmountData.totalOriginalAmount > 0),
    /** What it takes of each coin. */
    needs: {
      [QIV_ID]: networkfee,
      [extra.tokenIDToSell]: Number(extra.sellAmount) + (sell.isMainCrypto ? networkfee : 0),
    },
  }
}

/** Gives a function that tells whether the form still shows the order of now. */
export const watchOrder = (getState: () => RootState): (() => boolean) => {
  const watched = orderOnScreen(getState())
  return () => isEqual(orderOnScreen(getState()), watched)
}

/** Places the order of the form. Gives nothing when none was sent, or when nobody can tell. */
export const actionBookOrder = (): Thunk<Promise<TxResult | undefined>> => async (dispatch, getState) => {
  const reload = () => {
    void dispatch(actionSetNFTTokenData())
    void dispatch(actionFetchOrdersHistory(OPEN_ORDERS_STATE))
  }
  try {
    dispatch(actionFetchingBookOrder(true))
    if (orderLimitDataSelector(getState()).disabledBtn) return undefined
    const order = orderOnScreen(getState())
    if (!order || order.isEmpty) {
      showError(exchangeMessages.NEGATIVE_NUMBER)
      return undefined
    }
    const exchange = requireClient(await dispatch(actionGetShadeDexV3Inst()))
    if (await dispatch(hasPriceMoved())) {
      showError('The price has changed. Please check your order and press again.')
      return undefined
    }
    const result = await payOnce(order.payment, () => exchange.createAndSendOrderRequestTx({ extra: order.extra }))
    reload()
    return result
  } catch (error) {
    showFailure(error)
    if (isMaybeSent(error)) {
      // Emptied field by field it would ask for an amount again, in red.
      const { formName, rate } = formConfigs
      const price = selectFormValues(getState(), formName)[rate]
      dispatch(reset(formName))
      dispatch(change(formName, rate, price))
      dispatch(actionSetPercent(0))
      // Where the user is to look for it; the history doesn't know an order before its block. A list from before would
      // say that there is none.
      dispatch(actionResetOrdersHistory({ field: OPEN_ORDERS_STATE }))
      dispatch(actionChangeTab({ rootTabID: ROOT_TAB_SUB_INFO, tabID: TAB_OPEN_ORDER }))
      reload()
    }
    return undefined
  } finally {
    dispatch(actionFetchingBookOrder(false))
  }
}

export interface OrderWithdrawal {
  requestTx?: string
  /** `CANCEL_ORDER_LIMIT` or `CLAIM_ORDER_LIMIT` of `TX_TYPE` */
  txType: number
  nftid: string
  poolId?: string
  token1ID: string
  token2ID: string
}

/** Cancels or claims an order. The client itself refuses to send a second one while the first is under way or in doubt. */
export const actionWithdrawOrder =
  ({ requestTx, txType, nftid, poolId, token1ID, token2ID }: OrderWithdrawal): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const exchange = await dispatch(actionGetShadeDexV3Inst())
    const isMarked = () => orderLimitSelector(getState()).withdrawingOrderTxs.some(id => id === requestTx)
    if (!requestTx || !poolId || isMarked()) return

    const reload = () => {
      void dispatch(actionFetchWithdrawOrderTxs())
      void dispatch(actionSetNFTTokenData())
    }
    dispatch(actionWithdrawingOrder(requestTx))
    // The order may have been placed on another phone.
    const showPaid = dispatch(followIncoming([token1ID, token2ID]))
    try {
      await requireClient(exchange).createAndSendWithdrawOrderRequestTx({
        extra: {
          withdrawTokenIDs: [token1ID, token2ID],
          poolPairID: poolId,
          orderID: requestTx,
          amount: '0',
          version,
          txType,
          nftID: nftid,
        },
      })
      reload()
    } catch (error) {
      showFailure(error)
      if (isMaybeSent(error)) reload()
    } finally {
      showPaid()
      // A reset of the slice has taken it out already.
      if (isMarked()) dispatch(actionWithdrawingOrder(requestTx))
    }
  }
