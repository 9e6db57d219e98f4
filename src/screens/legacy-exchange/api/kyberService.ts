/*
 * Offers the coins of Kyber and a quote for selling one coin for another. For a quote it asks the
 * service for the rates of several exchanges, keeps the highest, and works out the expected and
 * the minimum amount from it. The quote therefore names the exchange that won, which need not be
 * Kyber.
 */
import { TRADING } from '@/constants/trading'
import { apiServiceClient } from '@/services/apiServiceClient'
import { MIN_PERCENT } from '@/utils/exchange/dexTradeConstants'
import { Decimal, decimalPlaces, humanAmount } from '@/utils/numbers/decimal'
import { QuoteModel } from '../models/QuoteModel'
import { ratePath, type OutsideToken } from './query'
import { getTradingTokens } from './tradingTokens'

interface Rate {
  DappName: string
  ExpectedRate: number | string
  SlippageRate: number | string
  MaxAmountOut: number | string
}

/**
 * Rates arrive as whole numbers scaled by this many places: '9500000000000000000' stands for 9.5.
 */
const RATE_DECIMALS = 18

/** The best of the service's rates. All amounts are in the coins' units on Ethereum. */
const getKyberQuote = async (request: {
  sellToken: OutsideToken
  buyToken: OutsideToken
  sellAmount: number | string
}): Promise<QuoteModel> => {
  const { sellToken, sellAmount, buyToken } = request
  const path = ratePath(sellToken, buyToken, { Amount: sellAmount })
  const rates = (await apiServiceClient.get<{ ListRate?: Rate[] } | undefined>(path))?.ListRate
  // `reduce` below has no starting value and would fail on an empty list with a far less helpful
  // error.
  if (!rates?.length) throw new Error('No exchange has a rate for these coins.')
  // Compared as decimals, because as strings '9' would beat '10'. On a tie the earlier rate stays.
  const best = rates.reduce((top, rate) => (new Decimal(rate.ExpectedRate).gt(top.ExpectedRate) ? rate : top))

  // The number of whole coins sold, already shifted to the bought coin's places, so that a price
  // times this is an amount in the bought coin's units. With 18 places each, 2 coins become 2e18,
  // and a price of 10 gives 2e19.
  const sold = humanAmount(sellAmount, sellToken.decimals).shiftedBy(decimalPlaces(buyToken.decimals))
  const price = humanAmount(best.ExpectedRate, RATE_DECIMALS)
  const maxPrice = humanAmount(best.SlippageRate, RATE_DECIMALS)
  return new QuoteModel({
    protocol: best.DappName,
    price: price.toFixed(),
    amount: price.times(sold),
    minimumAmount: maxPrice.times(sold),
    maxPrice,
    expectedRate: best.ExpectedRate,
    maxAmountOut: new Decimal(best.MaxAmountOut).times(MIN_PERCENT).toFixed(0),
  })
}

export const kyberService = {
  getKyberTokens: () => getTradingTokens('uniswap/tokens', TRADING.PROTOCOLS.KYBER),
  getKyberQuote,
}
