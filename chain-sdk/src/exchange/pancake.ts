import { updateStatusHistory } from '../account/history'
import { transact } from '../account/transact'
import type { TxResult } from '../account/types'
import type { Unsettled } from '../account/unsettled'
import { PANCAKE_ADDRESS } from '../chain/addresses'
import { toAmount } from '../chain/amounts'
import { noAnswer } from '../chain/http'
import { MetadataType } from '../chain/requests'
import { callService } from '../chain/service'
import { isDigits, isNumber, isText, listOf, optional, recordWith, type Shape } from '../chain/shape'
import { EXCHANGE_SUPPORTED, QIVIDSTR } from '../constants'
import { amountOf, orderIdOf, twoCoinsOf } from './checks'
import { invalid, type ExchangeContext } from './context'
import type * as p from './pancakeTypes'
import type { PancakeToken, SwapOrder } from './types'

// Trades on PancakeSwap. Whether coins, route and fee will do is the chain's to say: it refuses a request in a
// sentence before it takes anything.

const ask = async <Reply>({ service }: ExchangeContext, path: string, shape: Shape, body?: object) => {
  const reply = await callService<Reply>(service.address, `pancake/${path}`, { body })
  if (!shape(reply)) throw noAnswer('The service')
  return reply
}

const isToken = recordWith({
  tokenID: isText,
  contractIdGetRate: isText,
  contracId: isText,
  decimals: isNumber,
  shadeDecimals: isNumber,
  symbol: isText,
})
const isFee = recordWith({ feeAddress: isText, tradeID: isText, signAddress: isText, originalTradeFee: isNumber })
const isTrade = recordWith({
  requestTx: isText,
  time: isNumber,
  order: recordWith({
    TradeID: isText,
    SellTokenID: isText,
    SellAmount: isDigits,
    BuyTokenID: isText,
    MinAccept: isDigits,
    Fee: isDigits,
  }),
  status: isText,
  bought: optional(isDigits),
  respondTxs: listOf(isText),
})

export const getTokens = (context: ExchangeContext) => ask<PancakeToken[]>(context, 'tokens', listOf(isToken))

/** Nothing for what can't be traded there. */
export const estimateFee = async (
  context: ExchangeContext,
  { srcTokens, destTokens, srcQties }: p.PancakeFeeRequest,
): Promise<p.PancakeFee | undefined> => {
  if (!toAmount(srcQties)) return undefined
  const body = { sellTokenId: srcTokens, buyTokenId: destTokens }
  return (await ask<p.PancakeFee | null>(context, 'fee', optional(isFee), body)) ?? undefined
}

export const trade = async ({ account }: ExchangeContext, request: p.PancakeTradeRequest): Promise<TxResult> => {
  const [burn, order] = [request?.burningPayload, request?.tradePayload]
  // The address came from a service. Coins that go anywhere else would never be answered.
  if (!order?.tradeID || !order.paths || burn?.feeAddress !== PANCAKE_ADDRESS)
    invalid('This trade has no valid quote. Please enter the amount again.')
  const [sell, buy] = twoCoinsOf(order.srcTokenID, order.destTokenID)
  if (burn.feeToken !== QIVIDSTR) invalid('PancakeSwap takes its fee in QIV only.')
  const amount = amountOf(order.srcQties)
  const fee = toAmount(burn.tradeFee, 'tradeFee') || invalid('The trading fee is too low.')
  if (burn.tokenID !== sell || toAmount(burn.originalBurnAmount) !== amount)
    invalid('The trade does not pay what it sells. Please enter the amount again.')

  const metadata: p.PancakeTradeMetadata = {
    Type: MetadataType.PANCAKE_TRADE,
    TradeID: order.tradeID,
    SellTokenID: sell,
    SellAmount: amount.toString(),
    BuyTokenID: buy,
    MinAccept: amountOf(order.expectedDestAmt).toString(),
    Fee: fee.toString(),
    Path: order.paths.split(','),
  }
  return transact(account, {
    outputs: [
      { address: PANCAKE_ADDRESS, tokenID: sell, amount },
      { address: PANCAKE_ADDRESS, tokenID: QIVIDSTR, amount: fee },
    ],
    metadata,
  })
}

/** What only this device knows is "processing", until it is sure that the chain will never take it. */
type Trade = Omit<p.WirePancakeTrade, 'status'> & { status: p.WirePancakeTrade['status'] | 'processing' | 'failed' }

const unansweredOf = ({ transaction: { ID, Time, Metadata }, failed }: Unsettled): Trade[] => {
  if (Metadata?.Type !== MetadataType.PANCAKE_TRADE) return []
  const order = Metadata as p.PancakeTradeMetadata
  return [{ requestTx: ID, time: Time, order, status: failed ? 'failed' : 'processing', respondTxs: [] }]
}

const swapOrderOf = ({ requestTx, time, order, status, bought, respondTxs }: Trade): SwapOrder => {
  const fromStorage = status === 'processing'
  return {
    requestTx,
    tradeID: order.TradeID,
    exchange: EXCHANGE_SUPPORTED.pancake,
    sellTokenId: order.SellTokenID,
    buyTokenId: order.BuyTokenID,
    amount: Number(order.SellAmount),
    price: Number(fromStorage || status === 'pending' ? order.MinAccept : (bought ?? 0)),
    fee: Number(order.Fee),
    feeToken: QIVIDSTR,
    status,
    requestime: fromStorage ? time : Math.floor(time / 1000),
    fromStorage,
    respondTxs,
  }
}

/** Newest first, with those that the network never answered for: the user is told to look for them here. */
export const getHistory = async (context: ExchangeContext): Promise<SwapOrder[]> => {
  const { account } = context
  // In this order: what leaves the first list meanwhile is in the second.
  const unsettled = await updateStatusHistory(account)
  const known = await ask<p.WirePancakeTrade[]>(context, 'trades', listOf(isTrade), { address: account.PaymentAddress })
  const ids = new Set(known.map(({ requestTx }) => requestTx))
  return [...unsettled.flatMap(unansweredOf).filter(({ requestTx }) => !ids.has(requestTx)), ...known]
    .sort((a, b) => b.time - a.time)
    .map(swapOrderOf)
}

/** As it stands now, wherever the caller has it from. */
export const getDetail = async (context: ExchangeContext, requestTx: string): Promise<SwapOrder> => {
  const id = orderIdOf(requestTx)
  return (await getHistory(context)).find(order => order.requestTx === id) ?? invalid('This swap was not found.')
}
