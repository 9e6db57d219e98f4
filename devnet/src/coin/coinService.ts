import { Hono } from 'hono'
import { reply } from '../http/reply'
import type { CoinList } from './coinList'

// The coin service: coins with their prices, and what the exchange trades. No token is needed.
//
//   GET /coin/coins/tokenlist       rows of all shielded coins
//       /coin/exchange/…            the trade service

export const coinService = (coins: CoinList, trade: Hono) =>
  new Hono().get('/coins/tokenlist', c => reply(c, coins.rows())).route('/exchange', trade)
