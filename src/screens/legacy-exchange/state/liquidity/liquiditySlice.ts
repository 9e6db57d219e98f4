/*
 * Keeps the state of the liquidity form and defines the actions that change it. Simple fields are
 * replaced whole through `setting`, which registers a handler and gives back the matching action
 * creator. The records of the activities change through `write`, which merges into one of them and
 * leaves the others alone. Handlers are registered while the module loads.
 */
import type { SDXPairs } from 'chain-sdk'
import { INPUT_FIELDS } from '@/constants/legacyLiquidity'
import { createSlice } from '@/utils/store/createSlice'
import { initialLiquidityState, noHistories } from './liquidityState'
import type { FieldName, FieldUpdate, LiquidityState, TabName } from './liquidityTypes'

/**
 * Adds the key to the type only. The reducer has to be mounted under `liquidity` for the selectors
 * to find it.
 */
declare module '@/utils/store/state' {
  interface RootState {
    liquidity: LiquidityState
  }
}

export const ACTION_NAMES = {
  CHANGE_TAB: '[liquidity] CHANGE_TAB',
  CHANGE_LOADING: '[liquidity] CHANGE_LOADING',
  UPDATE_SDX_STATE: '[liquidity] UPDATE_SDX_STATE',
  UPDATE_OUTPUT: '[liquidity] UPDATE_OUTPUT',
  UPDATE_INPUT_FIELD: '[liquidity] UPDATE_INPUT_FIELD',
  CHANGE_FILTERING: '[liquidity] CHANGE_FILTERING',
  CHANGE_HISTORY_TAB: '[liquidity] CHANGE_HISTORY_TAB',
  CLEAR_HISTORY: '[liquidity] CLEAR_HISTORY hahahah',
} as const

/**
 * These values double as the keys of the activities' records in the state, so the list can both
 * check a name and walk through the records.
 */
const FIELD_NAMES: readonly FieldName[] = Object.values(INPUT_FIELDS)

const slice = createSlice(initialLiquidityState)

/** An action that carries one field's new value under `key`. */
const setting = <Field extends keyof LiquidityState>(type: string, field: Field, key: string = field) => {
  // The creator below puts the value under the same `key` that this handler reads; if the two
  // differed, the field would become undefined.
  slice.onType(type, (state, action): LiquidityState => ({ ...state, [field]: action[key] }))
  return (value: LiquidityState[Field]) => ({ type, [key]: value })
}

const setTab = setting(ACTION_NAMES.CHANGE_TAB, 'tabName')
/**
 * The action carries `tabName`, like the form's own tab change, but the value lands in
 * `historyTabName`.
 */
const setHistoryTab = setting(ACTION_NAMES.CHANGE_HISTORY_TAB, 'historyTabName', 'tabName')
const setLoading = setting(ACTION_NAMES.CHANGE_LOADING, 'isLoading')
const setFiltering = setting(ACTION_NAMES.CHANGE_FILTERING, 'isFiltering')
const setSDXState = setting(ACTION_NAMES.UPDATE_SDX_STATE, 'sdxState')

export const actionChangeTab = ({ tabName }: { tabName: TabName }) => setTab(tabName)
export const actionChangeHistoryTab = ({ tabName }: { tabName: TabName }) => setHistoryTab(tabName)
/**
 * Called without an argument it turns loading on; turning it off takes an explicit false.
 */
export const actionChangeLoading = ({ isLoading = true }: { isLoading?: boolean } = {}) => setLoading(isLoading)
export const actionChangeFiltering = ({ isFiltering }: { isFiltering: boolean }) => setFiltering(isFiltering)
export const actionUpdateSDXState = ({ pairs, tokens, feePairs, userPairs }: SDXPairs) =>
  setSDXState({ pairs, tokens, feePairs, userPairs })

/**
 * A key that is present with the value undefined overwrites the old value, while an absent key
 * keeps it. An unknown name gives back the same state object.
 */
const write = (state: LiquidityState, name: FieldName, changes: Partial<FieldUpdate>): LiquidityState =>
  FIELD_NAMES.includes(name) ? { ...state, [name]: { ...state[name], ...changes } } : state

export const actionUpdateFieldValue = slice.action(ACTION_NAMES.UPDATE_INPUT_FIELD, (state, payload: FieldUpdate) =>
  write(state, payload.name, payload),
)

// All three keys are written even if the action lacks one, so an update without a pair clears the
// earlier pair. The field update above leaves alone what its payload omits.
slice.action(ACTION_NAMES.UPDATE_OUTPUT, (state, { name, outputList, pair, outputToken }: FieldUpdate) =>
  write(state, name, { outputList, pair, outputToken }),
)

/** Without `clearTab` the histories of all three activities go. */
export const actionClearHistories = ({ clearTab }: { clearTab?: FieldName } = {}) => ({
  type: ACTION_NAMES.CLEAR_HISTORY,
  clearTab,
})

// Each pass writes into the result of the one before, so clearing several records still gives one
// new state.
slice.onType(ACTION_NAMES.CLEAR_HISTORY, (state, { clearTab }) =>
  FIELD_NAMES.filter(name => !clearTab || name === clearTab).reduce(
    (cleared, name) => write(cleared, name, noHistories),
    state,
  ),
)

export const legacyLiquidityReducer = slice.reducer
