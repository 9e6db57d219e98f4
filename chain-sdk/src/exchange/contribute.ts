/*
 * Brings liquidity into a pool as two separate transactions that share a PairHash. `contribute`
 * sends both halves; `sendSecondHalf` later settles one that was left alone, by completing or
 * refunding it. Both finish their checks before they hand metadata to the sending functions.
 */
import { bytesToHex } from '@noble/hashes/utils.js'
import { balanceOf, followCoins } from '../account/coinBook'
import type { BrokenOffTexts } from '../account/transact'
import type { TxResult } from '../account/types'
import { ExchangeType } from '../chain/requests'
import { QIVIDSTR } from '../constants'
import { randomBytes } from '../keys/random'
import { amountOf, coinOf, poolIdOf, ticketOf, twoCoinsOf } from './checks'
import { invalid, type ExchangeContext } from './context'
import type { ContributeRequest, SecondHalfRequest } from './liquidityTypes'
import { poolFor } from './pools'
import { sendRequest, sendRequests, sentRequests } from './sentRequests'
import { BASE_AMPLIFIER, MAX_AMPLIFIER, type ContributeMetadata } from './wireRequests'

const IF_ALONE =
  'Please do not contribute again: if only one arrives, you will find Refund and Retry in your liquidity histories in a few minutes.'

/**
 * None of these texts invites another contribution: that would draw a new PairHash and could not
 * complete the half already sent.
 */
const BROKEN_OFF: BrokenOffTexts = {
  partlySent:
    'Only one of the two coins was sent. Please do not contribute again: you will find Refund and Retry in your liquidity histories.',
  restInDoubt: `One of the two coins was sent. The network did not answer for the other, which may have been sent too. ${IF_ALONE}`,
  firstInDoubt: `The network did not answer. One of the two coins may have been sent; the other was not. ${IF_ALONE}`,
}

/** Two transactions, one a coin. Neither leaves unless the account can pay both. */
export const contribute = async (context: ExchangeContext, request: ContributeRequest): Promise<TxResult[]> => {
  // Must stay ahead of the destructuring below: a missing request fails here with a sentence, not
  // with a TypeError.
  const coins = twoCoinsOf(request?.tokenId1, request?.tokenId2)
  const { fee, poolPairID, amp, nftID } = request
  const amounts = [amountOf(request.amount1), amountOf(request.amount2)]
  // Only the empty text asks for a new pool: an id that got lost on the way must not make one.
  if (poolPairID !== '') {
    const pool = await poolFor(context, poolIdOf(poolPairID), coins)
    // The amplifier comes from the caller and may be out of date, so it has to equal the pool's
    // present one.
    if (amp !== pool.amp) invalid('The pool has another amplifier. Please open it again.')
  } else if (!Number.isInteger(amp) || amp < BASE_AMPLIFIER || amp > MAX_AMPLIFIER) {
    invalid('The new pool has no valid amplifier. Please enter the amounts again.')
  }

  // Drawn once per call and put into both halves, which is how they are recognised as a pair.
  const pair = { PoolID: poolPairID, PairHash: bytesToHex(randomBytes(32)), Amplifier: amp, NftID: nftID || '' }
  // `isFirstTry` lets the history tell an original half, which it may offer to retry, from a later
  // refund or completion.
  const halves = coins.map((TokenID, index) => ({
    fee,
    isFirstTry: true,
    metadata: { Type: ExchangeType.CONTRIBUTE, ...pair, TokenID, Amount: String(amounts[index]) },
  }))
  return sendRequests(context, halves, BROKEN_OFF)
}

/** Settles a lone half: the other coin completes it, the same coin brings it back. */
export const sendSecondHalf = async (context: ExchangeContext, request: SecondHalfRequest): Promise<TxResult> => {
  // The fields are evaluated in order: `coinOf` and `amountOf` refuse a missing `transfer` or
  // `extra`, so the later lines can read `extra` without `?.`.
  const half: ContributeMetadata = {
    Type: ExchangeType.CONTRIBUTE,
    TokenID: coinOf(request?.transfer?.tokenID),
    Amount: String(amountOf(request.extra?.contributedAmount)),
    NftID: ticketOf(request.extra.nftID),
    PairHash: request.extra.pairHash,
    PoolID: request.extra.poolPairID,
    Amplifier: request.extra.amplifier,
  }

  const { account, service } = context
  // Checked against the account's own records first, because the service may not list a request
  // that has just been sent.
  const before = await sentRequests(context, ExchangeType.CONTRIBUTE)
  if (before.some(({ metadata, state }) => metadata.PairHash === half.PairHash && state === 'under way'))
    invalid('A request for this contribution is under way. Please wait until it is through.')
  const pair =
    (await service.ask('contributions', { address: account.PaymentAddress })).find(
      ({ pairHash, nftId }) => pairHash === half.PairHash && nftId === half.NftID,
    ) ?? invalid('This contribution was not found.')
  if (pair.status !== 'waiting') invalid('This contribution has been settled already.')
  if (pair.poolId !== half.PoolID || pair.amp !== half.Amplifier) invalid('This contribution is for another pool.')

  const waiting = pair.halves[0]!.tokenId
  const isRefund = half.TokenID === waiting
  // A refund needs no pool check, and a pair for a new pool has no pool to ask.
  if (!isRefund && pair.poolId) await poolFor(context, pair.poolId, [waiting, half.TokenID])
  const hasNoneLeft = isRefund && !balanceOf(await followCoins(account), waiting)
  // The replacement keeps PairHash and NftID but not the terms: with the base amplifier waiting it
  // carries the maximum one, with any other the base one.
  return sendRequest(context, { fee: request.transfer.fee, metadata: hasNoneLeft ? misfitOf(half) : half })
}

/** Who has put in all of a coin has no unit of it to ask for the refund with. A unit of QIV on other terms does too. */
const misfitOf = (half: ContributeMetadata): ContributeMetadata => ({
  ...half,
  TokenID: QIVIDSTR,
  Amount: '1',
  PoolID: '',
  Amplifier: half.Amplifier === BASE_AMPLIFIER ? MAX_AMPLIFIER : BASE_AMPLIFIER,
})
