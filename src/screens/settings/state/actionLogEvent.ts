import { currentScreenSelector } from '@/utils/navigation/navigationSlice'
import type { Thunk } from '@/utils/store/state'
import { ACTION_LOG_EVENT, type LogEntry } from './performanceSlice'

/**
 * Adds a line to the developer log: where the app is, what the caller says, and the time since the line
 * before. With `restart` it only starts the clock anew. Never fails. No secret may be logged.
 */
export const actionLogEvent =
  ({ desc, restart }: { desc?: unknown; restart?: boolean }): Thunk =>
  (dispatch, getState) => {
    try {
      const state = getState()
      const timestamp = Date.now()
      const since = restart ? timestamp : state.performance.time
      const payload: LogEntry = {
        title: `Screen: ${currentScreenSelector(state)}`,
        desc,
        time: `Time: ${((timestamp - since) / 1000).toFixed(2)}s`,
        timestamp,
        restart: Boolean(restart),
      }
      dispatch({ type: ACTION_LOG_EVENT, payload })
    } catch {
      // The log must not disturb what it watches.
    }
  }
