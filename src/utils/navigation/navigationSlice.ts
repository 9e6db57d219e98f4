/*
 * Keeps two screen names in the store, each replaced by an action of its own. Setting the current
 * screen doesn't move the old one to `prevScreen`, so whoever dispatches has to set both. Readers
 * go through the selectors, which put "Splash" in place of a missing name.
 */
import type { UnknownAction } from 'redux'
import { createSelector } from '@/utils/store/createSelector'
import type { PayloadAction, RootState } from '../store/state'

type Screen = string | null

export interface NavigationState {
  currentScreen: Screen
  prevScreen: Screen
}

/**
 * Adds this slice to the shared state type; the selectors work only if the reducer is mounted
 * under this same key.
 */
declare module '@/utils/store/state' {
  interface RootState {
    navigation: NavigationState
  }
}

const ACTION_SET_CURRENT_SCREEN = '[navigation] Set current screen'
const ACTION_SET_PREV_SCREEN = '[navigation] Set prev screen'

export const actionSetCurrentScreen = (payload: Screen) => ({ type: ACTION_SET_CURRENT_SCREEN, payload })
export const actionSetPrevScreen = (payload: Screen) => ({ type: ACTION_SET_PREV_SCREEN, payload })

const initialState: NavigationState = { currentScreen: '', prevScreen: '' }

/** Names of the screen on top and of the one before it. */
export const navigationReducer = (state = initialState, action: UnknownAction): NavigationState => {
  const { payload } = action as PayloadAction<Screen>
  if (action.type === ACTION_SET_CURRENT_SCREEN) return { ...state, currentScreen: payload }
  if (action.type === ACTION_SET_PREV_SCREEN) return { ...state, prevScreen: payload }
  return state
}

export const navigationSelector = (state: RootState) => state.navigation
/**
 * `||` catches the initial empty string as well as null.
 */
export const currentScreenSelector = createSelector(
  [navigationSelector],
  ({ currentScreen }) => currentScreen || 'Splash',
)
export const prevScreenSelector = createSelector([navigationSelector], ({ prevScreen }) => prevScreen || 'Splash')
