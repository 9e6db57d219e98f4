import { callService } from '../chain/service'
import { notSupported } from '../errors'
import type { PancakeToken, PoolPair, TokenPair } from './types'

/** The exchange's own service: what is traded, at which price. */
export class TradeService {
  constructor(readonly address: string) {}

  pools(): Promise<PoolPair[]> {
    return callService(this.address, 'exchange/pools')
  }

  pairs(): Promise<TokenPair[]> {
    return callService(this.address, 'exchange/pairs')
  }

  outsideTokens(): Promise<PancakeToken[]> {
    return callService(this.address, 'exchange/outside')
  }

  /** Price and greatest amplifier of a pool that is to be made. */
  async apiCheckRate(_request: {
    token1: string
    token2: string
    amount1: string
    amount2: string
  }): Promise<{ rate: number; maxAmp: number }> {
    throw notSupported('Creating a pool')
  }
}
