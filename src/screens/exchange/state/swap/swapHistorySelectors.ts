/*
 * Turns stored swap orders into records with display texts for the history list and the detail
 * page. Both go through the same mapper, which looks up each order's coins by token id and hands
 * them to `viewOf`, so a swap reads alike in both places.
 */
import upperFirst from 'lodash/upperFirst'
import type { SwapOrder } from 'chain-sdk'
import { QIV } from '@/constants/coins'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { getPrivacyDataByTokenID, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { createSelector } from '@/utils/store/createSelector'
import { getExchangeRate, getPairRate } from '../../models/maths'
import { swapField } from './swapSelectors'

/** In milliseconds: the device counts those, the service seconds. */
export const requestTimeOf = ({ requestime, fromStorage }: SwapOrder): number =>
  fromStorage ? requestime : requestime * 1000

/**
 * An amount in base units becomes text with the coin's own decimals; a coin without a symbol
 * leaves the number and a trailing space.
 */
const shown = (amount: number, { shadeDecimals, symbol = '' }: MaybeCoin) =>
  `${formatUtils.amountVer2(amount, shadeDecimals)} ${symbol}`

const viewOf = (order: SwapOrder, coinOf: (tokenId: string) => MaybeCoin) => {
  const { amount, price, fee, feeToken, status, fromStorage } = order
  const [sellCoin, buyCoin, feeCoin] = [coinOf(order.sellTokenId), coinOf(order.buyTokenId), coinOf(feeToken)]
  const [sellStr, buyStr] = [shown(amount, sellCoin), shown(price, buyCoin)]
  // The two fees can be summed only when both are in QIV. With a fee of 30 and a `MAX_FEE_PER_TX`
  // of 100 the total would be 130; in another coin it stays 30. The flag is also returned, so that
  // the detail rows can leave out a network fee already counted here.
  const tradingFeeByQIV = feeToken === QIV.id
  const totalFee = tradingFeeByQIV ? fee + MAX_FEE_PER_TX : fee
  return {
    ...order,
    statusStr: fromStorage ? 'Processing' : upperFirst(status),
    sellStr,
    buyStr,
    timeStr: formatUtils.formatDateTime(requestTimeOf(order), 'DD MMM HH:mm'),
    rate: getPairRate({ token1: sellCoin, token2: buyCoin, token1Value: amount, token2Value: price }),
    rateStr: getExchangeRate(sellCoin, buyCoin, amount, price),
    tradingFeeStr: `${formatUtils.amountFull(totalFee, feeCoin.shadeDecimals)} ${feeCoin.symbol ?? ''}`,
    networkfeeAmountStr: shown(MAX_FEE_PER_TX, QIV),
    swapStr: price ? `${sellStr} = ${buyStr}` : '',
    tradingFeeByQIV,
  }
}

/** A swap with its texts; empty where there is no swap. */
export type SwapOrderView = Partial<ReturnType<typeof viewOf>>

/**
 * `requestTx` decides whether there is a swap at all: the slice starts with an empty order, which
 * must give an empty view and never reach the cast.
 */
export const mappingOrderHistorySelector = createSelector(
  [getPrivacyDataByTokenID],
  coinOf =>
    (order?: Partial<SwapOrder>): SwapOrderView =>
      order?.requestTx ? viewOf(order as SwapOrder, coinOf) : {},
)

const historySelector = createSelector(
  [createSelector([swapField('swapHistory')], ({ data }) => data), mappingOrderHistorySelector],
  (orders, map) => orders.map(order => map(order)),
)

/**
 * Keeps the slice's raw `data` and its flags beside the mapped `history`.
 */
export const swapHistorySelector = createSelector([swapField('swapHistory'), historySelector], (state, history) => ({
  ...state,
  history,
}))

export const orderDetailSelector = createSelector(
  [swapField('orderDetail'), mappingOrderHistorySelector],
  ({ fetching, order }, map) => ({ fetching, order: map(order) }),
)
