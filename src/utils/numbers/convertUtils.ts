import BigNumber from 'bignumber.js'
import { hashCode } from '../text/hashCode'
import { baseUnits, Decimal, humanAmount, rescale, type Amount } from './decimal'
import { formatUtils } from './formatUtils'
import { toExactNumber, toInput, toNumber } from './userNumber'

export { formatTime } from '../time/dateTime'

/** The decimals of a coin on its own chain and in the wallet. */
export interface CoinDecimals {
  decimals?: number
  shadeDecimals?: number
}

/** A double: for display and comparison. `formatUtils` writes amounts with every digit. */
const toHumanAmount = (amount: Amount, decimals?: number): number => humanAmount(amount, decimals).toNumber()

/** From typed text (without grouping, see `toInput`) to the coin's smallest unit; what can't be read is 0. */
const toOriginalAmount = (value: unknown, decimals?: number, round = true): number => {
  const exact = baseUnits(toExactNumber(value), decimals)
  if (!exact.isFinite()) return 0
  return (round ? exact.integerValue(BigNumber.ROUND_FLOOR) : exact).toNumber()
}

const toRealTokenValue = (
  tokens: readonly { id?: string; shadeDecimals?: number }[],
  tokenId: string,
  amount: number,
): number => amount / 10 ** (tokens.find(token => token.id === tokenId)?.shadeDecimals || 0)

const toHash = (text: unknown): string => (text === '' ? '' : String(typeof text === 'string' ? hashCode(text) : 0))

const readAmount = (amount: Amount): BigNumber =>
  typeof amount === 'string' && !amount.trim() ? new Decimal(NaN) : toExactNumber(amount, true)

const toShadeDecimals = (amount: Amount, coin: CoinDecimals): number =>
  rescale(readAmount(amount), coin.decimals, coin.shadeDecimals).toNumber()

/** A text, so that a long amount reaches the other chain with every digit. */
const toDecimals = (amount: Amount, coin: CoinDecimals): string =>
  rescale(readAmount(amount), coin.shadeDecimals, coin.decimals).toFixed()

/** Cut down to the digits that `amountVer2` shows. */
const toHumanAmountVer2 = (value: unknown, decimals?: number): number =>
  toNumber(formatUtils.amountVer2(toOriginalAmount(value, decimals), decimals), true) || 0

/** Between typed text, values in whole coins and integers in a coin's smallest unit. None throws on a bad amount. */
export const convertUtils = {
  toHumanAmount,
  toOriginalAmount,
  toNumber,
  toInput,
  toRealTokenValue,
  toHash,
  toShadeDecimals,
  toDecimals,
  toHumanAmountVer2,
}
