/*
 * Builds the account's histories by joining the chain's rows with requests stored on the device,
 * which are given the same form and a pending or failed status. Trades are merged into one list
 * with the rows that the caller already has, while withdrawals come back as two separate lists.
 * Contributions are handled by pair, since a pair can have one half on the chain and the other on
 * the device. That function also clears stored halves that are no longer needed, so reading this
 * history changes the stored list.
 */
import type { AccountWallet } from '../account/AccountWallet'
import type { Page } from '../account/types'
import { MetadataType } from '../chain/requests'
import { QIVIDSTR, TX_STATUS } from '../constants'
import { forget, isOld, listedAndStored, secondsOf, sentRequests, type SentRequest } from '../exchange/sentRequests'
import { contextOf } from './context'
import {
  askContributions,
  askContributionsByID,
  askFeeWithdrawals,
  askRemovals,
  askTrades,
  isWaiting,
} from './questions'
import type * as t from './types'
import type { OlderMetadata } from './wire'

// Each history is a page of the chain's list, and the requests that only this device knows of.

type Kind = OlderMetadata['Type']

/** Never `TXSTATUS_SUCCESS`: that a request is in a block doesn't say what the exchange made of it. */
const statusOf = ({ state }: Pick<SentRequest<Kind>, 'state'>) =>
  state === 'failed' ? TX_STATUS.TXSTATUS_FAILED : TX_STATUS.TXSTATUS_PENDING

/**
 * The first row of a key wins and sets its place, so callers put the rows that they prefer in
 * front. Keys a, b, a give the first a, then b.
 */
const firstOfEach = <Row>(rows: readonly Row[], keyOf: (row: Row) => string): Row[] => {
  const first = new Map<string, Row>()
  for (const row of rows) if (!first.has(keyOf(row))) first.set(keyOf(row), row)
  return [...first.values()]
}

/**
 * `K` ties the kind to its metadata, which lets callers read members such as `Amount1` without a
 * cast.
 */
const pageAndStored = async <K extends Kind, Row extends { requestTx: string }>(
  account: AccountWallet,
  kind: K,
  ask: () => Promise<Row[]>,
) => {
  const { listed, stored } = await listedAndStored(contextOf(account), kind, ask)
  // What is in a block and not on this page stands on another one.
  return { listed, stored: stored.filter(({ state }) => state !== 'in block') }
}

export const getShadeDexHistories = async (
  account: AccountWallet,
  { oldHistories, ...page }: Page & { oldHistories: readonly t.SDXTradeRow[] },
): Promise<t.SDXTradeHistories> => {
  // `page` is left with offset and limit only; the old rows aren't sent to the node.
  const { listed, stored } = await pageAndStored(account, MetadataType.EXCHANGE_TRADE, () => askTrades(account, page))
  const unanswered = stored.map(sent => ({
    requestTx: sent.txId,
    responseTx: [],
    sellTokenId: sent.metadata.TokenIDToSell,
    sellAmount: Number(sent.metadata.SellAmount),
    buyTokenId: sent.metadata.TokenIDToBuy,
    buyAmount: Number(sent.metadata.MinAcceptableAmount),
    networkFee: sent.networkFee ?? 0,
    tradingFee: Number(sent.metadata.TradingFee),
    requestTime: secondsOf(sent),
    status: statusOf(sent),
  }))
  // Where a stored and a listed row share a `requestTx`, the listed one replaces it, because a
  // `Map` keeps the last value set for a key.
  const fresh = new Map([...unanswered, ...listed].map(row => [row.requestTx, { ...row, accountName: account.name }]))
  // A row keeps its place among those of the same second, and gets its newest state.
  const rows = page.offset ? [...oldHistories, ...fresh.values()] : [...fresh.values(), ...oldHistories]
  // With offset 2, old rows A, B and fresh rows B', C line up as A, B, B', C. The first of each
  // leaves A, B, C, then B is exchanged for B'. The sort is stable, so rows of the same second
  // stay in that order.
  const histories = firstOfEach<t.SDXTradeRow>(rows, ({ requestTx }) => requestTx)
    .map(row => fresh.get(row.requestTx) ?? row)
    .sort((one, other) => other.requestTime - one.requestTime)
  return { histories, apiHistoriesLength: listed.length }
}

/**
 * The members that both kinds of withdrawal share. The transaction id serves as the row's `id`
 * too.
 */
const withdrawalOf = (sent: Pick<SentRequest<Kind>, 'txId' | 'time' | 'state'>) => ({
  id: sent.txId,
  requestTx: sent.txId,
  status: statusOf(sent),
  lockTime: secondsOf(sent),
})

