/*
 * Lists the coins of 0x and asks for its quotes. A quote request names the coins by symbol rather
 * than by contract address, and `generateQuoteURL` builds its path. The amounts in the reply are
 * left as they are; `uniswapService` converts them.
 */
import { TRADING } from '@/constants/trading'
import { apiServiceClient } from '@/services/apiServiceClient'
import { QuoteModel } from '../models/QuoteModel'
import { withQuery, type OutsideToken } from './query'
import { getTradingTokens } from './tradingTokens'

/**
 * Generic because the coins are whole objects for `get0xQuote` but bare symbols for
 * `generateQuoteURL`.
 */
interface Request<Token> {
  sellToken: Token
  buyToken: Token
  /** in the sold coin's units on Ethereum */
  sellAmount: number | string
  slippagePercentage?: number | string
}

/**
 * With `||`, a slippage of 0 is replaced by 0.01 just like a missing one, so a caller can't ask
 * for none.
 */
const generateQuoteURL = ({
  sellToken,
  sellAmount,
  buyToken,
  slippagePercentage,
}: Request<string | undefined>): string =>
  withQuery('/uniswap/get0xRate', {
    SrcTokenName: sellToken,
    DestTokenName: buyToken,
    Amount: sellAmount,
    SlippageRate: slippagePercentage || '0.01',
  })

const get0xQuote = async ({ sellToken, buyToken, ...rest }: Request<OutsideToken>): Promise<QuoteModel> => {
  // `rest` carries the amount and the slippage through unchanged.
  const path = generateQuoteURL({ ...rest, sellToken: sellToken.symbol, buyToken: buyToken.symbol })
  // The service calls the bought amount `buyAmount`; the model takes it as `amount`.
  const { to, price, buyAmount, data } = await apiServiceClient.get<Record<string, string | undefined>>(path)
  return new QuoteModel({ to, price, amount: buyAmount, data })
}

export const zeroExService = {
  get0xTokens: () => getTradingTokens('uniswap/list0xTokens', TRADING.PROTOCOLS.OX),
  generateQuoteURL,
  get0xQuote,
}
