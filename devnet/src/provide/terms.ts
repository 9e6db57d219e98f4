import { ownerless } from 'chain-sdk/protocol'
import type { Seed } from '../chain/types'
import { COINS, QIV, type CoinSeed } from '../seed/coins'

/** Takes the provisions and pays the withdrawals. */
export const PROVIDE_ADDRESS = ownerless('provide pool')

export interface Term {
  /** Stored balances name it: never give an id to another term. */
  id: number
  coin: CoinSeed
  /** percent a year */
  rate: number
  /** 0 = flexible */
  months: number
  /** base units */
  min: bigint
}

const term = (id: number, symbol: string, rate: number, months: number, min: number): Term => {
  const coin = COINS.find(candidate => candidate.symbol === symbol && candidate.usd)!
  return { id, coin, rate, months, min: BigInt(Math.round(min * 10 ** coin.shadeDecimals)) }
}

/** Every coin has a flexible term: that is where a lock goes when it ends. */
export const TERMS = [
  term(1, 'QIV', 21, 0, 0.1),
  term(2, 'QIV', 25, 3, 1),
  term(3, 'QIV', 30, 6, 1),
  term(4, 'QIV', 40, 12, 5),
  term(5, 'BTC', 6, 0, 0.0001),
  term(6, 'ETH', 8, 0, 0.001),
  term(7, 'USDT', 9.5, 0, 1),
]

export const findTerm = (id: number) => TERMS.find(candidate => candidate.id === id)

export const flexibleTerm = (tokenID: string) => TERMS.find(({ coin, months }) => coin.tokenID === tokenID && !months)

export const QIV_TERM = flexibleTerm(QIV)!

/** Rewards are paid from ten million QIV. */
export const provideSeeds = (): Seed[] => [
  { name: 'provide rewards', address: PROVIDE_ADDRESS, coins: [[QIV, 10n ** 16n]] },
]
