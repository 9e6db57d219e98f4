/*
 * Keeps a stored queue of unshield records in two lists, one for burns and one for transfers,
 * under the two storage keys that `CONSTANT_KEYS` gives. Each action hands its `keySave` to a
 * shared helper, which touches the list only when that key is the action's own.
 * `unshieldReports.ts` adds a record around the sending of the coins and removes it once the
 * bridge has been told. The last selector gathers the ids from every stored list, whichever
 * network it belongs to.
 */
import { CONSTANT_KEYS } from '@/constants/keys'
import { persistSlice } from '@/services/persistSlice'
import { createSelector } from '@/utils/store/createSelector'
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'
import type { CentralizedUnshield, DecentralizedUnshield, UnshieldQueueItem } from '../models/unshield'

/** Unshields whose coins have left the account while the bridge may not know of them; each network has two lists. */
export interface UnShieldState {
  /**
   * What comes back from the disk may hold keys of another network, and a key asked for may be
   * absent, so each lookup can give `undefined`.
   */
  storage: Readonly<Record<string, { txs: readonly UnshieldQueueItem[] } | undefined>>
}

declare module '@/utils/store/state' {
  interface RootState {
    unShield: UnShieldState
  }
}

const { UNSHIELD_DATA_DECENTRALIZED: DECENTRALIZED, UNSHIELD_DATA_CENTRALIZED: CENTRALIZED } = CONSTANT_KEYS

/**
 * Both lists start out present though empty, because `changeList` ignores a key that has no array.
 */
const slice = createSlice<UnShieldState>({ storage: { [DECENTRALIZED]: { txs: [] }, [CENTRALIZED]: { txs: [] } } })

/** The id of the record's transaction. */
export const idOfUnshield = (tx: UnshieldQueueItem): string => ('burningTxId' in tx ? tx.burningTxId : tx.txId)

type Change = (txs: readonly UnshieldQueueItem[]) => UnshieldQueueItem[]

/**
 * Gives back the same state object when the key has no array, so such an action changes nothing.
 * Otherwise only the one list is replaced, and other networks' lists are carried over.
 */
const changeList = (state: UnShieldState, key: string, change: Change): UnShieldState => {
  const txs = state.storage[key]?.txs
  return Array.isArray(txs) ? { ...state, storage: { ...state.storage, [key]: { txs: change(txs) } } } : state
}

/**
 * Duplicates are not looked for: adding one id twice gives two entries. The empty `tx` of a call
 * without arguments adds nothing.
 */
const add = (state: UnShieldState, key: string, keySave: string, tx: UnshieldQueueItem | '') =>
  tx && keySave === key ? changeList(state, key, txs => [...txs, tx]) : state

/**
 * Drops every entry with the id: from a, b, a, removing a leaves b. An empty entry is kept, and
 * tested first because `in` throws on anything that isn't an object.
 */
const remove = (state: UnShieldState, key: string, keySave: string, id: string) =>
  id && keySave === key ? changeList(state, key, txs => txs.filter(tx => !tx || idOfUnshield(tx) !== id)) : state

export const actionAddStorageDataDecentralized = slice.action(
  '[unShield] Add storage data decentralized',
  (payload: { keySave: string; tx: DecentralizedUnshield | '' } = { keySave: '', tx: '' }) => payload,
  (state, { keySave, tx }) => add(state, DECENTRALIZED, keySave, tx),
)

export const actionRemoveStorageDataDecentralized = slice.action(
  '[unShield] Remove storage data decentralized',
  (payload: { keySave: string; burningTxId: string } = { keySave: '', burningTxId: '' }) => payload,
  (state, { keySave, burningTxId }) => remove(state, DECENTRALIZED, keySave, burningTxId),
)

export const actionAddStorageDataCentralized = slice.action(
  '[unShield] Add storage data centralized',
  (payload: { keySave: string; tx: CentralizedUnshield | '' } = { keySave: '', tx: '' }) => payload,
  (state, { keySave, tx }) => add(state, CENTRALIZED, keySave, tx),
)

export const actionRemoveStorageDataCentralized = slice.action(
  '[unShield] Remove storage data centralized',
  (payload: { keySave: string; txId: string } = { keySave: '', txId: '' }) => payload,
  (state, { keySave, txId }) => remove(state, CENTRALIZED, keySave, txId),
)

/**
 * Names the entry on the disk and is also what the sending code asks `isPersisted` about. Under
 * another name, records already stored would not be found.
 */
export const UNSHIELD_ENTRY = 'unShield'

export const unShieldReducer = persistSlice(UNSHIELD_ENTRY, ['storage'], slice.reducer)

export const unShieldSelector = (state: RootState) => state.unShield
export const unShieldStorageDataSelector = (state: RootState) => state.unShield.storage

/** Ids of the transactions that the bridge may not know of. It pays nothing out for them yet. */
export const unreportedUnshieldsSelector = createSelector([unShieldStorageDataSelector], storage => {
  const txs = Object.values(storage).flatMap(list => list?.txs ?? [])
  // An empty entry goes into the set as it is, since `idOfUnshield` would throw on it.
  return new Set(txs.map(tx => tx && idOfUnshield(tx)))
})
