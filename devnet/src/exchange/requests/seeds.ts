/*
 * Turns the description of a pool into a seed and, when that seed takes effect, into an open pool.
 * The two halves meet in the metadata: the ids and the amplifier that one writes there are read
 * back by the other, while the reserves arrive as paid coins.
 */
import { EXCHANGE_ADDRESS } from 'chain-sdk/protocol'
import { textIn, type RequestTable } from '../../chain/requests'
import type { Seed } from '../../chain/types'
import type { PoolSeed } from '../../seed/pools'
import { addLiquidity } from '../engine/liquidity'
import { both, emptyPool } from '../engine/pool'
import type { ExchangeState } from '../state'

const SEED_POOL = 410
/** Holds the first liquidity. It is no ticket's id, so nobody can take that out. */
const FOUNDER = 'founder'

export const seedOf = ({ poolID, token1, token2, reserves, amp }: PoolSeed): Seed => ({
  name: `pool ${poolID}`,
  address: EXCHANGE_ADDRESS,
  coins: [
    [token1.tokenID, reserves[0]],
    [token2.tokenID, reserves[1]],
  ],
  metadata: { Type: SEED_POOL, PoolID: poolID, Token1ID: token1.tokenID, Token2ID: token2.tokenID, Amplifier: amp },
})

export const seedRequests = (state: ExchangeState): RequestTable => ({
  [SEED_POOL]: {
    address: EXCHANGE_ADDRESS,
    seed: true,
    check: () => {},
    effect: (request, block) => {
      const tokens = both(side => textIn(request, `Token${side + 1}ID`))
      const pool = emptyPool(textIn(request, 'PoolID'), tokens, Number(request.metadata.Amplifier))
      const reserves = both(side => request.paid.get(tokens[side])!)
      // Liquidity has to come before opening: open notes a first tick, and with a virtual reserve
      // of zero that would look for an earlier price, which a new pool lacks.
      addLiquidity(pool, FOUNDER, reserves)
      state.open(pool, block.time)
    },
  },
})
