import { Decimal } from '@/utils/numbers/decimal'

/** Whole coins. A text keeps every digit, where a number has about 15. */
export type HumanAmount = number | string

export const NATIVE_DECIMALS = 18

/** Digits that the coin doesn't have are cut off. */
export const toBaseUnits = (amount: HumanAmount, decimals: number): bigint =>
  BigInt(new Decimal(amount).shiftedBy(decimals).toFixed(0, Decimal.ROUND_DOWN))

/** Cut to the digits that a number holds exactly: a balance that was rounded up could not be deposited. */
export const toShownBalance = (units: bigint, decimals: number): number =>
  new Decimal(units.toString()).shiftedBy(-decimals).precision(15, Decimal.ROUND_DOWN).toNumber()

/** Never with an exponent. */
export const balanceText = (balance: number): string => new Decimal(balance).toFixed()

/** What was typed, if it is one number with at most one separator, above 0 in the coin's decimals, and covered. */
export const readDepositAmount = (typed: string, decimals: number, balance: number | undefined): string | undefined => {
  const text = typed.trim().replace(',', '.')
  if (balance === undefined || !/^(\d+\.?\d*|\.\d+)$/.test(text)) return undefined
  const amount = new Decimal(text)
  return amount.lte(balance) && toBaseUnits(text, decimals) > 0n ? amount.toFixed() : undefined
}
