/*
 * Builds the liquidity history from two sources, joined by PairHash: the requests that the account
 * stored and the contributions that the service lists. A waiting contribution gets its possible
 * actions from the stored halves, and a settled one needs them no longer. Groups that the service
 * doesn't list are shown from storage alone. Building the list also cleans that storage.
 */
import { fromAmount } from '../chain/amounts'
import { ExchangeType } from '../chain/requests'
import type { ExchangeContext } from './context'
import type { ContributeHistory } from './liquidityTypes'
import { forget, isOld, secondsOf, sentRequests, type SentRequest } from './sentRequests'
import type { WireContribution } from './wireService'

type SentHalf = SentRequest<typeof ExchangeType.CONTRIBUTE>

const STATUS_TEXT = { waiting: 'Waiting', completed: 'Completed', refunded: 'Refunded' }

const hasFailed = ({ state }: SentHalf) => state === 'failed'

/**
 * Arrays of one kind run in parallel: index 1 of the tokens, amounts and transactions belongs to
 * the same half.
 */
const itemOf = (pair: WireContribution): ContributeHistory => ({
  requestTime: pair.requestTime,
  requestTxs: pair.halves.map(({ requestTx }) => requestTx),
  contributeTokens: pair.halves.map(({ tokenId }) => tokenId),
  contributeAmount: pair.halves.map(({ amount }) => Number(amount)),
  storageContribute: [],
  returnTokens: pair.returned.map(({ tokenId }) => tokenId),
  returnAmount: pair.returned.map(({ amount }) => Number(amount)),
  respondTxs: pair.returned.map(({ respondTx }) => respondTx),
  nftid: pair.nftId,
  pairHash: pair.pairHash,
  poolId: pair.poolId,
  pairId: pair.pairId,
  statusStr: STATUS_TEXT[pair.status],
})

const storageEntryOf = ({ txId, metadata }: SentHalf) => ({
  tokenId: metadata.TokenID,
  contributeAmount: Number(metadata.Amount),
  requestTx: txId,
})

/** Refund and retry are offered only while nothing is on its way to the half that waits. */
const loneItem = (pair: WireContribution, sent: SentHalf[]): ContributeHistory => {
  const { amp } = pair
  const { requestTx, tokenId, amount } = pair.halves[0]!
  // The waiting half has arrived, whatever its stored state says, so it must not count as still
  // coming.
  const others = sent.filter(({ txId }) => txId !== requestTx)
  const coming = others.filter(half => !hasFailed(half))
  if (coming.length) return { ...itemOf(pair), storageContribute: coming.map(storageEntryOf), statusStr: 'Pending' }

  const item = { ...itemOf(pair), refund: { tokenId, amount: fromAmount(BigInt(amount)), amp } }
  // Only failed requests are left here. A failed refund lacks `isFirstTry` and so is never offered
  // as a retry.
  const missing = others.find(({ isFirstTry }) => isFirstTry)
  if (!missing) return item
  const { TokenID, Amount } = missing.metadata
  return {
    ...item,
    storageContribute: [storageEntryOf(missing)],
    retry: { tokenId: TokenID, amount: fromAmount(BigInt(Amount)), amp },
  }
}

/** Of halves that no block has, oldest first. */
const storedItem = (sent: SentHalf[]): ContributeHistory => {
  // With one half failed and one on its way, only the latter is listed and the item is "Pending";
  // if both failed, both are listed as "Failed".
  const coming = sent.filter(half => !hasFailed(half))
  const { PairHash, NftID, PoolID, Amplifier } = sent[0]!.metadata
  const item = itemOf({
    pairHash: PairHash,
    nftId: NftID,
    poolId: PoolID,
    amp: Amplifier,
    pairId: '',
    requestTime: secondsOf(sent[0]!),
    halves: (coming.length ? coming : sent).map(({ txId, metadata }) => ({
      requestTx: txId,
      tokenId: metadata.TokenID,
      amount: metadata.Amount,
    })),
    returned: [],
    status: 'waiting',
  })
  return { ...item, statusStr: coming.length ? 'Pending' : 'Failed' }
}

/** Newest first. */
export const contributeHistories = async (context: ExchangeContext): Promise<ContributeHistory[]> => {
  const sent = new Map<string, SentHalf[]>()
  // Each half goes in front, which reverses the order: c, b, a becomes a, b, c.
  for (const half of await sentRequests(context, ExchangeType.CONTRIBUTE))
    sent.set(half.metadata.PairHash, [half, ...(sent.get(half.metadata.PairHash) ?? [])])
  const pairs = await context.service.ask('contributions', { address: context.account.PaymentAddress })

  const over: SentHalf[] = []
  const listed = pairs.map(pair => {
    const halves = sent.get(pair.pairHash) ?? []
    // Whatever stays in the map after this loop is unknown to the service.
    sent.delete(pair.pairHash)
    if (pair.status === 'waiting') return loneItem(pair, halves)
    over.push(...halves)
    return itemOf(pair)
  })
  const stored: ContributeHistory[] = []
  for (const halves of sent.values()) {
    // One half that is recent or hasn't failed keeps its whole group in the history.
    if (halves.every(half => hasFailed(half) && isOld(half))) over.push(...halves)
    else stored.push(storedItem(halves))
  }
  await forget(context, over)
  return [...stored, ...listed].sort((a, b) => b.requestTime - a.requestTime)
}
