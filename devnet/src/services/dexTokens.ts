import { Hono } from 'hono'
import { COINS, CurrencyType, OUTSIDE_COINS } from '../seed/coins'

/** The token list of an outside exchange: a bare list, not in the envelope of the makers' services. */
export const dexTokens = () =>
  new Hono().get('/api/v1/tokens', c => {
    const limit = Number(c.req.query('limit')) || 100
    const tokens = [...COINS, ...OUTSIDE_COINS].filter(({ currencyType }) => currencyType === CurrencyType.bep2)
    return c.json(
      tokens
        .slice(0, limit)
        .map(({ contractID, symbol, name }) => ({ symbol: contractID, name, original_symbol: symbol })),
    )
  })
