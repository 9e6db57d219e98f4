import { Hono } from 'hono'
import { reply } from '../http/reply'
import { COINS } from '../seed/coins'
import { POOLS } from '../seed/pools'
import type { CoinList } from './coinList'
import { change24h, priceUsd } from './prices'

// The coin service: coins with their prices, and what the exchange trades. No token is needed.
//
//   GET /coin/coins/tokenlist       rows of all shielded coins
//   GET /coin/exchange/pools        pools with reserves, price, volume and yield
//   GET /coin/exchange/pairs        the same pools as pairs of coins
//   GET /coin/exchange/outside      coins that the exchange on Binance Smart Chain trades

const ZERO_ADDRESS = `0x${'0'.repeat(40)}`

/** Whole base units of a human amount; reserves are far below the limit of exact numbers. */
const units = (amount: number, decimals: number) => Math.floor(amount * 10 ** decimals)

const poolsAt = (time: number) =>
  POOLS.map(({ poolID, token1, token2, usd, volumeUsd, apy, amp }) => {
    const [price1, price2] = [priceUsd(token1, time), priceUsd(token2, time)]
    const token1Value = units(usd / 2 / price1, token1.shadeDecimals)
    const token2Value = units(usd / 2 / price2, token2.shadeDecimals)
    const day = Number(change24h(token1, time)) - Number(change24h(token2, time))
    return {
      poolId: poolID,
      token1Id: token1.tokenID,
      token2Id: token2.tokenID,
      token1Value,
      token2Value,
      virtual1Value: token1Value * (amp / 10000),
      virtual2Value: token2Value * (amp / 10000),
      volume: volumeUsd,
      priceChange: Number(((price1 * day) / 100).toPrecision(6)),
      priceChange24H: Number(day.toFixed(2)),
      apy,
      amp,
      price: Number((price1 / price2).toPrecision(9)),
      isVerify: true,
    }
  })

export const coinService = (coins: CoinList, now: () => number) =>
  new Hono()
    .get('/coins/tokenlist', c => reply(c, coins.rows()))
    .get('/exchange/pools', c => reply(c, poolsAt(now())))
    .get('/exchange/pairs', c =>
      reply(
        c,
        poolsAt(now()).map((pool, i) => ({
          id: i + 1,
          pairId: pool.poolId,
          tokenId1: pool.token1Id,
          tokenId2: pool.token2Id,
          token1Amount: pool.token1Value,
          token2Amount: pool.token2Value,
        })),
      ),
    )
    .get('/exchange/outside', c =>
      reply(
        c,
        COINS.filter(coin => coin.network === 'BEP20' || coin.name === 'Binance Smart Chain')
          .filter(coin => !coin.unverified)
          .map(coin => ({
            tokenID: coin.tokenID,
            contractIdGetRate: coin.contractID || '0x4d2fb7c01e96a583f7c4d0e1b92a6835ce7f04b1',
            contracId: coin.contractID || ZERO_ADDRESS,
            decimals: coin.decimals,
            shadeDecimals: coin.shadeDecimals,
            symbol: coin.symbol,
          })),
      ),
    )
