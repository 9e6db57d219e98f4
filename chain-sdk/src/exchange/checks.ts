/*
 * Turns unknown request fields into usable values or throws the sentence that the user sees.
 * Callers run these checks before they send anything.
 */
import { toAmount } from '../chain/amounts'
import { invalid } from './context'

// Requests come from screens that a push message can open without anything, so no field is taken on trust.

export const coinOf = (tokenID: unknown): string =>
  typeof tokenID === 'string' && /^[0-9a-f]{64}$/.test(tokenID) ? tokenID : invalid('Please choose a coin.')

/**
 * Both ids are checked before they are compared, so two missing coins give "Please choose a coin."
 */
export const twoCoinsOf = (first: unknown, second: unknown): [string, string] =>
  coinOf(first) === coinOf(second) ? invalid('Please choose two different coins.') : [coinOf(first), coinOf(second)]

/**
 * Empty input becomes 0, and `0n` is falsy, so both end in the same refusal.
 */
export const amountOf = (value: unknown): bigint => toAmount(value || 0) || invalid('Please enter an amount above 0.')

const idOf = (id: unknown, whenMissing: string): string => (typeof id === 'string' && id) || invalid(whenMissing)

export const ticketOf = (nftID: unknown) => idOf(nftID, 'This needs a ticket. Please mint one first.')
export const poolIdOf = (poolId: unknown) => idOf(poolId, 'Please choose a pool.')
export const orderIdOf = (requestTx: unknown) => idOf(requestTx, 'Please choose an order.')
