/*
 * Keeps the on/off switches for testers in the store. The actions carry no value: the reducer
 * looks up their type in `flags`, finds the storage key there and turns that entry over.
 * `persistSlice` wraps the reducer and is told to keep `storage`, and readers get the whole table
 * from `devSelector`.
 */
import type { UnknownAction } from 'redux'
import { CONSTANT_KEYS } from '@/constants/keys'
import { persistSlice } from '@/services/persistSlice'
import type { RootState } from '@/utils/store/state'

export interface DevState {
  /** Switches for people who test the wallet, under their entries of `CONSTANT_KEYS`. A missing one is off. */
  storage: Readonly<Record<string, boolean | undefined>>
}

/**
 * Adds the type only. The reducer has to be mounted as `dev`, or `devSelector` fails.
 */
declare module '@/utils/store/state' {
  interface RootState {
    dev: DevState
  }
}

/**
 * A new switch needs its type, a creator and an entry in `flags`; without the entry its action
 * changes nothing.
 */
export const ACTION_TOGGLE_TEST_MODE_CENTRALIZED = '[dev] Toggle mode test mode centralized'
export const ACTION_TOGGLE_TEST_MODE_DECENTRALIZED = '[dev] Toggle mode test mode decentralized'
export const ACTION_TOGGLE_UTXOS = '[dev] Toggle utxos'
export const ACTION_DEV_TEST_TOGGLE_HISTORY_DETAIL = '[dev] Toggle history detail'
export const ACTION_DEV_TEST_TOGGLE_TRADE = '[dev] Toggle trade'
export const ACTION_TOGGLE_LOG_APP = '[dev] Toggle log app'

export const actionToggleTestModeCentralized = () => ({ type: ACTION_TOGGLE_TEST_MODE_CENTRALIZED })
export const actionToggleTestModeDecentralized = () => ({ type: ACTION_TOGGLE_TEST_MODE_DECENTRALIZED })
export const actionToggleUTXOs = () => ({ type: ACTION_TOGGLE_UTXOS })
export const actionToggleHistoryDetail = () => ({ type: ACTION_DEV_TEST_TOGGLE_HISTORY_DETAIL })
export const actionToggleTradeDebug = () => ({ type: ACTION_DEV_TEST_TOGGLE_TRADE })
export const actionToggleLogApp = () => ({ type: ACTION_TOGGLE_LOG_APP })

/** The main network's table of keys has no entry for it. */
export const DEV_TEST_TOGGLE_TRADE = CONSTANT_KEYS.DEV_TEST_TOGGLE_TRADE ?? '$DEV_TEST_TOGGLE_TRADE'

/**
 * From action type to storage key. An undefined key would make its action do nothing, so the trade
 * switch uses the constant with the fallback.
 */
const flags = new Map<string, string>([
  [ACTION_TOGGLE_TEST_MODE_CENTRALIZED, CONSTANT_KEYS.DEV_TEST_MODE_CENTRALIZED],
  [ACTION_TOGGLE_TEST_MODE_DECENTRALIZED, CONSTANT_KEYS.DEV_TEST_MODE_DECENTRALIZED],
  [ACTION_TOGGLE_UTXOS, CONSTANT_KEYS.DEV_TEST_TOGGLE_UTXOS],
  [ACTION_DEV_TEST_TOGGLE_HISTORY_DETAIL, CONSTANT_KEYS.DEV_TEST_TOGGLE_HISTORY_DETAIL],
  [ACTION_DEV_TEST_TOGGLE_TRADE, DEV_TEST_TOGGLE_TRADE],
  [ACTION_TOGGLE_LOG_APP, CONSTANT_KEYS.DEV_TEST_TOGGLE_LOG_APP],
])

const reducer = (state: DevState = { storage: {} }, action: UnknownAction): DevState => {
  const flag = flags.get(action.type)
  // A missing entry becomes true, and the next action makes it false rather than removing it. Both
  // levels are copied, so that subscribers see a change; for a foreign action the same object
  // comes back.
  return flag ? { ...state, storage: { ...state.storage, [flag]: !state.storage[flag] } } : state
}

export const devReducer = persistSlice('dev', ['storage'], reducer)

/** Read a flag as `devSelector(state)[CONSTANT_KEYS.DEV_TEST_…]`; most count in developer mode only. */
export const devSelector = (state: RootState) => state.dev.storage
