/*
 * Lists the pool shares held by the account's tickets and sends the two requests that take
 * something out of them, with a history for each. Both requests check their input and the
 * service's current view of the share before they reach sendRequest. What was sent is read back
 * later: feesUnderWay uses it to block a second withdrawal of the same fees, and the histories
 * merge it with the rows that the service lists. Amounts stay digits or bigint while something is
 * computed from them and become numbers for the caller.
 */
import type { TxResult } from '../account/types'
import { ExchangeType } from '../chain/requests'
import { amountOf, poolIdOf, ticketOf, twoCoinsOf } from './checks'
import { invalid, type ExchangeContext } from './context'
import type * as t from './liquidityTypes'
import { poolFor } from './pools'
import { listedAndStored, secondsOf, sendRequest, sentRequests, type SentRequest } from './sentRequests'
import { ticketIds } from './tickets'
import { type Digits } from './wireRequests'
import type { WireRequest, WireShare } from './wireService'

// What an account has in the pools, and taking it out: the liquidity itself, or the fees that it has collected.

const numbersOf = (amounts: Record<string, Digits>) =>
  Object.fromEntries(Object.entries(amounts).map(([tokenID, amount]) => [tokenID, Number(amount)]))

const hasRewards = ({ rewards }: WireShare) => Object.values(rewards).some(amount => BigInt(amount) > 0n)

/** Tells whether a share's fees are being withdrawn. */
const feesUnderWay = async (context: ExchangeContext) => {
  // Reads the sent requests once and returns a test, so a whole list of shares can be checked
  // without another lookup for each.
  const sent = (await sentRequests(context, ExchangeType.WITHDRAW_FEES)).filter(({ state }) => state === 'under way')
  return ({ poolId, nftId }: WireShare) =>
    sent.some(({ metadata }) => metadata.PoolID === poolId && metadata.NftID === nftId)
}

export const listShares = async (context: ExchangeContext): Promise<t.LiquidityShare[]> => {
  const [nftIds, isWithdrawing] = await Promise.all([ticketIds(context), feesUnderWay(context)])
  return (await context.service.ask('shares', { nftIds })).map(share => ({
    ...share,
    share: Number(share.share),
    totalShare: Number(share.totalShare),
    rewards: numbersOf(share.rewards),
    withdrawable: hasRewards(share),
    withdrawing: isWithdrawing(share),
  }))
}

/**
 * A share is identified by pool and ticket together, so the answer for the ticket is searched for
 * both ids. The digits are returned as they came, which lets removeLiquidity calculate exactly.
 */
const shareOf = async ({ service }: ExchangeContext, PoolID: string, NftID: string): Promise<WireShare> =>
  (await service.ask('shares', { nftIds: [NftID] })).find(
    ({ poolId, nftId }) => poolId === PoolID && nftId === NftID,
  ) ?? invalid('This ticket has no share in the pool.')

export const removeLiquidity = async (
  context: ExchangeContext,
  request: t.RemoveLiquidityRequest,
): Promise<TxResult> => {
  // Only the first read tolerates a missing request, so poolIdOf has to see it before
  // request.nftID is touched.
  const [PoolID, NftID] = [poolIdOf(request?.poolPairID), ticketOf(request.nftID)]
  const coins = twoCoinsOf(request.poolTokenIDs?.[0], request.poolTokenIDs?.[1])
  const units = amountOf(request.shareAmount)
  const [pool, { share, totalShare }] = await Promise.all([
    poolFor(context, PoolID, coins),
    shareOf(context, PoolID, NftID),
  ])
  if (units > BigInt(share)) invalid('This is more than your share of the pool.')

  // Multiplies before it divides, since bigint division drops the fraction: 30 units of 400 in a
  // reserve of 1000 give 30000 / 400 = 75, while 30 / 400 first would give 0. A reported total of
  // 0 is replaced by the units, which avoids a division by zero.
  const partOf = (reserve: Digits) => Number((BigInt(reserve) * units) / (BigInt(totalShare) || units))
  // The metadata holds only the units given up, so the estimated coins and amounts go along as
  // `expected`, from which removalHistories fills its row until the service lists the removal.
  return sendRequest(context, {
    fee: request.fee,
    expected: {
      tokenId1: pool.token1Id,
      tokenId2: pool.token2Id,
      amount1: partOf(pool.token1Value),
      amount2: partOf(pool.token2Value),
    },
    metadata: { Type: ExchangeType.REMOVE_LIQUIDITY, PoolID, Share: String(units), NftID },
  })
}

