/*
 * Carries out a send request as one transaction paid by the default account. `actionSendForPage`
 * wraps `send` to log failures; `send` checks the coin, compares balances for a token, and builds
 * the payments for `payOnce`. Amounts stay digits in text and become `BigInt` only to be compared,
 * so large ones lose nothing.
 */
import { ACCOUNT_CONSTANT, PrivacyVersion, type TxResult } from 'chain-sdk'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { QIV_ID } from '@/constants/tokenIds'
import { loggable } from '@/errors/loggable'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { refuseUnread } from '@/screens/coins/state/tokenActions'
import { actionLogEvent } from '@/screens/settings/state/actionLogEvent'
import { holderOf } from '@/screens/wallet/state/account/holderOf'
import { payOnce } from '@/services/payOnce'
import accountServices from '@/services/wallet/accountServices'
import { MESSAGES } from '@/utils/exchange/dexConstants'
import type { Thunk } from '@/utils/store/state'
import { totalFeeOf, type SendRequest } from '../models/sendRequest'

const send =
  (request: SendRequest, coin: MaybeCoin): Thunk<Promise<TxResult>> =>
  async (dispatch, getState) => {
    const { tokenId, isMainCrypto, isToken } = coin
    // The coin defaults to an empty object, so a page that has selected none ends here, before a
    // balance is read.
    if (!tokenId || !(isMainCrypto || isToken)) throw new Error('The shadeApp has selected no coin that can be sent.')
    dispatch(refuseUnread(coin))
    const { toAddress, amount, info, paymentInfos } = request
    const payer = holderOf(getState())

    // A token payment draws on two balances: the token's for the amount, QIV's for the fee and the
    // further payments. With further payments of 30 and 20, QIV must cover 50 plus
    // `MAX_FEE_PER_TX`.
    if (isToken) {
      const balance = await accountServices.getBalance({ ...payer, tokenID: tokenId })
      const qivBalance = await accountServices.getBalance({ ...payer, tokenID: QIV_ID })
      if (balance < BigInt(amount) || qivBalance < totalFeeOf(request)) throw new Error(MESSAGES.BALANCE_INSUFFICIENT)
    }

    const payment = { PaymentAddress: toAddress, Amount: amount }
    // These are in QIV whatever the coin is. For the main coin they join the amount in one list;
    // for a token they go separately as `qivPayments`.
    const further = paymentInfos.map(entry => ({ PaymentAddress: entry.paymentAddressStr, Amount: entry.amount }))
    const common = {
      ...payer,
      fee: MAX_FEE_PER_TX,
      info,
      txType: ACCOUNT_CONSTANT.TX_TYPE.SEND,
      version: PrivacyVersion.ver2,
    }
    // Named as the Send form names it, and without the page's id: asking again doesn't make it another payment.
    const others = further.flatMap(({ PaymentAddress, Amount }) => [PaymentAddress, Amount])
    // Further payments of 5 to A and 7 to B add A, 5, B, 7 to the name, so a request that differs
    // in one of them has another name.
    const result = await payOnce(['send', payer.account.PaymentAddress, tokenId, toAddress, amount, ...others], () =>
      isMainCrypto
        ? accountServices.createAndSendNativeToken({ ...common, qivPayments: [payment, ...further] })
        : accountServices.createAndSendPrivacyToken({
            ...common,
            tokenID: tokenId,
            tokenPayments: [payment],
            qivPayments: further,
          }),
    )
    // A result without an id counts as a failure, so callers can rely on `txId`.
    if (!result?.txId) throw new Error('Sent tx, but doesnt have txID, please check it')
    return result
  }

/** Pays what a page asked for and the user confirmed, from the default account. */
export const actionSendForPage =
  (request: SendRequest, coin: MaybeCoin = {}): Thunk<Promise<TxResult>> =>
  async dispatch => {
    try {
      // The `await` is needed: a promise returned bare would reject outside this `try`, and the
      // failure would not be logged. It is thrown on afterwards, so the caller still learns of it.
      return await dispatch(send(request, coin))
    } catch (error) {
      dispatch(actionLogEvent({ desc: `get spending QIV ${JSON.stringify(loggable(error))}` }))
      throw error
    }
  }
