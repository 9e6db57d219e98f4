import { ACCOUNT_CONSTANT, isMaybeSent, RefusedError } from 'chain-sdk'
import { CONSTANT_KEYS } from '@/constants/keys'
import { QIV_ID } from '@/constants/tokenIds'
import { getDefaultAccountWalletSelector } from '@/screens/coins/state/coinLists'
import { signPublicKeyEncodeSelector } from '@/screens/wallet/state/account/accountSelectors'
import { flushPersisted, isPersisted } from '@/services/persistSlice'
import type { Dispatch, RootState, Thunk } from '@/utils/store/state'
import { updateShadeTokenFee, withdraw } from '../api/unshieldApi'
import type { UnshieldQueueItem } from '../models/unshield'
import {
  actionAddStorageDataCentralized,
  actionAddStorageDataDecentralized,
  actionRemoveStorageDataCentralized,
  actionRemoveStorageDataDecentralized,
  idOfUnshield,
  UNSHIELD_ENTRY,
  unShieldStorageDataSelector,
} from './unShieldSlice'

// The bridge pays out only what it was told of. So a record is on the disk before the coins leave, and goes
// only once the bridge has accepted it or the transaction has failed for certain.

const { UNSHIELD_DATA_DECENTRALIZED: DECENTRALIZED, UNSHIELD_DATA_CENTRALIZED: CENTRALIZED } = CONSTANT_KEYS

/** The coins have left and their record waits in the queue: show the message as it is, and invite no other try. */
export class UnreportedUnshieldError extends Error {
  constructor(cause: unknown) {
    super(
      'Your coins have been sent, but the bridge could not be told yet. Pull down your coin list to report it again.',
      { cause },
    )
  }
}

/** Nothing has left: show the message as it is. */
export class UnstoredUnshieldError extends Error {
  constructor() {
    super('Nothing was sent: the unshield could not be saved on this device. Free up some space and restart the app.')
  }
}

/** The transactions that a form or a refresh is reporting now. */
const inFlight = new Set<string>()

const queued = (state: RootState): UnshieldQueueItem[] =>
  [DECENTRALIZED, CENTRALIZED].flatMap(key => unShieldStorageDataSelector(state)[key]?.txs ?? [])

const enqueue = (dispatch: Dispatch, tx: UnshieldQueueItem): Promise<void> => {
  if ('burningTxId' in tx) dispatch(actionAddStorageDataDecentralized({ keySave: DECENTRALIZED, tx }))
  else dispatch(actionAddStorageDataCentralized({ keySave: CENTRALIZED, tx }))
  return flushPersisted(dispatch)
}

const dequeue = (dispatch: Dispatch, tx: UnshieldQueueItem): Promise<void> => {
  if ('burningTxId' in tx)
    dispatch(actionRemoveStorageDataDecentralized({ keySave: DECENTRALIZED, burningTxId: tx.burningTxId }))
  else dispatch(actionRemoveStorageDataCentralized({ keySave: CENTRALIZED, txId: tx.txId }))
  return flushPersisted(dispatch)
}

const report = async (dispatch: Dispatch, tx: UnshieldQueueItem, signPublicKeyEncode?: string): Promise<void> => {
  if ('burningTxId' in tx) await withdraw({ ...tx, signPublicKeyEncode })
  else await updateShadeTokenFee({ ...tx, signPublicKeyEncode })
  await dequeue(dispatch, tx)
}

type OnTx = (tx: { txId: string }) => Promise<void>

/** For the chain library: the first is called before the transaction leaves, the second once it has or may have. */
export interface UnshieldHandlers {
  txHandler: OnTx
  txHashHandler: OnTx
}

export interface ReportedUnshield<Result> {
  /** Burns or transfers the coins, handing both handlers to the chain library. */
  send: (handlers: UnshieldHandlers) => Promise<Result>
  /** The record for that transaction: with `burningTxId` for a burn, with `txId` for a transfer. */
  recordOf: (txId: string) => UnshieldQueueItem
  /** Runs once the record is stored, before the bridge is told. */
  beforeReport?: () => Promise<unknown> | undefined
}

/**
 * A form's unshield from the chain to the bridge: queues, sends, reports, and gives the result of `send`. It rejects
 * with "may have been sent" (the record stays queued), with an `UnreportedUnshieldError` for any other failure once the
 * coins have left, else with what `send` failed with.
 */
export const actionSendAndReportUnshield =
  <Result extends { txId?: string }>(unshield: ReportedUnshield<Result>): Thunk<Promise<Result>> =>
  async (dispatch, getState) => {
    const signPublicKeyEncode = signPublicKeyEncodeSelector(getState())
    let record: UnshieldQueueItem | undefined
    let hasLeft = false
    const keep = async ({ txId }: { txId?: string } = {}) => {
      if (record || !txId) return
      record = unshield.recordOf(txId)
      inFlight.add(txId)
      await enqueue(dispatch, record)
      if (!hasLeft && !isPersisted(UNSHIELD_ENTRY)) throw new UnstoredUnshieldError()
    }
    const keepAsSent: typeof keep = tx => {
      hasLeft = true
      return keep(tx)
    }

    try {
      // The app may be killed while the node has the transaction and its answer is still on the way.
      const result = await unshield.send({ txHandler: keep, txHashHandler: keepAsSent })
      await keepAsSent(result)
      if (!record)
        throw new Error(
          'burningTxId' in unshield.recordOf('')
            ? 'Burned token, but doesnt have txID, please check it'
            : "Sent tx, but doesn't have txID, please check it",
        )
      await unshield.beforeReport?.()
      await report(dispatch, record, signPublicKeyEncode)
      return { ...result, txId: idOfUnshield(record) }
    } catch (error) {
      if (!record || isMaybeSent(error)) throw error
      if (hasLeft && !(error instanceof RefusedError)) throw new UnreportedUnshieldError(error)
      // Never handed over, or turned down: no coins have left.
      await dequeue(dispatch, record)
      throw error
    } finally {
      if (record) inFlight.delete(idOfUnshield(record))
    }
  }

/**
 * The account's history calls the transaction failed: the chain doesn't have it, and by the chain's own clock can't
 * take it any more. Of another account's transaction it knows nothing.
 */
const hasFailedForGood = async (state: RootState, txId: string): Promise<boolean> => {
  const account = getDefaultAccountWalletSelector(state)
  if (!('getTxHistoryByTxID' in account)) return false
  // Every transaction pays its fee in QIV.
  const found = await account.getTxHistoryByTxID({ txId, tokenID: QIV_ID })
  return found?.status === ACCOUNT_CONSTANT.TX_STATUS.TXSTATUS_FAILED
}

/**
 * Gives every queued unshield one more try, and never rejects. Any failure keeps its record, a refusal too: the key
 * that was sent may be another account's. Only the chain can say that there is nothing to report.
 */
export const actionRetryUnshieldReports = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const signPublicKeyEncode = signPublicKeyEncodeSelector(getState())
  const retry = async (tx: UnshieldQueueItem) => {
    const id = tx && idOfUnshield(tx)
    if (!id || inFlight.has(id)) return
    inFlight.add(id)
    try {
      await report(dispatch, tx, signPublicKeyEncode)
    } catch {
      if (await hasFailedForGood(getState(), id)) await dequeue(dispatch, tx)
    } finally {
      inFlight.delete(id)
    }
  }
  await Promise.allSettled(queued(getState()).map(retry))
}