export const withdrawFees = async (context: ExchangeContext, request: t.WithdrawFeesRequest): Promise<TxResult> => {
  const [PoolID, NftID] = [poolIdOf(request?.poolPairID), ticketOf(request.nftID)]
  // Looked up before the share, not beside it. In the other order a withdrawal could settle
  // between the two reads, and the old rewards would then seem free to withdraw again.
  const isWithdrawing = await feesUnderWay(context)
  const share = await shareOf(context, PoolID, NftID)
  if (!hasRewards(share)) invalid('This share has no rewards to withdraw.')
  if (isWithdrawing(share)) invalid('These rewards are being withdrawn already. Please wait a moment.')
  return sendRequest(context, { fee: request.fee, metadata: { Type: ExchangeType.WITHDRAW_FEES, PoolID, NftID } })
}

const STATUS_TEXT = { completed: 'Completed', refunded: 'Refunded', rejected: 'Rejected' }

const listedItem = (row: WireRequest & { poolId: string; nftId: string }) => ({
  requestTx: row.requestTx,
  requestTime: row.requestTime,
  poolId: row.poolId,
  nftId: row.nftId,
  respondTxs: row.respondTxs,
  statusStr: STATUS_TEXT[row.status],
})

/**
 * Gives the same fields as listedItem for a request known only from this side. It has no answer to
 * name, so respondTxs is empty, and every state but 'failed' reads "Pending".
 */
const storedItem = (
  sent: SentRequest<typeof ExchangeType.REMOVE_LIQUIDITY> | SentRequest<typeof ExchangeType.WITHDRAW_FEES>,
) => ({
  requestTx: sent.txId,
  requestTime: secondsOf(sent),
  poolId: sent.metadata.PoolID,
  nftId: sent.metadata.NftID,
  respondTxs: [],
  statusStr: sent.state === 'failed' ? 'Failed' : 'Pending',
})

const newestFirst = (a: { requestTime: number }, b: { requestTime: number }) => b.requestTime - a.requestTime

export const removalHistories = async (context: ExchangeContext): Promise<t.RemoveLPHistory[]> => {
  const { listed, stored } = await listedAndStored(context, ExchangeType.REMOVE_LIQUIDITY, () =>
    context.service.ask('removals', { address: context.account.PaymentAddress }),
  )
  return [
    ...stored.map(sent => ({ ...storedItem(sent), ...sent.expected! })),
    ...listed.map(row => ({
      ...listedItem(row),
      tokenId1: row.tokenId1,
      tokenId2: row.tokenId2,
      amount1: Number(row.amount1),
      amount2: Number(row.amount2),
    })),
  ].sort(newestFirst)
}

export const feeHistories = async (context: ExchangeContext): Promise<t.WithdrawFeeLPHistory[]> => {
  const { listed, stored } = await listedAndStored(context, ExchangeType.WITHDRAW_FEES, () =>
    context.service.ask('fee-withdrawals', { address: context.account.PaymentAddress }),
  )
  // A stored withdrawal has no paid amounts yet, so its withdrawTokens is an empty record rather
  // than a guess.
  return [
    ...stored.map(sent => ({ ...storedItem(sent), withdrawTokens: {} })),
    ...listed.map(row => ({ ...listedItem(row), withdrawTokens: numbersOf(row.withdrawTokens) })),
  ].sort(newestFirst)
}
