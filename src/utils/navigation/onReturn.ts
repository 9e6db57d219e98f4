import { onAppStateChange } from '@/platform/appState'
import { isConnected } from '@/platform/connectivity'
import { inBackground } from '../async/inBackground'
import { delay } from '../async/wait'

/** So many seconds a phone that wakes up may take to connect. */
const PATIENCE = 10

/**
 * Runs `read` each time the user comes back to the app: at once, and if there is no connection yet, once more when there
 * is. iOS also tells of a return when something of the system's had covered the app; with `fromBackground` that is none.
 * Gives what ends it.
 */
export const onReturn = (read: () => void, fromBackground = false): (() => void) => {
  let wasAway = false
  let latest = 0

  const readOnceConnected = async (own: number) => {
    if (await isConnected()) return
    for (let seconds = 0; seconds < PATIENCE; seconds++) {
      await delay(1)
      const isThere = await isConnected()
      if (own !== latest) return
      if (isThere) return read()
    }
  }

  const stop = onAppStateChange(state => {
    if (state === 'background') wasAway = true
    if (state !== 'active' || (fromBackground && !wasAway)) return
    wasAway = false
    read()
    inBackground(readOnceConnected((latest += 1)))
  })
  return () => {
    stop()
    latest += 1
  }
}
