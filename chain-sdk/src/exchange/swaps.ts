/*
 * Quotes swaps, sends them and shows what became of them. A swap is checked against a fresh quote
 * and the pools of its route before sendRequest gets it, so a stale or altered quote from the
 * caller is caught here. Histories and single lookups both use swapsOf, which brings stored
 * requests and the service's rows into one form. The two kinds keep their time in different units,
 * which millisecondsOf evens out for sorting.
 */
import type { TxResult } from '../account/types'
import { toAmount } from '../chain/amounts'
import { ExchangeType } from '../chain/requests'
import { EXCHANGE_SUPPORTED, QIVIDSTR } from '../constants'
import { amountOf, orderIdOf, twoCoinsOf } from './checks'
import { invalid, type ExchangeContext } from './context'
import { poolsOf } from './pools'
import { listedAndStored, secondsOf, sendRequest, type SentRequest } from './sentRequests'
import type { EstimateTradeRequest, FeeQuote, PoolPair, SwapDetailRequest, SwapOrder, SwapRequest } from './types'
import { coversFee, MAX_ROUTE_LENGTH } from './wireRequests'
import type { WireQuote, WireSwap } from './wireService'

const feeQuoteOf = ({
  fee,
  sellAmount,
  maxGet,
  leastSellAmount,
  route,
  poolDetails,
  isSignificant,
}: WireQuote): FeeQuote => ({
  fee: Number(fee),
  sellAmount: Number(sellAmount),
  maxGet: Number(maxGet),
  ...(leastSellAmount && { leastSellAmount: Number(leastSellAmount) }),
  route,
  poolDetails: Object.fromEntries(
    Object.entries(poolDetails).map(([poolId, pool]) => [
      poolId,
      { ...pool, token1Value: Number(pool.token1Value), token2Value: Number(pool.token2Value) },
    ]),
  ),
  isSignificant,
})

/** One quote for each coin that the fee may be paid in. One with a fee of 0 is one that no pool can serve. */
export const quote = async ({ service }: ExchangeContext, request: EstimateTradeRequest) => {
  const [sellTokenId, buyTokenId] = twoCoinsOf(request?.selltoken, request?.buytoken)
  const least = request.minAcceptableAmount
  // The sold amount decides: with both amounts given, the bought one is ignored. `ismax` counts
  // only beside a sold amount, and the least acceptable amount only beside a bought one.
  const goal = request.sellamount
    ? { sellAmount: String(amountOf(request.sellamount)), isMax: Boolean(request.ismax) }
    : { buyAmount: String(amountOf(request.buyamount)), ...(least && { leastBuyAmount: String(amountOf(least)) }) }
  const { feeQiv, feeToken } = await service.ask('quote', { sellTokenId, buyTokenId, ...goal })
  return { feeQiv: feeQuoteOf(feeQiv), feeToken: feeQuoteOf(feeToken) }
}

const NO_ROUTE = 'The route of this swap does not fit its coins. Please enter the amount again.'

/**
 * Walks the pools in order, swapping the coin in hand for the other one of each pool. From A to C,
 * the pools A/B and C/B pass A, B, C and fit. A/B followed by A/B would lead back to A, which was
 * passed already, so it fails.
 */
const leads = (pools: PoolPair[], from: string, to: string): boolean => {
  const passed = [from]
  for (const { token1Id, token2Id } of pools) {
    const coin = passed.at(-1)
    // For a coin that is in neither place this picks token1Id, which means nothing; the next line
    // rejects that case.
    const next = coin === token1Id ? token2Id : token1Id
    if ((coin !== token1Id && coin !== token2Id) || passed.includes(next)) return false
    passed.push(next)
  }
  return passed.at(-1) === to
}

