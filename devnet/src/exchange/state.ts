import type { WireContribution, WireFeeWithdrawal, WireRemoval, WireRequest, WireSwap } from 'chain-sdk/protocol'
import type { Offer, Pool, Side } from './engine/pool'

// All that the exchange knows. Only the effects of its requests change it, so reading the journal brings it back.

/** A pool after a trade, or after it got its first liquidity. */
export interface Tick {
  /** milliseconds */
  time: number
  /** base units of the second coin for one of the first */
  price: number
  /** all that the pool has traded until then, in base units of its first coin */
  volume: number
}

export interface Order extends Offer {
  id: string
  /** milliseconds */
  time: number
  pool: Pool
  sells: Side
  ticket: string
  /** The first one closed the order; `unsold` and `bought` are what it paid out. */
  withdrawals: WireRequest[]
}

/** Lists by a key, each oldest first. */
export class Lists<T> extends Map<string, T[]> {
  add(key: string, item: T) {
    const list = this.get(key)
    if (list) list.push(item)
    else this.set(key, [item])
  }

  of(key: string): readonly T[] {
    return this.get(key) ?? []
  }
}

export class ExchangeState {
  readonly pools = new Map<string, Pool>()
  readonly poolsByToken = new Lists<Pool>()
  /** by pool; never empty */
  readonly ticks = new Lists<Tick>()

  readonly orders = new Map<string, Order>()
  readonly ordersByTicket = new Lists<Order>()
  /** by ticket and pair hash */
  readonly pairs = new Map<string, WireContribution>()

  // Histories, by the sender's public key: an address has two spellings.
  readonly swaps = new Lists<WireSwap>()
  readonly contributions = new Lists<WireContribution>()
  readonly removals = new Lists<WireRemoval>()
  readonly feeWithdrawals = new Lists<WireFeeWithdrawal>()

  /** Takes a pool that has its first liquidity. */
  open(pool: Pool, time: number) {
    this.pools.set(pool.id, pool)
    for (const tokenID of pool.tokens) this.poolsByToken.add(tokenID, pool)
    this.tick(pool, time)
  }

  /** Notes the pool's price, and how much of its first coin was traded. */
  tick({ id, virtual }: Pool, time: number, traded = 0n) {
    const last = this.ticks.of(id).at(-1)
    const price = virtual[0] ? Number(virtual[1]) / Number(virtual[0]) : last!.price
    this.ticks.add(id, { time, price, volume: (last?.volume ?? 0) + Number(traded) })
  }
}
