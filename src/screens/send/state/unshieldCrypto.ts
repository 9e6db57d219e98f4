/*
 * Pays a coin out to an address on an outside network and reports the payment to the bridge. The
 * terms are gathered from the store once; depending on the coin, they become either a burn or a
 * transfer, each giving a function that pays and one that builds the record for the report. Both
 * are handed to the shared send-and-report action, which runs inside payOnce. The bridge's quote
 * must be in the store beforehand: a burn needs its session id and a transfer its temporary
 * address, and without them the action throws before anything is paid.
 */
import {
  ACCOUNT_CONSTANT,
  BurningQIVBEP20RequestMeta,
  BurningQIVERC20RequestMeta,
  BurningRequestMeta,
  BurningShadeBSCRequestMeta,
  PrivacyVersion,
  type TxResult,
} from 'chain-sdk'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { CONSTANT_KEYS } from '@/constants/keys'
import { devSelector } from '@/screens/settings/state/devSlice'
import type { UnshieldQueueItem } from '@/screens/shield/models/unshield'
import { actionSendAndReportUnshield, type UnshieldHandlers } from '@/screens/shield/state/unshieldReports'
import { holderOf } from '@/screens/wallet/state/account/holderOf'
import { payOnce } from '@/services/payOnce'
import accountServices from '@/services/wallet/accountServices'
import { isDebug } from '@/startConfig'
import { delay } from '@/utils/async/wait'
import type { RootState, Thunk } from '@/utils/store/state'
import { symbolOf } from '../models/amounts'
import { bridgeOrderOf } from '../models/bridgeOrder'
import { hasFastLevel } from '../models/fee'
import type { ReceiptParams } from '../models/receipt'
import { EXTERNAL_RECEIVERS } from '../models/receiver'
import { actionQuotedFor } from './fee/estimateFeeSlice'
import { feeDataSelector } from './fee/feeSelectors'
import { unshieldCoinSelector, type SendValues } from './sendForm'

/**
 * Both test texts spell out this number, so they have to change with it.
 */
const TEST_WAIT_SECONDS = 15

/** Everything that is paid and reported, read at the press. */
const termsOf = (state: RootState, { amount, toAddress }: SendValues) => {
  // For QIV this is the child coin of the chosen outside network, if there is one, and otherwise
  // the selected coin.
  const coin = unshieldCoinSelector(state)
  // The request below takes the network fee without the rate, rounded down: 301 at a rate of 2
  // goes out as 150. A missing bridge fee becomes 0, and the fast level counts only where the
  // quote has one for the paying unit.
  const { fee, rate, userFee, userFees, isUsedQIVFee, fast2x } = feeDataSelector(state)
  return {
    coin,
    order: bridgeOrderOf(coin, { amount, address: toAddress }),
    choice: { userFeesData: userFees.data, isUsedQIVFee, fast2x: fast2x && hasFastLevel(userFees, isUsedQIVFee) },
    bridgeFee: { address: userFees.data?.FeeAddress ?? '', amount: userFee ?? 0 },
    request: {
      ...holderOf(state),
      fee: Math.floor((fee ?? 0) / rate),
      version: PrivacyVersion.ver2,
    },
  }
}

type Terms = ReturnType<typeof termsOf>

/** One of the two ways out of the chain. */
interface Way {
  /**
   * Nothing is paid until this is called. The handlers travel with the request to the account
   * service.
   */
  pay: (handlers: UnshieldHandlers) => Promise<TxResult>
  recordOf: (txId: string) => UnshieldQueueItem
  /** The developer's toggle that pauses before the report, to try a kill there, and what the pause shows. */
  testMode: string
  testText: string
}

