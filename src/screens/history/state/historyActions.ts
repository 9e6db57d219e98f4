import {
  countCoinMoves,
  inSlices,
  PrivacyVersion,
  TX_TYPE,
  Validator,
  type ReceivedTx,
  type SentTx,
  type TxsHistory,
} from 'chain-sdk'
import { getDefaultAccountWalletSelector } from '@/screens/coins/state/coinLists'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import type { RootState, Thunk } from '@/utils/store/state'
import {
  mappingTxPortalSelector,
  mappingTxReceiverSelector,
  mappingTxShadeTokenSelector,
  mappingTxTransactorSelector,
} from './historySelectors'
import {
  actionFetched,
  actionFetchedTx,
  actionFetchFail,
  actionFetching,
  actionFetchingTx,
  actionFree,
  historyDetailSelector,
  historySelector,
} from './historySlice'
import type { HistoryViewItem } from './historyTypes'
import { keyOfEntry } from './viewItems'

/** Names the account and the coin whose history is to be on screen. */
export const historyOwnerSelector = (state: RootState): string =>
  `${defaultAccountSelector(state).PaymentAddress} ${selectedPrivacy(state).tokenId}`

const accountWalletOf = (state: RootState) => {
  const accountWallet = getDefaultAccountWalletSelector(state)
  if (accountWallet.name === undefined) throw new Error('Account is not exist to load history')
  return accountWallet
}

/** Makes the entries ahead, with pauses. Left to the selectors, thousands of them would stop the list that scrolls. */
const prepareEntries = async (state: RootState, lists: Partial<TxsHistory>) => {
  await inSlices(lists.txsTransactor ?? [], mappingTxTransactorSelector(state))
  await inSlices(lists.txsReceiver ?? [], mappingTxReceiverSelector(state))
  await inSlices(lists.txsShadeToken ?? [], mappingTxShadeTokenSelector(state))
  await inSlices(lists.txsPortal ?? [], mappingTxPortalSelector(state))
}

/** The load that started last. The lists in the slice are of its subject. */
let newest: { subject: string; moves: number } | undefined

/** No coins can have moved since the last load began. */
export const isHistoryCurrent = (): boolean => newest?.moves === countCoinMoves()

interface Fetch {
  tokenID?: string
  version?: number
  /** Nobody asked for it, so no sign of it shows over a history that was loaded. */
  isQuiet?: boolean
  /** The history has just changed: a load that still runs may lack that. */
  isChanged?: boolean
}

/**
 * Loads the opened coin's history, one load at a time. One that began before coins may have moved is overtaken, since it
 * may lack that; so is a load of anything else, and its lists go at once.
 */
export const actionFetch =
  ({ tokenID, version = PrivacyVersion.ver2, isQuiet = false, isChanged }: Fetch = {}): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const state = getState()
    const coin = selectedPrivacy(state)
    const owner = historyOwnerSelector(state)
    // Without its record any coin may be a shielded one, and then the chain alone knows only half of its history.
    const isShadeToken = coin.isShadeToken || coin.isUnread
    const request = { tokenID: tokenID ?? coin.tokenId!, isShadeToken, version }
    const load = { subject: `${owner} ${request.tokenID} ${version}`, moves: countCoinMoves() }
    if (newest && newest.subject !== load.subject) dispatch(actionFree())
    const { isFetching, txsTransactor, txsReceiver, ...before } = historySelector(getState())
    dispatch(actionFetching(isQuiet && (before.isQuiet || !isFetching)))
    if (isFetching && isHistoryCurrent() && !isChanged) return

    newest = load
    // Freeing the slice ends `isFetching`.
    const isAwaited = () => newest === load && historySelector(getState()).isFetching
    const isWanted = () => isAwaited() && historyOwnerSelector(getState()) === owner
    // The newest entries of a long history are shown while the rest is read.
    const showNewest = (lists: TxsHistory) => {
      if (!isWanted()) return
      dispatch(actionFetched(lists))
      dispatch(actionFetching())
    }
    try {
      new Validator('tokenID', request.tokenID).required().string()
      const onNewest = txsTransactor.length || txsReceiver.length ? undefined : showNewest
      const lists = await accountWalletOf(state).getTxsHistory({ ...request, onNewest })
      if (isWanted()) await prepareEntries(getState(), lists)
      if (isWanted()) dispatch(actionFetched(lists))
    } finally {
      if (isAwaited()) dispatch(actionFetchFail())
    }
  }

/** The entry as it stands now; nothing when nobody knows better. */
const refreshed = async (state: RootState, tx: HistoryViewItem): Promise<HistoryViewItem | undefined> => {
  const tokenID = selectedPrivacy(state).tokenId!
  const accountWallet = accountWalletOf(state)
  switch (tx.txType) {
    case TX_TYPE.RECEIVE:
      return mappingTxReceiverSelector(state)(tx as ReceivedTx)
    case TX_TYPE.SHIELD:
    case TX_TYPE.UNSHIELD: {
      const record = await accountWallet.handleGetShadeTokenHistoryById({ history: { ...tx, id: tx.id! } })
      return record && mappingTxShadeTokenSelector(state)(record)
    }
    case TX_TYPE.SHIELDPORTAL: {
      const record = await accountWallet.updateStatusShieldPortalTx(tx, tokenID)
      return record && mappingTxPortalSelector(state)(record)
    }
    case TX_TYPE.UNSHIELDPORTAL: {
      const record = await accountWallet.updateStatusUnShieldPortalTx(tx)
      return record && mappingTxPortalSelector(state)(record)
    }
    default: {
      const now = await accountWallet.getTxHistoryByTxID({ txId: tx.txId!, tokenID, version: PrivacyVersion.ver2 })
      if (!now) return undefined
      const status = { status: now.status || tx.status, statusStr: now.statusStr || tx.statusStr }
      return mappingTxTransactorSelector(state)({ ...(tx as SentTx), ...status })
    }
  }
}

/** Refreshes the entry of the detail screen. An answer for one that is no longer shown is not stored. */
export const actionFetchTx = (): Thunk<Promise<HistoryViewItem | null>> => async (dispatch, getState) => {
  const state = getState()
  const { fetching, tx } = historyDetailSelector(state)
  if (fetching) return tx
  let entry = tx
  try {
    new Validator('tx', tx).required().object()
    dispatch(actionFetchingTx())
    entry = (await refreshed(state, tx!)) ?? tx
    return entry
  } finally {
    const shown = historyDetailSelector(getState()).tx
    const isSameOwner = historyOwnerSelector(getState()) === historyOwnerSelector(state)
    const isStillShown = isSameOwner && shown && tx && keyOfEntry(shown) === keyOfEntry(tx)
    dispatch(actionFetchedTx(isStillShown ? entry : shown))
  }
}

/** Asks the bridge to take up the shown shield again, expired or refused for its amount. True when it does. */
export const actionRetryShield = (): Thunk<Promise<boolean>> => async (_dispatch, getState) => {
  const { tx } = historyDetailSelector(getState())
  new Validator('tx', tx).required().object()
  return accountWalletOf(getState()).handleRetryExpiredShield({ history: { ...tx, id: tx!.id! } })
}
