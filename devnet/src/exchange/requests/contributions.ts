/*
 * Checks and settles contributions, which arrive as two separate requests, one for each coin. The
 * first half is recorded as waiting and its coins stay with the exchange; the second, found by the
 * same ticket and pair hash, either puts both into a pool or sends both back. Settled pairs stay
 * in the state, so their key cannot be used again.
 */
import {
  BASE_AMPLIFIER,
  EXCHANGE_ADDRESS,
  ExchangeType,
  MAX_AMPLIFIER,
  type WireContribution,
} from 'chain-sdk/protocol'
import {
  coinsOf,
  mustPay,
  refuse,
  textIn,
  type Block,
  type CoinList,
  type Request,
  type RequestTable,
} from '../../chain/requests'
import { addLiquidity } from '../engine/liquidity'
import { both, emptyPool, sideOf } from '../engine/pool'
import type { ExchangeState } from '../state'
import { poolIn, positiveIn, secondsOf, senderOf } from './reading'

const MAX_PAIR_HASH_LENGTH = 128

export const contributionRequests = (state: ExchangeState): RequestTable => {
  const read = (request: Request) => {
    const tokenId = textIn(request, 'TokenID')
    const pairHash = textIn(request, 'PairHash')
    if (pairHash.length > MAX_PAIR_HASH_LENGTH) refuse('The pair hash is too long.')
    const { PoolID, Amplifier: amp } = request.metadata
    if (typeof amp !== 'number' || !Number.isInteger(amp) || amp < BASE_AMPLIFIER || amp > MAX_AMPLIFIER)
      refuse(`The amplifier must be a whole number from ${BASE_AMPLIFIER} to ${MAX_AMPLIFIER}.`)
    const pool = PoolID === '' ? undefined : poolIn(state, request)
    // Compared with undefined because a side is an index, and 0 is a valid one.
    if (pool && sideOf(pool, tokenId) === undefined) refuse('The pool does not trade this coin.')
    if (pool && pool.amplifier !== amp) refuse('The pool has another amplifier.')
    const half = { requestTx: request.id, tokenId, amount: String(positiveIn(request, 'Amount')) }
    return { pairHash, poolId: pool?.id ?? '', amp, half }
  }

  /** Puts both halves into their pool and gives what is left of them; nothing when they don't make a contribution. */
  const contribute = (pair: WireContribution, request: Request, block: Block): CoinList | undefined => {
    const { poolId, amp, half } = read(request)
    const coins = coinsIn(pair)
    // Two halves of one coin merge into a single entry, so a size below 2 means there is nothing
    // to pair.
    if (coins.size < 2 || poolId !== pair.poolId || amp !== pair.amp) return undefined
    const first = pair.halves[0]!.tokenId
    const pool =
      state.pools.get(poolId) ?? emptyPool(`${first}-${half.tokenId}-${request.id}`, [first, half.tokenId], amp)
    // Ordered by the pool's sides, which may differ from the order in which the halves came.
    const offered = both(side => coins.get(pool.tokens[side])!)
    // Read before liquidity is added, since that gives the pool units. An emptied pool takes its
    // price from this contribution and needs a tick; in a pool with units the rate stays.
    const setsRate = !pool.units
    const taken = addLiquidity(pool, request.ticket, offered)
    if (!taken) return undefined
    if (!poolId) state.open(pool, block.time)
    else if (setsRate) state.tick(pool, block.time)
    pair.pairId = pool.id
    return both(side => [pool.tokens[side], offered[side] - taken[side]] as const)
  }

  return {
    [ExchangeType.CONTRIBUTE]: {
      address: EXCHANGE_ADDRESS,
      ticket: true,
      check: (request, waiting) => {
        const { half } = read(request)
        mustPay(request, [[half.tokenId, BigInt(half.amount)]])
        const key = keyOf(request)
        // Adds settled and waiting halves: one recorded and one waiting make 2, and a third is
        // refused.
        const before = (state.pairs.get(key)?.halves.length ?? 0) + waiting().filter(one => keyOf(one) === key).length
        if (before >= 2) refuse('This contribution has been settled already.')
      },
      effect: (request, block) => {
        const { half, ...named } = read(request)
        const pair = state.pairs.get(keyOf(request))
        if (!pair) {
          const lone: WireContribution = {
            ...named,
            nftId: request.ticket,
            pairId: '',
            requestTime: secondsOf(request.time),
            halves: [half],
            returned: [],
            status: 'waiting',
          }
          // The second half changes this object through `pairs`; nothing here writes to
          // `contributions` again.
          state.pairs.set(keyOf(request), lone)
          state.contributions.add(senderOf(request), lone)
          return
        }
        // Added first, because both the pool and a refund count the coins of all halves in the
        // pair.
        pair.halves.push(half)
        const excess = contribute(pair, request, block)
        // Only the excess returns on success, otherwise everything, both to the sender of the
        // second half.
        const back = coinsOf(excess ?? coinsIn(pair))
        const respondTx = block.pay(request.from, back)
        pair.returned = [...back].map(([tokenId, amount]) => ({ tokenId, amount: String(amount), respondTx }))
        pair.status = excess ? 'completed' : 'refunded'
      },
    },
  }
}

/** With the ticket in it, nobody can settle another's half by guessing the hash. */
const keyOf = (request: Request) => `${request.ticket} ${textIn(request, 'PairHash')}`

const coinsIn = ({ halves }: WireContribution) => coinsOf(halves.map(half => [half.tokenId, BigInt(half.amount)]))
