/*
 * Plays the app's state in tests: `moveAppTo` changes it and tells the listeners, each of which
 * stays until the function it was given removes it.
 */
import type { AppStateName } from '../appState'

type AppState = typeof import('../appState')

const listeners = new Set<(state: AppStateName) => void>()
let current: AppStateName = 'active'

/** Sends the app to the background or brings it back. */
export const moveAppTo = (state: AppStateName): void => {
  // Set first, so that a listener asking `currentAppState` gets the new state.
  current = state
  listeners.forEach(listener => listener(state))
}

export const onAppStateChange: AppState['onAppStateChange'] = callback => {
  listeners.add(callback)
  return () => void listeners.delete(callback)
}

export const currentAppState: AppState['currentAppState'] = () => current