export const getLiquidityWithdrawHistoriesWithStorage = async (
  account: AccountWallet,
  page: Page,
): Promise<t.SDXWithdrawHistories<t.SDXRemoveHistory>> => {
  const ask = () => askRemovals(account, page)
  const { listed, stored } = await pageAndStored(account, MetadataType.EXCHANGE_WITHDRAWAL, ask)
  // Until the chain lists the withdrawal, the amounts are those named in the request.
  const spendingStorage = stored.map(sent => ({
    ...withdrawalOf(sent),
    tokenId1: sent.metadata.TokenID1,
    tokenId2: sent.metadata.TokenID2,
    amount1: Number(sent.metadata.Amount1),
    amount2: Number(sent.metadata.Amount2),
  }))
  return { apiHistories: listed, spendingStorage }
}

export const getLiquidityWithdrawFeeHistoriesWithStorage = async (
  account: AccountWallet,
  page: Page,
): Promise<t.SDXWithdrawHistories<t.SDXFeeHistory>> => {
  const ask = () => askFeeWithdrawals(account, page)
  const { listed, stored } = await pageAndStored(account, MetadataType.EXCHANGE_FEE_WITHDRAWAL, ask)
  // The request names only the coin beside QIV, so QIV is put back here as the first coin.
  const spendingStorage = stored.map(sent => ({
    ...withdrawalOf(sent),
    tokenId1: QIVIDSTR,
    tokenId2: sent.metadata.TokenID,
    amount: Number(sent.metadata.Amount),
  }))
  return { apiHistories: listed, spendingStorage }
}

type SentHalf = SentRequest<typeof MetadataType.EXCHANGE_CONTRIBUTION>

const storageHalfOf = (sent: SentHalf): t.SDXContribution => ({
  requestTx: sent.txId,
  tokenId: sent.metadata.TokenID,
  amount: Number(sent.metadata.Amount),
  status: statusOf(sent),
  isStorage: true,
})

/**
 * Stored halves are read first, as their pair ids are part of what the chain is asked. A stored
 * half is dropped or shown only after both answers are in; if a question fails, the call ends with
 * nothing forgotten.
 */
export const getContributeHistoriesWithStorage = async (
  account: AccountWallet,
  { oldApiHistories, ...page }: Page & { oldApiHistories: readonly t.SDXContributeHistory[] },
): Promise<t.SDXContributeHistories> => {
  const context = contextOf(account)
  // Oldest first: a retry takes its amount from the first stored half of its coin.
  const sent = (await sentRequests(context, MetadataType.EXCHANGE_CONTRIBUTION)).reverse()
  // A set keeps the order of insertion, so the ids stand by their oldest half.
  const pairIDs = [...new Set(sent.map(({ metadata }) => metadata.PairID))]
  const newOriginalContributes = await askContributions(account, page)
  // On whichever page they stand: a half that waits must never pass for one that failed.
  const named = await askContributionsByID(account, pairIDs)
  // The answers just fetched come before the caller's old rows, so a pair that was waiting on an
  // earlier page and is matched now appears as matched.
  const onChain = firstOfEach([...newOriginalContributes, ...named, ...oldApiHistories], ({ pairId }) => pairId)

  const halvesOf = (pairID: string) => sent.filter(({ metadata }) => metadata.PairID === pairID)
  // A pair that the chain doesn't know keeps all its halves until each has failed and is old: one
  // pending half also holds back a failed one. A pair that the chain knows keeps a stored half
  // only while it waits and doesn't list that transaction. If it waits with a, and a and b are
  // stored, a goes and b stays; once it is matched, both go.
  const isNeeded = ({ txId, metadata: { PairID } }: SentHalf) => {
    const pair = onChain.find(({ pairId }) => pairId === PairID)
    if (!pair) return !halvesOf(PairID).every(half => half.state === 'failed' && isOld(half))
    return isWaiting(pair) && !pair.contributes.some(({ requestTx }) => requestTx === txId)
  }
  // This clears the stored list, but `sent` still holds the dropped halves, which is why `ownOf`
  // filters again.
  await forget(
    context,
    sent.filter(half => !isNeeded(half)),
  )

  const ownOf = (pairID: string) => halvesOf(pairID).filter(isNeeded)
  // `reverse` turns the ids in place, newest first. That is fine here, as the question that used
  // them has been answered.
  const storageContributes = pairIDs.reverse().flatMap(pairId => {
    const own = ownOf(pairId)
    // Pairs on the chain are left out, since their stored halves are added to the chain's record
    // below.
    if (!own[0] || onChain.some(pair => pair.pairId === pairId)) return []
    return { id: pairId, pairId, lockTime: secondsOf(own[0]), contributes: own.map(storageHalfOf) }
  })
  // Each record is copied before halves are added: the same objects stand in
  // `newOriginalContributes`, which must stay as the chain gave it.
  const contributeHistories = onChain
    .map(pair => ({ ...pair, contributes: [...pair.contributes, ...ownOf(pair.pairId).map(storageHalfOf)] }))
    .sort((one, other) => other.lockTime - one.lockTime)
  return { contributeHistories, storageContributes, newOriginalContributes }
}
