/*
 * Holds the keychain list, the accounts of the keychains and the loading flags, and starts the
 * writes that keep the stored list in step. An action is looked up by type in a table of small
 * reducers; those that change the list, apart from the plain load, start a write and return the
 * new state without waiting for it. Dispatching such an action thus has an effect outside the
 * state.
 */
import type { UnknownAction } from 'redux'
import type { StoredMasterKey } from '@/services/LocalStore'
import { inBackground } from '@/utils/async/inBackground'
import type { PayloadAction } from '@/utils/store/state'
import { uniqueBy } from '@/utils/store/uniqueBy'
import type { MasterKeyAccount, MasterKeyModel } from '../../models/MasterKeyModel'
import { ACCOUNT_TYPES } from '../account/accountTypes'
import { removeKeyData } from './keyRemoval'
import { MASTER_KEY_TYPES } from './masterKeyTypes'
import { storeList, type ListProblem } from './storedList'

/** What the first look at the stored keychain list found. */
export interface InitialMasterKeys {
  loading: boolean
  masterKeyList: readonly StoredMasterKey[]
  /** Why there is no list to go by. It never means that the user has no keychain. */
  problem?: ListProblem
}

export interface MasterKeyState {
  list: readonly MasterKeyModel[]
  /** Accounts of all keychains; the masterless ones come last. */
  accounts: readonly MasterKeyAccount[]
  switching: boolean
  initial: InitialMasterKeys
  /** The accounts of all keychains are being loaded. */
  loadingAll: boolean
}

/**
 * Adds this slice to the shared RootState type, so that selectors elsewhere can read
 * `state.masterKey` with its type.
 */
declare module '@/utils/store/state' {
  interface RootState {
    masterKey: MasterKeyState
  }
}

const initialState: MasterKeyState = {
  list: [],
  accounts: [],
  switching: false,
  initial: { loading: true, masterKeyList: [] },
  loadingAll: false,
}

/** The slice keeps the stored list in step itself; after a failed write the next one stores everything. */
const stored = (state: MasterKeyState, list: readonly MasterKeyModel[]): MasterKeyState => {
  inBackground(storeList(list))
  return { ...state, list }
}

type Reduce<Payload = never> = (state: MasterKeyState, payload: Payload) => MasterKeyState

const add: Reduce<MasterKeyModel> = (state, key) => stored(state, uniqueBy([...state.list, key], 'name'))

/**
 * The list is written first, and the promise of that write is handed to removeKeyData, so the
 * removal of the key's own data can depend on whether the shorter list was stored.
 */
const remove: Reduce<string> = (state, name) => {
  const list = state.list.filter(key => key.name !== name)
  const written = storeList(list)
  inBackground(written, ...state.list.filter(key => key.name === name).map(key => removeKeyData(key, written)))
  return { ...state, list }
}

/**
 * Changes the flags on the key objects themselves, which the former state shares. The copied array
 * gives the list a new reference, without which selectors on the list would see no change.
 */
const switchTo: Reduce<string> = (state, name) => {
  for (const key of state.list) key.isActive = key.name === name
  return stored(state, [...state.list])
}

/**
 * The payload type `never` lets reducers with different payloads share one table; the call below
 * needs its cast for the same reason.
 */
const reducers: Record<string, Reduce> = {
  [MASTER_KEY_TYPES.LOAD_ALL]: (state, list: MasterKeyModel[]) => ({ ...state, list }),
  [MASTER_KEY_TYPES.INIT]: stored,
  [MASTER_KEY_TYPES.CREATE]: add,
  [MASTER_KEY_TYPES.IMPORT]: add,
  [MASTER_KEY_TYPES.SWITCH]: switchTo,
  [MASTER_KEY_TYPES.UPDATE]: (state, changed: MasterKeyModel) =>
    stored(
      state,
      state.list.map(key => (key.name === changed.name ? changed : key)),
    ),
  [MASTER_KEY_TYPES.REMOVE]: remove,
  [MASTER_KEY_TYPES.LOAD_ALL_ACCOUNTS]: (state, accounts: MasterKeyAccount[]) => ({
    ...state,
    accounts: [...accounts],
  }),
  [MASTER_KEY_TYPES.SWITCHING]: (state, switching: boolean) => ({ ...state, switching }),
  [MASTER_KEY_TYPES.LOADING_INITIAL]: (state, initial: Partial<InitialMasterKeys>) => ({
    ...state,
    initial: { ...state.initial, ...initial },
  }),
  [MASTER_KEY_TYPES.LOADING_ALL_ACCOUNTS]: (state, loadingAll: boolean) => ({ ...state, loadingAll }),
}

export const masterKeyReducer = (state = initialState, action: UnknownAction): MasterKeyState => {
  // This action belongs to the accounts and carries the private key in `data`, not `payload`, so
  // it is handled before the table.
  if (action.type === ACCOUNT_TYPES.REMOVE_BY_PRIVATE_KEY) {
    return { ...state, accounts: state.accounts.filter(({ PrivateKey }) => PrivateKey !== action.data) }
  }
  // An own-property check keeps a type such as "toString" from finding something inherited.
  // Unknown actions get the same state object back.
  if (!Object.hasOwn(reducers, action.type)) return state
  return reducers[action.type]!(state, (action as PayloadAction).payload as never)
}
