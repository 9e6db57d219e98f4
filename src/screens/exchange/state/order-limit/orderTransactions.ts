import { isMaybeSent, PrivacyVersion, type TxResult } from 'chain-sdk'
import { change } from '@/components/form/state/formSlice'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { payOnce } from '@/services/payOnce'
import { showError } from '@/services/toast'
import { exchangeMessages } from '@/utils/exchange/exchangeMessages'
import { Decimal } from '@/utils/numbers/decimal'
import type { RootState, Thunk } from '@/utils/store/state'
import { showFailure } from '../../models/failureText'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { TAB_BUY_LIMIT_ID } from '../trade/tradeTabs'
import { buyInputAmountSelector, orderLimitDataSelector, sellInputAmountSelector } from './orderFormSelectors'
import { orderLimitSelector, poolSelectedDataSelector } from './orderLimitSelectors'
import { actionFetchingBookOrder, actionSetPercent, actionWithdrawingOrder } from './orderLimitSlice'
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
    /** What it takes of the account's QIV. */
    neededQIV: orderLimitSelector(state).networkfee + (sell.isMainCrypto ? Number(extra.sellAmount) : 0),
  }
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
    const result = await payOnce(order.payment, () => exchange.createAndSendOrderRequestTx({ extra: order.extra }))
    reload()
    return result
  } catch (error) {
    showFailure(error)
    if (isMaybeSent(error)) {
      for (const side of [formConfigs.selltoken, formConfigs.buytoken]) dispatch(change(formConfigs.formName, side, ''))
      dispatch(actionSetPercent(0))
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
      // A reset of the slice has taken it out already.
      if (isMarked()) dispatch(actionWithdrawingOrder(requestTx))
    }
  }
