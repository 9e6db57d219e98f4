/*
 * Reads pools, amounts and senders out of requests, and shapes outcomes and coin amounts for the
 * wire. The readers of pools and positive amounts refuse the request themselves, so callers get a
 * usable value and need no test of their own.
 */
import { publicKeyOfAddress, type RequestStatus, type WireRequest } from 'chain-sdk/protocol'
import { amountIn, refuse, textIn, type Request } from '../../chain/requests'
import type { Pool } from '../engine/pool'
import type { ExchangeState } from '../state'

export const poolNamed = (state: ExchangeState, id: unknown): Pool =>
  (typeof id === 'string' && state.pools.get(id)) || refuse('There is no such pool.')

export const poolIn = (state: ExchangeState, request: Request): Pool => poolNamed(state, textIn(request, 'PoolID'))

/**
 * 0n is falsy, so a zero amount ends in the refusal.
 */
export const positiveIn = (request: Request, name: string): bigint =>
  amountIn(request, name) || refuse(`The ${name} of the request must be above 0.`)

export const senderOf = ({ from }: Request): string => publicKeyOfAddress(from)!

/**
 * Part seconds are dropped: 1999 becomes 1.
 */
export const secondsOf = (milliseconds: number) => Math.floor(milliseconds / 1000)

/** What every history says of a request. `answer` is "" when nothing was paid. */
export const outcomeOf = ({ id, time }: Request, status: RequestStatus, answer = ''): WireRequest => ({
  requestTx: id,
  requestTime: secondsOf(time),
  status,
  respondTxs: answer ? [answer] : [],
})

export const digitsByToken = (coins: ReadonlyMap<string, bigint>): Record<string, string> =>
  Object.fromEntries([...coins].map(([tokenID, amount]) => [tokenID, String(amount)]))
