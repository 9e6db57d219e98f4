import type { NodeTransaction } from '../chain/node'
import { FailedTx, PendingTx, PrivacyVersion, TX_STATUS, TX_TYPE } from '../constants'
import { inSlices } from '../wallet/slices'
import type { AccountWallet } from './AccountWallet'
import { bridgeHistory } from './bridge'
import { followCoins } from './coinBook'
import type { SentTx, StoredTx, TxsHistory, TxsHistoryRequest } from './historyTypes'
import { portalHistory } from './portal'
import { receivedRow, sentRow, statusOf, storedRow } from './rows'
import { readNewest, readTransactions } from './transactionLog'
import type * as t from './types'
import { changeUnsettled, dropUnsettled, hasUnsettled, readUnsettled, type Unsettled } from './unsettled'

/** Everything that happened to one token of the account. The four lists are always there. */
export const getTxsHistory = async (
  account: AccountWallet,
  { tokenID, isShadeToken, version, onNewest }: TxsHistoryRequest,
): Promise<TxsHistory> => {
  if (version === PrivacyVersion.ver1) return oldCoinsHistory(account, tokenID)
  const readFirst = async () => {
    const unsettled = await updateStatusHistory(account)
    if (onNewest) return { unsettled, ...(await readNewest(account, tokenID)) }
    return { unsettled, Transactions: await readTransactions(account, tokenID), More: false }
  }
  const [first, bridge, portal] = await Promise.all([
    readFirst(),
    bridgeHistory(account, tokenID, isShadeToken),
    portalHistory(account, tokenID, isShadeToken),
  ])
  // What a shield brought and what an unshield took are listed with them.
  const listed = new Set([...bridge.txIds, ...portal.list.map(({ txId }) => txId)])
  const historyOf = async (transactions: NodeTransaction[]): Promise<TxsHistory> => {
    const txsTransactor = await sentRows(account, tokenID, sourcesOf(first.unsettled, transactions))
    const txsReceiver = await rowsOf(transactions, transaction =>
      isAnswerTo(listed, transaction) ? undefined : receivedRow(account, transaction, tokenID),
    )
    return {
      txsTransactor: txsTransactor.filter(({ txId }) => !listed.has(txId)),
      txsReceiver,
      txsShadeToken: bridge.rows,
      txsPortal: portal.list,
      ...((bridge.isStale || portal.isStale) && { isPartial: true }),
    }
  }
  const history = await historyOf(first.Transactions)
  if (!first.More) return history
  onNewest?.(history)
  return historyOf(await readTransactions(account, tokenID))
}

/** Coins of the old format came, and were converted: nothing else can happen to them. */
const oldCoinsHistory = async (account: AccountWallet, tokenID: string): Promise<TxsHistory> => {
  const sources = await settledTransactions(account, tokenID)
  return {
    txsTransactor: conversions(await sentRows(account, tokenID, sources)),
    txsReceiver: await rowsOf(sources[1], transaction =>
      receivedRow(account, transaction, tokenID, PrivacyVersion.ver1),
    ),
    txsShadeToken: [],
    txsPortal: [],
  }
}

const conversions = (rows: SentTx[]) => rows.filter(({ txType }) => txType === TX_TYPE.CONVERT)

/** Coins that the network made for a request. A payment may claim the same: it stays a payment. */
const isAnswerTo = (requests: Set<string>, { Sender, Metadata }: NodeTransaction) =>
  !Sender && requests.has(String(Metadata?.RequestedTxID))

/** Rows, newest first. Made in slices: there may be thousands. */
const rowsOf = async <Row>(
  transactions: NodeTransaction[],
  rowOf: (transaction: NodeTransaction) => Row | undefined,
): Promise<Row[]> => {
  const rows: Row[] = []
  await inSlices(transactions, transaction => {
    const row = rowOf(transaction)
    if (row) rows.push(row)
  })
  return rows.reverse()
}

/** What the account sent of a token, newest first, also what the network has never answered for. */
export const getTxsTransactor = async (
  account: AccountWallet,
  { tokenID, version }: t.TokenVersion,
): Promise<SentTx[]> => {
  const rows = await sentRows(account, tokenID, await settledTransactions(account, tokenID))
  return version === PrivacyVersion.ver1 ? conversions(rows) : rows
}

