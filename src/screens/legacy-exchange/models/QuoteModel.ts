import type BigNumber from 'bignumber.js'
import { MIN_PERCENT } from '@/utils/exchange/dexTradeConstants'
import { Decimal, type Amount } from '@/utils/numbers/decimal'

/** What an outside exchange offers. */
export class QuoteModel {
  price?: Amount
  amount?: Amount
  maxPrice?: Amount
  minimumAmount?: Amount
  /** less the safety margin; not a number when the exchange names none */
  expectedRate!: BigNumber
  to?: string
  data?: string
  protocol?: string
  maxAmountOut?: string

  constructor(quote?: Omit<QuoteModel, 'expectedRate'> & { expectedRate?: Amount }) {
    if (!quote) return
    const { price, amount, maxPrice, minimumAmount, to, data, protocol, maxAmountOut } = quote
    const expectedRate = new Decimal(quote.expectedRate ?? NaN).times(MIN_PERCENT)
    Object.assign(this, { price, amount, maxPrice, minimumAmount, expectedRate, to, data, protocol, maxAmountOut })
  }
}
