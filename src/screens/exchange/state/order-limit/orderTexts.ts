/*
 * Turns a limit order into the texts that a user reads. orderTexts takes the fill, rate and time
 * from the order itself and adds what sideTexts gives, which depends on whether the order sells or
 * buys the pool's first coin. Amounts come in as whole units, and show formats them with the
 * decimals of their own coin.
 */
import type { LimitOrder } from 'chain-sdk'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { COLORS } from '@/theme/colors'
import { Decimal } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { getExchangeRate, getOriginalPairRate, getPairRate } from '../../models/maths'

/**
 * token1 and token2 stand in the pool's order, sold and bought in the order's own; sideTexts maps
 * one onto the other.
 */
interface OrderCoins {
  token1: MaybeCoin
  token2: MaybeCoin
  sold: MaybeCoin
  bought: MaybeCoin
}

/**
 * Used when the pool's first coin is on neither side of the order.
 */
const NO_SIDE = {
  type: '',
  mainColor: undefined,
  infoStr: '',
  priceStr: '',
  amountStr: '',
  sellStr: '',
  buyStr: '',
  rateStr: '',
}

const show = (units: number, { shadeDecimals }: MaybeCoin) => String(formatUtils.amountVer2(units, shadeDecimals))

/** Price and amount are always those of the pool's first coin, whether it is sold or bought. */
const sideTexts = ({ sellTokenId, buyTokenId, amount, minAccept }: LimitOrder, coins: OrderCoins) => {
  const { sold, bought } = coins
  const sells = sellTokenId === coins.token1.tokenId
  if (!sells && buyTokenId !== coins.token1.tokenId) return NO_SIDE
  // Coins and values must swap together, or units would be formatted with the other coin's
  // decimals.
  const [token1, token2] = sells ? [sold, bought] : [bought, sold]
  const [token1Value, token2Value] = sells ? [amount, minAccept] : [minAccept, amount]
  return {
    type: sells ? 'sell' : 'buy',
    mainColor: sells ? COLORS.red : COLORS.green,
    infoStr: `${coins.token1.symbol} / ${coins.token2.symbol}`,
    priceStr: show(getOriginalPairRate({ token1, token2, token1Value, token2Value }), token2),
    amountStr: show(token1Value, token1),
    sellStr: `${show(amount, sold)} ${sold.symbol}`,
    buyStr: `${show(minAccept, bought)} ${bought.symbol}`,
    rateStr: getExchangeRate(token1, token2, token1Value, token2Value),
  }
}

/** An order's amounts, fill and time as the user reads them. */
export const orderTexts = (order: LimitOrder, coins: OrderCoins) => {
  const { amount, minAccept, matched, requestime } = order
  // Matched 50 of an amount of 200 gives 25. An amount of zero gives no finite number, which is
  // shown as 0.
  const filled = new Decimal(matched).dividedBy(amount).times(100)
  const percent = String(formatUtils.toFixed(filled.isFinite() ? filled.toNumber() : 0, 2))
  return {
    ...sideTexts(order, coins),
    rate: getPairRate({ token1: coins.sold, token2: coins.bought, token1Value: amount, token2Value: minAccept }),
    percent,
    percentStr: `Filled ${percent}%`,
    percentStr1: `${percent}%`,
    time: requestime,
    timeStr: formatUtils.formatDateTime(requestime, 'DD MMM HH:mm'),
  }
}
