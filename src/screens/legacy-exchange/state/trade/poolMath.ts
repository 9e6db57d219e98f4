/*
 * Computes either side of a trade from the other, and from that the guaranteed output, the box
 * texts and the trade's weight in the pool. The two single-pool formulas are chained by the
 * cross-pool functions, which run forwards from an input and backwards from an output, with QIV as
 * the coin in between. Nothing here keeps state. Results have two kinds of failure: 0 is an amount
 * that can't be traded, while undefined from a guarded function means that it threw.
 */
import { QIV } from '@/constants/coins'
import { Decimal } from '@/utils/numbers/decimal'
import { formatUtils, type DisplayAmount } from '@/utils/numbers/formatUtils'
import { amountText } from './amountTexts'
import { guarded } from './guarded'
import { feesPaidIn, type Fees } from './tradeFees'
import type { LegacyPoolPair, TradeQuote, TradeRoute, TradeToken } from './tradeTypes'

// Constant-product pools without a pool fee, in plain doubles. What can never be a trade comes out as 0.

type Pool = LegacyPoolPair | null | undefined
type Coin = Pick<TradeToken, 'id'>

/** In base units; not a number when the pool doesn't hold the coin. */
export const poolAmount = (pool: Pool, token?: Coin | null): number => Number(token ? pool?.[token.id] : NaN)

/**
 * Besides negatives this turns null, NaN and Infinity into 0, which is how a missing coin or a
 * drained pool leaves the formulas.
 */
const positive = (value?: number | null): number => (value && Number.isFinite(value) && value > 0 ? value : 0)

/**
 * The raw formula: a pool without one of the coins gives NaN, which doesn't throw and so passes
 * the guard. The cross-pool functions filter it.
 */
export const calculateOutputValue = guarded(
  'CALCULATE OUTPUT',
  (pool: Pool, inputToken: Coin, inputValue: number, outputToken: Coin): number => {
    if (!pool) return 0
    const [x, y] = [poolAmount(pool, inputToken), poolAmount(pool, outputToken)]
    // Rounding up what stays in the pool rounds the output down. With x = 1000, y = 500 and an
    // input of 100, 454.5 becomes 455 and the output is 45.
    return y - Math.ceil((x * y) / (x + inputValue))
  },
)

export const calculateInputValue = guarded(
  'CALCULATE OUTPUT',
  (pool: Pool, inputToken: Coin, outputValue: number, outputToken: Coin): number => {
    if (!pool) return 0
    const [x, y] = [poolAmount(pool, inputToken), poolAmount(pool, outputToken)]
    // The inverse, rounded up so that the input suffices: in the same pool an output of 45 needs
    // ceil(500000 / 455) - 1000 = 99. An output equal to y gives Infinity, a larger one a negative
    // number.
    return Math.ceil((x * y) / (y - outputValue)) - x
  },
)

/** Nothing below 0 goes into a formula: in a small pool it would come out positive again. */
const through = (calculate: typeof calculateOutputValue, pool: Pool, from: Coin, value: number | null, to: Coin) =>
  value && positive(value) ? positive(calculate(pool, from, value, to)) : 0

/**
 * A route of two must hold the input coin's pool first and the output coin's second. No route, or
 * a pool that is missing, gives 0.
 */
export const calculateOutputValueCrossPool = (
  route: TradeRoute | undefined,
  inputToken: Coin,
  inputValue: number | null,
  outputToken: Coin,
): number => {
  if (route?.length !== 2) return through(calculateOutputValue, route?.[0], inputToken, inputValue, outputToken)
  const qiv = through(calculateOutputValue, route[0], inputToken, inputValue, QIV)
  return through(calculateOutputValue, route[1], QIV, qiv, outputToken)
}

export const calculateInputValueCrossPool = (
  route: TradeRoute | undefined,
  inputToken: Coin,
  outputValue: number | null,
  outputToken: Coin,
): number => {
  if (route?.length !== 2) return through(calculateInputValue, route?.[0], inputToken, outputValue, outputToken)
  // Starts at the last pool: first the QIV that buys the output, then the input that buys this
  // QIV. A 0 from the first step stays 0 in the second.
  const qiv = through(calculateInputValue, route[1], QIV, outputValue, outputToken)
  return through(calculateInputValue, route[0], inputToken, qiv, QIV)
}

/** The part of an output that is left at a slippage in percent: 1 gives 0.99. */
export const getSlippagePercent = (slippage: number): number => (100 - slippage) / 100