/** The price isn't checked here: it may move either way until the block, which refunds what falls short. */
export const swap = async (context: ExchangeContext, request: SwapRequest): Promise<TxResult> => {
  const [sellTokenId, buyTokenId] = twoCoinsOf(request?.extra?.tokenIDToSell, request?.extra?.tokenIDToBuy)
  const { transfer, extra } = request
  const { feetoken, tradePath: route } = extra
  const sellAmount = String(amountOf(extra.sellAmount))
  const least = amountOf(extra.minAcceptableAmount)
  // A missing trading fee counts as 0 and is then refused below by coversFee, as the amount due is
  // above 0 by that point.
  const fee = toAmount(extra.tradingFee || 0, 'trading fee')
  if (feetoken !== QIVIDSTR && feetoken !== sellTokenId) invalid('The fee is paid in QIV or in the coin that you sell.')
  if (!Array.isArray(route) || route.length > MAX_ROUTE_LENGTH) invalid(NO_ROUTE)

  // The quote is asked for anew with the amount really being sold, so the fee is measured against
  // current pools and not against what the caller was once told.
  const [pools, quotes] = await Promise.all([
    poolsOf(context, route),
    context.service.ask('quote', { sellTokenId, buyTokenId, sellAmount }),
  ])
  // The lengths differ when a pool of the route was not found. Without this test, leads could
  // approve a shorter path than the one being sent.
  if (pools.length !== route.length || !leads(pools, sellTokenId, buyTokenId)) invalid(NO_ROUTE)
  // When QIV itself is sold this is true as well, so the fee is then judged by the sold coin's
  // quote and without any tolerance.
  const isInSoldCoin = feetoken === sellTokenId
  // Tested before the chosen fee, whichever coin that is: 0 here means that no pool can serve the
  // swap at all, while 0 only in the QIV quote means that the fee has to be paid in the sold coin.
  if (!BigInt(quotes.feeToken.fee)) invalid('The pools can not serve this amount.')
  const due = BigInt((isInSoldCoin ? quotes.feeToken : quotes.feeQiv).fee)
  if (!due) invalid('The fee of this swap can only be paid in the coin that you sell.')
  // With 1000 due, a fee in the sold coin must be at least 1000. In QIV 900 is enough, since 900 *
  // 10 equals 1000 * 9, and 899 is refused.
  if (!coversFee(fee, due, isInSoldCoin)) invalid('The trading fee is too low. Please enter the amount again.')

  // The fee at the top is the network's; the trading fee goes in the metadata and is paid on top
  // of `SellAmount`. Selling 500 with a fee of 2 in the same coin pays the exchange 502.
  return sendRequest(context, {
    fee: transfer?.fee,
    info: transfer?.info,
    metadata: {
      Type: ExchangeType.SWAP,
      SellTokenID: sellTokenId,
      SellAmount: sellAmount,
      BuyTokenID: buyTokenId,
      MinAccept: String(least),
      FeeTokenID: feetoken,
      Fee: String(fee),
      Route: route,
    },
  })
}

const listedSwap = (swap: WireSwap): SwapOrder => ({
  requestTx: swap.requestTx,
  exchange: EXCHANGE_SUPPORTED.quorlan,
  sellTokenId: swap.sellTokenId,
  buyTokenId: swap.buyTokenId,
  amount: Number(swap.sellAmount),
  price: Number(swap.bought),
  fee: Number(swap.fee),
  feeToken: swap.feeTokenId,
  status: swap.status,
  requestime: swap.requestTime,
  fromStorage: false,
  respondTxs: swap.respondTxs,
})

/** Whatever is `fromStorage` reads "Processing", so one that has failed doesn't say so of itself. */
const storedSwap = ({ txId, time, metadata, state }: SentRequest<typeof ExchangeType.SWAP>): SwapOrder => ({
  requestTx: txId,
  exchange: EXCHANGE_SUPPORTED.quorlan,
  sellTokenId: metadata.SellTokenID,
  buyTokenId: metadata.BuyTokenID,
  amount: Number(metadata.SellAmount),
  fee: Number(metadata.Fee),
  feeToken: metadata.FeeTokenID,
  respondTxs: [],
  ...(state === 'failed'
    ? { price: 0, status: 'failed', requestime: secondsOf({ time }), fromStorage: false }
    : { price: Number(metadata.MinAccept), status: 'processing', requestime: time, fromStorage: true }),
})

/**
 * A stored swap that failed has fromStorage false and its time in seconds, so it is scaled like a
 * listed one. Comparing the raw values would put every processing swap above all others.
 */
const millisecondsOf = ({ requestime, fromStorage }: SwapOrder) => (fromStorage ? requestime : requestime * 1000)

/**
 * `requestTx` narrows only what the service is asked for. Stored swaps come back whatever their
 * id, so a caller after a single swap still has to search the result.
 */
const swapsOf = async (context: ExchangeContext, requestTx?: string): Promise<SwapOrder[]> => {
  const { listed, stored } = await listedAndStored(context, ExchangeType.SWAP, () =>
    context.service.ask('swaps', { address: context.account.PaymentAddress, requestTx }),
  )
  return [...stored.map(storedSwap), ...listed.map(listedSwap)]
}

/** Newest first. */
export const swapHistory = async (context: ExchangeContext): Promise<SwapOrder[]> =>
  (await swapsOf(context)).sort((a, b) => millisecondsOf(b) - millisecondsOf(a))

export const swapDetail = async (context: ExchangeContext, request: SwapDetailRequest): Promise<SwapOrder> => {
  const id = orderIdOf(request?.requestTx)
  return (await swapsOf(context, id)).find(({ requestTx }) => requestTx === id) ?? invalid('This swap was not found.')
}
