import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import type { Amount } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'
import type { MathsToken } from './maths'

/** With every digit. */
export const fullAmount = (amount: Amount, token: MathsToken): string =>
  String(formatUtils.amountFull(amount, token.shadeDecimals))

/** The larger, the fewer fraction digits. */
export const clippedAmount = (amount: Amount, token: MathsToken): string =>
  String(formatUtils.amountFull(amount, token.shadeDecimals, true))

export const withSymbol = (text: string, token: MathsToken): string => `${text} ${token.symbol ?? ''}`

export const NOT_LOADED = 'Your balance is not loaded yet. Pull down to try again.'

/** What is wrong with an amount that the coin's balance doesn't cover: one that wasn't read counts as 0. */
export const shortfallText = (coin: MaybeCoin | undefined, usual: string): string =>
  coin?.isBalanceUnknown ? NOT_LOADED : usual

/** "QIV / USDT" */
export const pairTitle = ({ token1, token2 }: { token1: MathsToken; token2: MathsToken }): string =>
  `${token1.symbol ?? ''} / ${token2.symbol ?? ''}`
