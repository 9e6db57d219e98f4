/*
 * Merges the five handler tables into one over the same state, so that they see each other's
 * changes; a type listed twice would keep its later entry.
 */
import type { RequestTable } from '../../chain/requests'
import type { ExchangeState } from '../state'
import { contributionRequests } from './contributions'
import { orderRequests } from './orders'
import { seedRequests } from './seeds'
import { swapRequests } from './swaps'
import { withdrawalRequests } from './withdrawals'

export const exchangeRequests = (state: ExchangeState): RequestTable => ({
  ...seedRequests(state),
  ...swapRequests(state),
  ...orderRequests(state),
  ...contributionRequests(state),
  ...withdrawalRequests(state),
})
