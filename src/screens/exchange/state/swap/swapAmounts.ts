import BigNumber from 'bignumber.js'
import type { FeeQuote } from 'chain-sdk'
import { balanceText } from '@/screens/coins/models/balanceText'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { Decimal, humanAmount, type Amount } from '@/utils/numbers/decimal'
import { writePlain } from '@/utils/numbers/displayNumber'
import type { DisplayAmount } from '@/utils/numbers/formatUtils'
import { toNumber, typedUnits } from '@/utils/numbers/userNumber'
import type { PlatformKey, SwapSide } from './swapTypes'

export const floor = (value: BigNumber): BigNumber => value.integerValue(BigNumber.ROUND_FLOOR)

/** Base units as a field's text. No double stands between, so reading it back gives the same units. */
export const fieldText = (amount: Amount, decimals?: number): string => writePlain(humanAmount(amount, decimals))

/** One side of the form. A side without a token has only `amount` "", `originalAmount` 0 and `isFocus`. */
export interface SwapInputAmount {
  amount: number | ''
  /** base units */
  originalAmount: number
  isFocus?: false
  focus?: boolean
  tokenId?: string
  symbol?: string
  shadeDecimals?: number
  isMainCrypto?: boolean
  amountText?: string
  /** The balance: in base units, in whole coins, and as a field's text. */
  availableOriginalAmount?: number
  availableAmountNumber?: number
  availableAmountText?: string
  usingFee?: boolean
  loadingBalance?: boolean
  balance?: number
  balanceStr?: DisplayAmount
  tokenData?: MaybeCoin
}

const NO_TOKEN: SwapInputAmount = { amount: '', originalAmount: 0, isFocus: false }

/** Takes the form's texts, not the whole state, so that its selector rests while other slices change. */
export const getInputAmount =
  (
    texts: Partial<Record<SwapSide, string>>,
    tokenOf: (side: SwapSide) => MaybeCoin,
    focustoken: string,
    feeData: { feetoken: string },
    loadingIds: readonly string[],
  ) =>
  (side: SwapSide): SwapInputAmount => {
    const token = tokenOf(side)
    const { tokenId, symbol, shadeDecimals, isMainCrypto, amount: balance } = token
    if (!tokenId) return NO_TOKEN
    const amountText = texts[side] ?? ''
    return {
      focus: tokenId === focustoken,
      tokenId,
      symbol,
      shadeDecimals,
      isMainCrypto,
      amount: toNumber(amountText) || 0,
      originalAmount: typedUnits(amountText, shadeDecimals).toNumber(),
      amountText,
      availableOriginalAmount: balance || 0,
      availableAmountNumber: convertUtils.toHumanAmount(balance, shadeDecimals),
      availableAmountText: fieldText(balance, shadeDecimals),
      usingFee: side === 'selltoken' && tokenId === feeData.feetoken,
      loadingBalance: loadingIds.includes(tokenId),
      balance,
      balanceStr: balanceText(token),
      tokenData: token,
    }
  }

/** What is left of `maxGet` base units after a slippage in percent. */
export const calMintAmountExpected = (quote: { maxGet: Amount; slippagetolerance: number }): number => {
  const amount = new Decimal(quote.maxGet ?? NaN)
  return floor(amount.minus(amount.times(quote.slippagetolerance).dividedBy(100))).toNumber()
}

/**
 * What to sell for a fixed buy amount, which was quoted with the slippage on top. The slippage comes off again, down to
 * what the platform says the amount itself takes. That is no fixed share of the quote: every pool of a route pays whole
 * base units, and one unit of a dear coin in the middle is worth many of the last.
 */
export const amountToSell = (
  { sellAmount = 0, leastSellAmount = sellAmount }: Partial<FeeQuote>,
  slippagetolerance: number,
): number => Math.max(calMintAmountExpected({ maxGet: sellAmount, slippagetolerance }), leastSellAmount)

export interface RateCandidate {
  id: PlatformKey
  amount: Amount
}

const amountOf = ({ amount }: RateCandidate) => new Decimal(amount ?? NaN)

/** Of equal amounts the earlier wins. */
const bestBy = (beats: 'gt' | 'lt') => (candidates: readonly RateCandidate[]) =>
  candidates
    .filter(candidate => amountOf(candidate).gt(0))
    .reduce<RateCandidate | undefined>(
      (best, next) => (!best || amountOf(next)[beats](amountOf(best)) ? next : best),
      undefined,
    )

export const findBestRateOfMaxBuyAmount = bestBy('gt')
export const findBestRateOfMinSellAmount = bestBy('lt')
