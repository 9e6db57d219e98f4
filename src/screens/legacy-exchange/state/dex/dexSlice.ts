/*
 * Keeps the list of exchange records along with the storage name it was loaded under, and saves
 * the list when a reducer adds, replaces or removes a record. Loading sets list and name together
 * without writing. The later changes pass through `stored`, which hands the new list to the
 * injected writer if there is a name, so a load has to come before changes can last.
 */
import { createSlice } from '@/utils/store/createSlice'
import { genNamspace } from '@/utils/store/genNamspace'
import type { DexHistory } from '../../models/DexHistory'

export interface DexState {
  histories: readonly DexHistory[]
  /** Storage name of the master key whose list this is. Without one nothing is written. */
  walletName?: string
  pairs?: unknown
}

declare module '@/utils/store/state' {
  interface RootState {
    dex: DexState
  }
}

const typeOf = genNamspace('DEX')

export const dexTypes = {
  GET_HISTORIES: typeOf('GET_HISTORIES'),
  GET_HISTORY_STATUS: typeOf('GET_HISTORY_STATUS'),
  ADD_HISTORY: typeOf('ADD_HISTORY'),
  UPDATE_HISTORY: typeOf('UPDATE_HISTORY'),
  DELETE_HISTORY: typeOf('DELETE_HISTORY'),
  UPDATE_PAIRS: typeOf('UPDATE_PAIRS'),
}

type Write = (histories: readonly DexHistory[], walletName: string) => void
let write: Write | undefined

/** A slice imports no service. The module that reads the stored list, and so gives it a name, brings the writer. */
export const setHistoryWriter = (writer: Write) => {
  write = writer
}

const stored = (state: DexState, histories: readonly DexHistory[]): DexState => {
  if (state.walletName) write?.(histories, state.walletName)
  return { ...state, histories }
}

/**
 * Matches by `txId` and keeps the order. A record that isn't in the list is not added.
 */
const replace = (state: DexState, history: DexHistory) =>
  stored(
    state,
    state.histories.map(old => (old.txId === history.txId ? history : old)),
  )

const slice = createSlice<DexState>({ histories: [] })

/**
 * The storage name travels beside the payload, in `extra`, so the handler below reads the whole
 * action.
 */
export const getHistoriesSuccess = (payload: readonly DexHistory[], extra?: string) => ({
  type: dexTypes.GET_HISTORIES,
  payload,
  extra,
})

// Sets `walletName` even when `extra` is undefined, so a failed load also ends writing under the
// earlier name.
slice.onType(dexTypes.GET_HISTORIES, (state, action) => {
  const { payload, extra } = action as ReturnType<typeof getHistoriesSuccess>
  return { ...state, histories: payload, walletName: extra }
})

export const getHistoryStatusSuccess = slice.action(dexTypes.GET_HISTORY_STATUS, replace)
export const updateHistorySuccess = slice.action(dexTypes.UPDATE_HISTORY, replace)

export const addHistorySuccess = slice.action(dexTypes.ADD_HISTORY, (state, history: DexHistory) =>
  stored(state, [...state.histories, history]),
)

export const deleteHistorySuccess = slice.action(dexTypes.DELETE_HISTORY, (state, history: DexHistory) =>
  stored(
    state,
    state.histories.filter(({ txId }) => txId !== history.txId),
  ),
)

/**
 * Doesn't go through `stored`, so the pairs are not saved.
 */
export const updatePairsSuccess = slice.action(dexTypes.UPDATE_PAIRS, (state, pairs: unknown) => ({ ...state, pairs }))

export const legacyDexReducer = slice.reducer
