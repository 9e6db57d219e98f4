/*
 * Serves the trade history of several accounts as one list, behind the session check. It collects
 * the trades of each address, marks them with it, sorts them together and only then cuts out the
 * page.
 */
import { Hono } from 'hono'
import { publicKeyOfAddress } from 'chain-sdk/protocol'
import type { ApiEnv, Sessions } from '../api/session'
import type { NodeChain } from '../chain/types'
import { bodyOf, ErrorCode, reply, ServiceError, textOf, type Body } from '../http/reply'
import { tradesOf } from './methods'
import type { OlderState } from './state'

const countIn = (body: Body, key: string): number => {
  // The text must read as a whole number: an empty one becomes 0 and is refused, as is 1.5.
  const count = Number(textOf(body, key))
  if (!Number.isSafeInteger(count) || count < 1)
    throw new ServiceError(ErrorCode.arguments, `${key} must be 1 or more.`)
  return count
}

/** The API service's list of the trades of several accounts, newest first; pages count from 1. */
export const historyRoutes = (state: OlderState, chain: NodeChain, sessions: Sessions) => {
  const routes = new Hono<ApiEnv>().use(sessions.check).post('/history-shadedex-trade', async c => {
    const body = await bodyOf(c)
    const [page, limit] = [countIn(body, 'Page'), countIn(body, 'Limit')]
    // An address named twice counts once, or its trades would be listed twice.
    const rows = [...new Set(textOf(body, 'Wallets').split(','))]
      .flatMap(paymentAddress =>
        tradesOf(state, chain, publicKeyOfAddress(paymentAddress) ?? '').map(row => ({ ...row, paymentAddress })),
      )
      .sort((one, other) => other.requestTime - one.requestTime)
    // Page 2 with a limit of 1 is `slice(1, 2)`, the second newest trade of all accounts together.
    return reply(c, { Data: rows.slice((page - 1) * limit, page * limit) })
  })
  return new Hono().route('/', routes)
}