/** A decentralized coin is burnt, with the bridge's fee in the same transaction. */
const byBurning = ({ coin, order, choice, bridgeFee, request }: Terms): Way => {
  // Goes into the transaction as its info text, which ties the burn to the bridge's quote.
  const sessionId = choice.userFeesData?.ID
  if (!sessionId) throw new Error('Missing id withdraw session')
  // A BEP20 token and the BSC coin itself both count. The flag picks the burning type, for QIV and
  // for other coins alike.
  const isBSC = coin.isBep20Token || coin.currencyType === CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE.BSC_BNB
  const burn = {
    ...request,
    tokenId: order.tokenId,
    burnAmount: order.originalAmount,
    qivPayments: [{ paymentAddress: bridgeFee.address, amount: bridgeFee.amount }],
    info: String(sessionId),
    remoteAddress: order.paymentAddress,
  }
  return {
    pay: handlers =>
      coin.isMainCrypto
        ? accountServices.createBurningPegQIVRequest({
            ...burn,
            ...handlers,
            burningType: isBSC ? BurningQIVBEP20RequestMeta : BurningQIVERC20RequestMeta,
          })
        : accountServices.createBurningRequest({
            ...burn,
            ...handlers,
            burningType: isBSC ? BurningShadeBSCRequestMeta : BurningRequestMeta,
          }),
    // The id is stored as burningTxId here, but as txId for a transfer.
    recordOf: burningTxId => ({ ...order, ...choice, burningTxId }),
    testMode: CONSTANT_KEYS.DEV_TEST_MODE_DECENTRALIZED,
    testText: 'Tx burn saved. You have 15 seconds',
  }
}

/** A centralized coin goes to the bridge's temporary address, with one network fee for moving it on from there. */
const byTransfer = ({ order, choice, bridgeFee, request }: Terms): Way => {
  const temporary = choice.userFeesData?.Address
  if (!temporary) throw new Error('Can not create a temp address')
  return {
    // The network fee is spent twice, as this transaction's own fee and as a QIV payment to the
    // temporary address. With a network fee of 100 and a bridge fee of 20, the QIV payments come
    // to 120, and the transaction costs another 100.
    pay: handlers =>
      accountServices.createAndSendPrivacyToken({
        ...request,
        tokenID: order.tokenId,
        tokenPayments: [{ PaymentAddress: temporary, Amount: order.originalAmount }],
        qivPayments: [
          { PaymentAddress: bridgeFee.address, Amount: bridgeFee.amount },
          { PaymentAddress: temporary, Amount: request.fee },
        ],
        txType: ACCOUNT_CONSTANT.TX_TYPE.SEND,
        ...handlers,
      }),
    // The address in this record is the bridge's temporary one, not the user's outside address.
    recordOf: txId => ({ ...choice, fee: request.fee, paymentAddress: temporary, txId }),
    testMode: CONSTANT_KEYS.DEV_TEST_MODE_CENTRALIZED,
    testText: 'Tx saved. You have 15 seconds',
  }
}

/** Takes the coin out of the chain on the terms of the bridge's quote, reports that, and gives the receipt. */
export const actionUnshieldCrypto =
  (values: SendValues, showText: (text: string) => void): Thunk<Promise<ReceiptParams>> =>
  async (dispatch, getState) => {
    // This snapshot also serves the test toggle and the receipt after the payment, since the quote
    // in the store is cleared along the way.
    const state = getState()
    const terms = termsOf(state, values)
    const { coin } = terms
    const { walletAddress, tokenId, paymentAddress: toAddress, originalAmount } = terms.order
    // Built before payOnce, so that a quote without its session id or address fails before a
    // payment starts.
    const way = coin.isDecentralized ? byBurning(terms) : byTransfer(terms)

    const sendAndReport = actionSendAndReportUnshield({
      send: way.pay,
      // Once there is a transaction id the quote is dropped, and isPayableSelector then refuses
      // the form until a new quote matches its inputs. Without an id the quote stays.
      recordOf: txId => {
        // A quote pays for one transaction.
        if (txId) dispatch(actionQuotedFor(null))
        return way.recordOf(txId)
      },
      // Pauses only in a debug build with the toggle for this way switched on; otherwise the
      // report follows at once.
      beforeReport: () => {
        if (!isDebug() || !devSelector(state)[way.testMode]) return undefined
        showText(way.testText)
        return delay(TEST_WAIT_SECONDS)
      },
    })
    // With the report: whoever is killed during it has seen only a spinner, and would pay again.
    const payment = ['unshield', walletAddress, tokenId, toAddress, originalAmount]
    // The payment is known by wallet, coin, address and amount. Fees are left out, so a new quote
    // alone doesn't make it a different one.
    const result = await payOnce(payment, () => dispatch(sendAndReport))
    const { totalFeeText, feeUnit } = feeDataSelector(state)
    return {
      ...result,
      ...(coin.isDecentralized && { burningTxId: result.txId }),
      title: 'Sent.',
      toAddress,
      originalAmount,
      shadeDecimals: coin.shadeDecimals,
      tokenSymbol: symbolOf(coin),
      tokenId,
      fee: totalFeeText,
      feeUnit,
      keySaveAddressBook: EXTERNAL_RECEIVERS,
    }
  }
