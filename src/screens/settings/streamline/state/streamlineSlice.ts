/*
 * Holds the state of UTXO checks and consolidations, and the reducers that change it. A check runs
 * from actionFetchingUTXO(true) through its entries or its failure to actionFetchingUTXO(false). A
 * consolidation runs from actionFetching through actionFetched, if it succeeds, to
 * actionFetchedAllTxs. Of the whole state, storage is the part named for persistence; it keeps the
 * transaction ids for each address.
 */
import type { CoinRecord } from 'chain-sdk'
import { CONSTANT_KEYS } from '@/constants/keys'
import { persistSlice } from '@/services/persistSlice'
import { createSlice } from '@/utils/store/createSlice'

/** The spendable UTXOs of one coin of one account. */
export interface UTXOEntry {
  tokenID: string
  /**
   * Kept with the entry so that the selectors can tell whether it belongs to the current account.
   * It has to equal what addressOf returns for that account.
   */
  address: string
  unspentCoins: readonly Partial<CoinRecord>[]
}

/** Transaction ids of the consolidations, by the address that sent them. */
export type SentConsolidations = Readonly<Record<string, readonly string[] | undefined>>

export interface StreamlineState {
  /**
   * Rises by one for each recorded call, however many transactions that call sent.
   */
  consolidated: number
  /**
   * useStreamLine doesn't read this field; its times are computed from the count of the last check
   * in streamlineDataSelector.
   */
  times: number
  /** A consolidation runs. */
  isFetching: boolean
  isFetched: boolean
  /** A consolidation was recorded, and the screen shows its outcome. */
  isPending: boolean
  UTXOS: readonly UTXOEntry[]
  isFetchingUTXOS: boolean
  /** Address whose check failed, until the next check starts. */
  failedFor?: string
  /** One entry for each network. */
  storage: Readonly<Record<string, { data?: SentConsolidations } | undefined>>
}

declare module '@/utils/store/state' {
  interface RootState {
    streamline: StreamlineState
  }
}

export const ACTION_FETCHING = '[streamline] Fetching data'
export const ACTION_FETCHED = '[streamline] Fetched data'
export const ACTION_INIT_PROCCESS = '[streamline] Action init proccess'
export const ACTION_FETCHED_ALL_TXS = '[streamline] Action fetched all txs'
export const ACTION_TOGGLE_PENDING = '[streamline] Action toggle pending'
export const ACTION_REMOVE_LOCAL_UTXOS = '[streamline] Action remove local UTXOs'
export const ACTION_FETCHING_UTXO = '[streamline] Action fetching uxto'
export const ACTION_FETCHED_UTXO = '[streamline] Action fetched uxto'
export const ACTION_FETCH_UTXO_FAILED = '[streamline] Action fetch utxo failed'
export const ACTION_CLEAR_STREAM_LINE = '[streamline] Action clear streamline'

const { UTXOS_DATA } = CONSTANT_KEYS
/**
 * One shared object, so that sentIn returns the same reference each time nothing is stored.
 */
const NONE_SENT: SentConsolidations = {}

/**
 * Serves both as the initial state and as the reset. isFetchingUTXOS, failedFor and storage are
 * left out, so a reset neither hides a running check nor loses the recorded transaction ids.
 */
const cleared = { consolidated: 0, times: 1, isFetching: false, isFetched: false, isPending: false, UTXOS: [] }

const slice = createSlice<StreamlineState>({
  ...cleared,
  isFetchingUTXOS: false,
  storage: { [UTXOS_DATA]: { data: NONE_SENT } },
})

export const sentIn = ({ storage }: StreamlineState): SentConsolidations => storage[UTXOS_DATA]?.data ?? NONE_SENT

/**
 * Replaces the list of one address and keeps those of the others. A caller that wants to add ids
 * must pass the old ones along, as actionFetched does.
 */
const storageWith = (state: StreamlineState, address: string, txIds: readonly string[]) => ({
  ...state.storage,
  [UTXOS_DATA]: { data: { ...sentIn(state), [address]: txIds } },
})

/**
 * isFetching doubles as the lock against a second consolidation: actionFetchStreamline returns at
 * once while it is set.
 */
export const actionFetching = slice.action(ACTION_FETCHING, state => ({ ...state, isFetching: true }))

export const actionFetched = slice.action(
  ACTION_FETCHED,
  (state, { address, utxos }: { address: string; utxos: string[]; tokenID: string }) => ({
    ...state,
    storage: storageWith(state, address, [...(sentIn(state)[address] ?? []), ...utxos]),
    consolidated: state.consolidated + 1,
    isPending: true,
  }),
)

export const actionInitProccess = slice.action(ACTION_INIT_PROCCESS, (state, { times }: { times: number }) => ({
  ...state,
  consolidated: 0,
  times,
}))

/**
 * Dispatched after success and failure alike, so isFetched says that an attempt ended, not that it
 * worked. isPending tells of success.
 */
export const actionFetchedAllTxs = slice.action(ACTION_FETCHED_ALL_TXS, state => ({
  ...state,
  isFetching: false,
  isFetched: true,
}))

export const actionTogglePending = slice.action(ACTION_TOGGLE_PENDING, (state, isPending: boolean) => ({
  ...state,
  isPending,
}))

/**
 * Leaves an empty list under the address instead of removing the key.
 */
export const actionRemoveLocalUTXOs = slice.action(
  ACTION_REMOVE_LOCAL_UTXOS,
  (state, { address }: { address: string }) => ({ ...state, storage: storageWith(state, address, []) }),
)

/**
 * The start of a check forgets the last failure, but its end must not: actionConditionConsolidate
 * reports a failure first and then dispatches false, which would wipe it out at once.
 */
export const actionFetchingUTXO = slice.action(ACTION_FETCHING_UTXO, (state, isFetchingUTXOS: boolean) => ({
  ...state,
  isFetchingUTXOS,
  failedFor: isFetchingUTXOS ? undefined : state.failedFor,
}))

export const actionFetchUTXOFailed = slice.action(ACTION_FETCH_UTXO_FAILED, (state, failedFor: string | undefined) => ({
  ...state,
  failedFor,
}))

/**
 * Replaces the entries as a whole. The caller has to make sure beforehand that they belong to the
 * current account.
 */
export const actionFetchedUTXO = slice.action(ACTION_FETCHED_UTXO, (state, UTXOS: readonly UTXOEntry[]) => ({
  ...state,
  UTXOS,
}))

export const actionClearStreamLine = slice.action(ACTION_CLEAR_STREAM_LINE, state => ({
  ...state,
  ...cleared,
}))

export const streamlineReducer = persistSlice('streamline', ['storage'], slice.reducer)