const sentRows = async (
  account: AccountWallet,
  tokenID: string,
  [unsettled, transactions]: Sources,
): Promise<SentTx[]> => {
  const open = unsettled.flatMap(({ transaction, failed }) => {
    const row = sentRow(account, transaction, tokenID)
    return row ? { ...row, ...statusOf(failed ? TX_STATUS.TXSTATUS_FAILED : TX_STATUS.PROCESSING) } : []
  })
  return [...open.reverse(), ...(await rowsOf(transactions, transaction => sentRow(account, transaction, tokenID)))]
}

/** The chain keeps the transactions, so there is no second store that could differ. */
export const getTxsTransactorFromStorage = getTxsTransactor

/** What the account sent of a token, in the form of the older lists. */
export const getPrivacyTokenTxHistoryByTokenID = async (
  account: AccountWallet,
  tokenID: string,
): Promise<StoredTx[]> => {
  const [unsettled, transactions] = await settledTransactions(account, tokenID)
  const open = unsettled.flatMap(({ transaction, failed }) => {
    const row = storedRow(account, transaction, tokenID)
    return row ? { ...row, status: failed ? FailedTx : PendingTx } : []
  })
  return [...open.reverse(), ...(await rowsOf(transactions, transaction => storedRow(account, transaction, tokenID)))]
}

/** What the chain never answered for, and what it lists. */
type Sources = [unsettled: Unsettled[], transactions: NodeTransaction[]]

const settledTransactions = async (account: AccountWallet, tokenID: string): Promise<Sources> =>
  sourcesOf(await updateStatusHistory(account), await readTransactions(account, tokenID))

const sourcesOf = (unsettled: Unsettled[], transactions: NodeTransaction[]): Sources => {
  const known = new Set(transactions.map(({ ID }) => ID))
  return [unsettled.filter(({ transaction }) => !known.has(transaction.ID)), transactions]
}

/** Asks the chain what became of the transactions without an answer, and gives those that it doesn't have. */
export const updateStatusHistory = async (account: AccountWallet): Promise<Unsettled[]> => {
  if (!(await hasUnsettled(account))) return []
  const { chain, time } = await followCoins(account)
  const list = await readUnsettled(account, chain)
  if (!list.some(({ failed }) => !failed)) return list

  const arrived: string[] = []
  const failed: string[] = []
  for (const { transaction, validUntil, failed: isKnown } of list) {
    if (isKnown) continue
    const { err } = await account.rpc.getTransactionByHash(transaction.ID)
    if (!err) arrived.push(transaction.ID)
    // The chain takes nothing after that time, and it was past before we asked.
    else if (validUntil < time) failed.push(transaction.ID)
  }
  if (arrived.length || failed.length) {
    await changeUnsettled(account, before =>
      before
        .filter(({ transaction }) => !arrived.includes(transaction.ID))
        .map(entry => (failed.includes(entry.transaction.ID) ? { ...entry, failed: true } : entry)),
    )
  }
  return readUnsettled(account, chain)
}

/** Where a transaction stands; nothing when neither the chain nor this phone knows it. */
export const getTxHistoryByTxID = async (
  account: AccountWallet,
  { txId }: { txId: string; tokenID: string; version?: number },
): Promise<{ status: number; statusStr: string } | undefined> => {
  const { isInBlock, err } = await account.rpc.getTransactionByHash(txId)
  if (!err) return statusOf(isInBlock ? TX_STATUS.TXSTATUS_SUCCESS : TX_STATUS.TXSTATUS_PENDING)
  const open = (await updateStatusHistory(account)).find(({ transaction }) => transaction.ID === txId)
  return open && statusOf(open.failed ? TX_STATUS.TXSTATUS_FAILED : TX_STATUS.PROCESSING)
}

/** Takes failed transactions out of the history. Whatever may still happen, or is on the chain, stays. */
export const removeTxHistoryByTxIDs = async (
  account: AccountWallet,
  { txIDs }: { txIDs: string[]; tokenIDs: string; version?: number },
): Promise<void> => {
  const failed = (await updateStatusHistory(account))
    .filter(entry => entry.failed)
    .map(({ transaction }) => transaction.ID)
  await dropUnsettled(
    account,
    failed.filter(id => txIDs.includes(id)),
  )
}

export const getKeyTxHistoryByTokenId = (account: AccountWallet, { tokenID, version }: t.TokenVersion): string =>
  `history-${account.network}-${account.texts.PublicKey}-${tokenID}-${version ?? PrivacyVersion.ver2}`
