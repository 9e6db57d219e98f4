import { toAmount } from '../chain/amounts'
import { noAnswer } from '../chain/http'
import { callService } from '../chain/service'
import type { CheckRateRequest } from './liquidityTypes'
import { REPLY_SHAPES } from './replyShapes'
import type { TradeRoutes } from './wireService'

/** The exchange's own service: what is traded, at which price, and what became of requests. */
export class TradeService {
  constructor(readonly address: string) {}

  /** A reply that isn't what the route gives counts as none. Only the public lists can do without a body. */
  async ask<Name extends keyof TradeRoutes>(name: Name, body?: TradeRoutes[Name]['body']) {
    const reply = await callService<TradeRoutes[Name]['reply']>(this.address, `exchange/${name}`, { body })
    if (!REPLY_SHAPES[name](reply)) throw noAnswer('The exchange', `No usable answer to ${name}`)
    return reply
  }

  /** Price and greatest amplifier of a pool that is to be made. An amount that isn't typed yet counts as 0. */
  async apiCheckRate({ token1, token2, amount1, amount2 }: CheckRateRequest) {
    return this.ask('check-rate', {
      token1,
      token2,
      amount1: String(toAmount(amount1 || 0)),
      amount2: String(toAmount(amount2 || 0)),
    })
  }
}
