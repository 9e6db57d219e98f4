/*
 * Keeps the progress of the start wizard and two maps of switches in the store, as `getStarted`.
 * The creators make plain actions. The reducer answers them with new objects and leaves the old
 * state untouched. `persistSlice` wraps that reducer with the names of the fields to keep across
 * restarts. Screens read the result through the selectors at the end, two of which deal with
 * switches by key.
 */
import type { UnknownAction } from 'redux'
import { CONSTANT_KEYS } from '@/constants/keys'
import { persistSlice } from '@/services/persistSlice'
import { createSelector } from '@/utils/store/createSelector'
import type { PayloadAction, RootState } from '@/utils/store/state'

/** Switches under their entries of `CONSTANT_KEYS`, so that each network has its own. */
type Flags = Readonly<Record<string, boolean | undefined>>

export interface GetStartedState {
  /** `isFetching`: the splash animation is still to be shown, or is being shown. */
  showWizard: { isFetching: boolean; isFetched: boolean }
  followDefaultShadeTokens: Flags
  isFollowedDefaultShadeTokens: boolean
  detectNetworkName: Flags
}

declare module '@/utils/store/state' {
  interface RootState {
    getStarted: GetStartedState
  }
}

const ACTION_WIZARD_FETCHING = '[getStarted] Wizard fetching'
const ACTION_WIZARD_FETCHED = '[getStarted] Wizard fetched'
const ACTION_TOGGLE_WIZARD = '[getStarted] Toggle wizard'
const ACTION_TOGGLE_FOLLOW = '[getStarted] Toggle follow default shadeTokens'
const ACTION_TOGGLE_NETWORK_NAME = '[getStarted] Detect network name'

export const actionShowWizardFetching = () => ({ type: ACTION_WIZARD_FETCHING })
export const actionShowWizardFetched = () => ({ type: ACTION_WIZARD_FETCHED })
export const actionToggleShowWizard = (payload: { isFetched: boolean }) => ({ type: ACTION_TOGGLE_WIZARD, payload })
export const actionToggleFollowDefaultShadeTokens = (payload: { keySave: string }) => ({
  type: ACTION_TOGGLE_FOLLOW,
  payload,
})
export const actionToggleDetectNetworkName = (payload: { keySave: string }) => ({
  type: ACTION_TOGGLE_NETWORK_NAME,
  payload,
})

/**
 * The splash counts as pending from the outset, so a first run shows it before any action has been
 * dispatched.
 */
const initialState: GetStartedState = {
  showWizard: { isFetching: true, isFetched: false },
  followDefaultShadeTokens: { [CONSTANT_KEYS.IS_FOLLOW_DEFAULT_SHADETOKENS]: false },
  isFollowedDefaultShadeTokens: false,
  detectNetworkName: { [CONSTANT_KEYS.DETECT_NETWORK_NAME]: false },
}

/**
 * Copies the map and sets one key to true, so switches under other keys stay as they were: `{ a:
 * false }` with `keySave` "b" becomes `{ a: false, b: true }`. Doing it twice changes nothing
 * more.
 */
const turnOn = (flags: Flags, action: UnknownAction): Flags => ({
  ...flags,
  [(action as PayloadAction<{ keySave: string }>).payload.keySave]: true,
})

const reducer = (state: GetStartedState = initialState, action: UnknownAction): GetStartedState => {
  switch (action.type) {
    case ACTION_WIZARD_FETCHING:
      // `isFetched` keeps its value here, so a wizard that was finished before still counts as
      // finished while it runs again.
      return { ...state, showWizard: { ...state.showWizard, isFetching: true } }
    case ACTION_WIZARD_FETCHED:
      return { ...state, showWizard: { isFetching: false, isFetched: true } }
    case ACTION_TOGGLE_WIZARD: {
      const { isFetched } = (action as PayloadAction<{ isFetched: boolean }>).payload
      // The two flags are set as opposites: `{ isFetched: false }` gives `isFetching: true`, which
      // asks for the splash again, and `{ isFetched: true }` ends it.
      return { ...state, showWizard: { isFetched, isFetching: !isFetched } }
    }
    case ACTION_TOGGLE_FOLLOW:
      return { ...state, followDefaultShadeTokens: turnOn(state.followDefaultShadeTokens, action) }
    case ACTION_TOGGLE_NETWORK_NAME:
      return { ...state, detectNetworkName: turnOn(state.detectNetworkName, action) }
    default:
      return state
  }
}

/**
 * The list holds field names of the state. A new field that should survive a restart has to be
 * added here too.
 */
export const getStartedReducer = persistSlice(
  'getStarted',
  ['showWizard', 'followDefaultShadeTokens', 'isFollowedDefaultShadeTokens', 'detectNetworkName'],
  reducer,
)

export const getStartedSelector = (state: RootState) => state.getStarted
export const wizardSelector = (state: RootState) => state.getStarted.showWizard
/**
 * Gives a function instead of a value, because the key is known only to the caller. A key that was
 * never switched on reads as false, not undefined.
 */
export const isFollowDefaultShadeTokensSelector = createSelector(
  [(state: RootState) => state.getStarted.followDefaultShadeTokens],
  flags => (keySave: string) => flags[keySave] ?? false,
)
export const isFollowedDefaultShadeTokensSelector = (state: RootState) =>
  Boolean(state.getStarted.isFollowedDefaultShadeTokens)
/** Read it as `detectNetworkNameSelector(state)[CONSTANT_KEYS.DETECT_NETWORK_NAME]`. */
export const detectNetworkNameSelector = (state: RootState) => state.getStarted.detectNetworkName
