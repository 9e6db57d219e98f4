import { AppState, type AppStateStatus } from 'react-native'

/** "active", "background" or, on iOS while the system covers the app, "inactive". */
export type AppStateName = AppStateStatus

/** Calls back on every change; gives a function that ends it. */
export const onAppStateChange = (callback: (state: AppStateName) => void): (() => void) => {
  const subscription = AppState.addEventListener('change', callback)
  return () => subscription.remove()
}

export const currentAppState = (): AppStateName => AppState.currentState
