import { reloadAppAsync } from 'expo'

/** Starts the app's script anew; everything in memory is gone. */
export const restartApp = (): void => {
  reloadAppAsync('The app asked for it').catch(() => undefined)
}