/**
 * Rounds down, so the minimum is not overstated: 1999 at 1% gives 1979. A slippage above 100 ends
 * as 0.
 */
export const afterSlippage = (output: number, slippage: number): number =>
  positive(Math.floor(output * getSlippagePercent(slippage)))

/** The output before slippage of which this is the minimum. */
export const calculatorOriginalOutputSlippage = (outputValue: number, slippage: number): number =>
  Math.ceil(outputValue / getSlippagePercent(slippage))

interface Trade {
  pair: TradeRoute | undefined
  inputToken: TradeToken
  outputToken: TradeToken
}

/**
 * The text shows the minimum after slippage, not the expected output. The null quote marks the
 * amounts as the pools' own.
 */
export const calculateOutputQuorlanNetWork = guarded(
  'TRADE CALCULATOR TRADE STAGE QUORLAN ERROR: ',
  ({ pair, inputToken, inputValue, outputToken, slippage }: Trade & { inputValue: number; slippage: number }) => {
    const output = calculateOutputValueCrossPool(pair, inputToken, inputValue, outputToken)
    const minimumAmount = afterSlippage(output, slippage)
    return { minimumAmount, quote: null, outputText: amountText(minimumAmount, outputToken) }
  },
)

/** The text is what the user pays, fees included; the value is what enters the pool. */
export const calculateInputQuorlanNetWork = guarded(
  'TRADE CALCULATOR QUORLAN NETWORK ERROR: ',
  ({ pair, inputToken, outputValue, outputToken, ...fees }: Trade & Fees & { outputValue: number }) => {
    const inputValue = calculateInputValueCrossPool(pair, inputToken, outputValue, outputToken)
    // A 0 stays 0, so fees alone are not shown as a price. With an input of 1000 and 100 of fees
    // in the same coin, the text says 1100 and the value remains 1000.
    const paid = inputValue && inputValue + feesPaidIn(inputToken, fees)
    return { inputValue, inputText: amountText(paid, inputToken), quote: null }
  },
)

interface SlippageChange {
  newSlippageValue: number
  lastSlippageValue: number
  outputValue: number
  outputToken: TradeToken
}

/**
 * Moves a minimum to another slippage without going back to the pools: 990 at 1% stands for 1000,
 * which at 2% leaves 980.
 */
export const calculatorOutputWithSlippage = guarded(
  'TRADE CALCULATOR OUTPUT SLIPPAGE ERROR: ',
  ({ newSlippageValue, lastSlippageValue, outputValue, outputToken }: SlippageChange) => {
    // A last slippage of 100 divides by zero; the Infinity becomes 0 here.
    const before = positive(calculatorOriginalOutputSlippage(outputValue, lastSlippageValue))
    const minimum = afterSlippage(before, newSlippageValue)
    return { outputValue: minimum, outputText: amountText(minimum, outputToken) }
  },
)

const WARN_ABOVE_PERCENT = 10
/**
 * Stands in for an impact that rounds to 0, so that a tiny trade still shows one.
 */
const SMALLEST_IMPACT = 0.01
const NO_IMPACT = { impact: null, showWarning: false }

/** The output before slippage, in percent of the pool's output side. Trades elsewhere (`quote`) have none. */
export const calculateSizeImpact = (
  minimumAmount: number | null | undefined,
  outputToken: Coin | null | undefined,
  route: TradeRoute | undefined,
  slippage: number,
  quote?: TradeQuote | null,
): { impact: DisplayAmount | null; showWarning: boolean } => {
  // Finds the pool that holds the output coin. A pool without it gives NaN, and `||` then keeps
  // the earlier amount.
  const inPool = (route ?? []).reduce((last, pool) => poolAmount(pool, outputToken) || last, 0)
  if (!minimumAmount || !inPool || (quote && quote.protocol !== 'ShadeDex')) return NO_IMPACT
  // 495,050 at 1% is 500,050.5 before slippage; in a pool of 5,000,000 that is 10.001 percent
  // after rounding and warns, while 495,000 gives exactly 10 and doesn't.
  const percent = new Decimal(minimumAmount).times(100).dividedBy(getSlippagePercent(slippage)).dividedBy(inPool)
  const value = formatUtils.fixedNumber(percent.toNumber(), 3) || SMALLEST_IMPACT
  // Written as a negation because NaN fails the comparison: a slippage that is no number is
  // refused along with a negative one.
  if (!positive(value) || !(slippage >= 0)) return NO_IMPACT
  return { impact: formatUtils.amount(value), showWarning: value > WARN_ABOVE_PERCENT }
}
