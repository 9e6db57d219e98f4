/*
 * Works out where a withdrawal or a contribution stands. A withdrawal's status maps straight to a
 * text. For a contribution, the statuses of the halves are first brought to one vocabulary, then
 * reduced to a single text; if that text says it waits, the half that waits alone yields the coins
 * and amounts for a refund or a retry.
 */
import { TX_STATUS, type SDXContribution, type SDXStatus } from 'chain-sdk'
import { LIQUIDITY_STATUS, LIQUIDITY_STATUS_MESSAGE } from '@/constants/legacyLiquidity'
import { HISTORY_STATUS } from '@/constants/trading'
import type { LiquidityHistory } from './liquidityTypes'

const { WAITING, MATCHED, MATCHED_N_RETURNED, REFUND, FAIL } = LIQUIDITY_STATUS

/**
 * A status found in none of the lists reads as pending.
 */
export const withdrawalStatusText = (status: SDXStatus = ''): string => {
  const { REFUND: refunded, REJECTED: rejected, FAIL: failed, ACCEPTED: accepted } = HISTORY_STATUS
  if ([...refunded, ...rejected, ...failed].includes(status)) return LIQUIDITY_STATUS_MESSAGE.FAILED
  return accepted.includes(status) ? LIQUIDITY_STATUS_MESSAGE.SUCCESSFUL : LIQUIDITY_STATUS_MESSAGE.PENDING
}

/**
 * Strings pass unchanged, while numbers are translated: processing and pending become waiting,
 * success becomes matched, and any other number is a failure.
 */
const halfStatus = (status: SDXStatus): string => {
  if (typeof status === 'string') return status
  if (status === TX_STATUS.PROCESSING || status === TX_STATUS.TXSTATUS_PENDING) return WAITING
  return status === TX_STATUS.TXSTATUS_SUCCESS ? MATCHED : FAIL
}

/**
 * The order decides mixed cases: matched with refund is successful, waiting with refund is
 * refunded. Without any halves the result is failed.
 */
const contributionStatusText = (allStatus: readonly string[]): string => {
  if (allStatus.includes(MATCHED) || allStatus.includes(MATCHED_N_RETURNED)) return LIQUIDITY_STATUS_MESSAGE.SUCCESSFUL
  if (allStatus.includes(REFUND)) return LIQUIDITY_STATUS_MESSAGE.REFUNDED
  return allStatus.includes(WAITING) ? LIQUIDITY_STATUS_MESSAGE.WAITING : LIQUIDITY_STATUS_MESSAGE.FAILED
}

/**
 * Takes the coins at places 1 and 3 of a pair id with seven parts: 'pair-a-A-b-B-address-1' gives
 * a and b. Any other number of parts gives no coins.
 */
const coinsOfPairId = (pairId = ''): string[] => {
  const parts = pairId.split('-')
  return parts.length === 7 ? parts.filter((_part, place) => place === 1 || place === 3) : []
}

/** The two ways to settle a half that waits alone: ask for it back, or send the other coin once more. */
export interface LoneHalf {
  refundTokenID?: string
  refundAmount?: number
  retryTokenID?: string
  /**
   * Missing when the wallet has stored no half of that coin.
   */
  retryAmount?: number
}

const loneHalf = (halves: readonly (SDXContribution & { status: string })[], tokenIds: string[]): LoneHalf => {
  // The refund must name the coin that waits: one unit of the other would complete the pair at that price.
  const [lone, another] = halves.filter(({ status }) => status.toLowerCase() === WAITING)
  // Two waiting halves can still meet, so neither is offered back; a waiting half without an
  // amount can't be refunded either.
  if (!lone?.amount || another) return {}
  const retryTokenID = tokenIds.find(id => id !== lone.tokenId)
  // The amount is taken from a half that the wallet stored. With 500 of a waiting and a stored,
  // failed 70 of b, the retry is 70 of b.
  const retryAmount = halves.find(({ isStorage, tokenId }) => isStorage && tokenId === retryTokenID)?.amount
  return { refundTokenID: lone.tokenId, refundAmount: lone.amount, retryTokenID, retryAmount }
}

/** Where a contribution stands, by its halves. */
export const describeContribution = ({ contributes: halves = [], pairId }: LiquidityHistory) => {
  const contributes = halves.map(half => ({ ...half, status: halfStatus(half.status) }))
  const allStatus = contributes.map(({ status }) => status)
  const statusText = contributionStatusText(allStatus)
  // The halves' own coins come first; the pair id adds the second coin when just one half is
  // known.
  const tokenIds = [...new Set([...contributes.map(({ tokenId }) => tokenId), ...coinsOfPairId(pairId)])]
  // Any matched or refunded half changes the text, so a half that still waits beside it gets no
  // offer.
  const offer = statusText === LIQUIDITY_STATUS_MESSAGE.WAITING ? loneHalf(contributes, tokenIds) : {}
  return {
    ...offer,
    contributes,
    allStatus,
    statusText,
    tokenIds,
    showRetry: !!offer.retryTokenID && !!offer.retryAmount,
    showRefund: !!offer.refundTokenID,
  }
}
