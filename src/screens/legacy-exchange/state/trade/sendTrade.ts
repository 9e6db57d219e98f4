import { ANALYTICS } from '@/constants/analytics'
import { QIV_ID } from '@/constants/tokenIds'
import { actionAddFollowToken } from '@/screens/coins/state/tokenActions'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { requestUpdateMetrics } from '@/screens/wallet/state/requestUpdateMetrics'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { payOnce } from '@/services/payOnce'
import { getPaymentAddress } from '@/services/wallet/accountRecord'
import { accountServices } from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'

/** In base units; both fees in those of QIV. */
export interface TradeOrder {
  tokenIDToSell: string
  sellAmount: number
  tokenIDToBuy: string
  minAcceptableAmount: number
  fee: number
  tradingFee: number
}

/** Sends one trade of the account in use, and gives its transaction's id. */
export const actionSendTrade =
  (order: TradeOrder): Thunk<Promise<string | undefined>> =>
  async (dispatch, getState) => {
    const { tokenIDToSell, tokenIDToBuy, sellAmount, tradingFee } = order
    const account = defaultAccountSelector(getState())
    const wallet = walletSelector(getState())
    const payer = getPaymentAddress(account)
    dispatch(requestUpdateMetrics(ANALYTICS.ANALYTIC_DATA_TYPE.TRADE))
    // The amount as typed: the same trade at another priority is still the same payment.
    const paid = tokenIDToSell === QIV_ID ? sellAmount + tradingFee : sellAmount
    const trade = ['older-trade', payer, tokenIDToSell, tokenIDToBuy]
    try {
      const result = await payOnce(
        [...trade, paid],
        () => accountServices.createAndSendTradeRequestTx({ account, wallet, ...order }),
        [[...trade, 'for', order.minAcceptableAmount]],
      )
      return result?.txId
    } finally {
      // After a failure too: the trade may have left all the same.
      if (getPaymentAddress(defaultAccountSelector(getState())) === payer)
        inBackground(dispatch(actionAddFollowToken(tokenIDToSell)), dispatch(actionAddFollowToken(tokenIDToBuy)))
    }
  }
