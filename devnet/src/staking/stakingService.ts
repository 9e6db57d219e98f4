import { Hono, type Context } from 'hono'
import { TX_STAKING_STATUS } from 'chain-sdk/protocol'
import type { NodeChain } from '../chain/types'
import { bodyOf, ErrorCode, reply, ServiceError } from '../http/reply'
import { rowOf, type StakingPools } from './pools'

// What the staking pools hold. No token is needed.
//
//   GET  /coin/staking/pools
//   POST /coin/staking/stakes     {nftIds}   the stakes of these tickets, with their rewards of this moment
//   POST /coin/staking/requests   {nftIds}   their requests, newest first

const ticketsIn = async (c: Context): Promise<string[]> => {
  const { nftIds } = await bodyOf(c)
  if (!Array.isArray(nftIds)) throw new ServiceError(ErrorCode.arguments, 'nftIds is missing.')
  return [...new Set(nftIds.filter(id => typeof id === 'string'))]
}

export const stakingService = (chain: NodeChain, staking: StakingPools) =>
  new Hono()
    .get('/pools', c => reply(c, staking.pools()))
    .post('/stakes', async c => reply(c, staking.stakes(await ticketsIn(c), chain.now())))
    .post('/requests', async c => {
      const tickets = await ticketsIn(c)
      const waiting = chain.ledger.pending.flatMap(({ id, time, metadata }) =>
        metadata && staking.requests[metadata.Type]?.ticket && tickets.includes(String(metadata.NftID))
          ? rowOf({ id, time, metadata }, TX_STAKING_STATUS.TXSTATUS_PENDING)
          : [],
      )
      const rows = [...staking.answered(tickets), ...waiting].reverse()
      return reply(
        c,
        rows.sort((a, b) => b.time - a.time),
      )
    })
