import type { Amount } from '@/utils/numbers/decimal'
import { formatUtils, UNKNOWN, type DisplayAmount } from '@/utils/numbers/formatUtils'
import type { MaybeCoin } from '../state/coinLookup'

type WriteAmount = (amount: Amount, decimals?: number) => DisplayAmount

/** What the account holds of a coin, as one of the amount formatters writes it. */
export const balanceText = (
  { amount, shadeDecimals, isBalanceUnknown }: MaybeCoin,
  write: WriteAmount = formatUtils.amountVer2,
): DisplayAmount => (isBalanceUnknown ? UNKNOWN : write(amount, shadeDecimals))
