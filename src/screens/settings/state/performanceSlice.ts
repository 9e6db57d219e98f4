import type { UnknownAction } from 'redux'
import { currentScreenSelector } from '@/utils/navigation/navigationSlice'
import type { PayloadAction, RootState, Thunk } from '@/utils/store/state'

/** One line of the developer log. */
export interface LogEntry {
  title: string
  desc: unknown
  time: string
  timestamp: number
  restart: boolean
}

export interface PerformanceState {
  data: readonly LogEntry[]
  /** Whether the board is open. */
  toggle: boolean
  /** When the last entry was recorded, in ms. */
  time: number
}

declare module '@/utils/store/state' {
  interface RootState {
    performance: PerformanceState
  }
}

export const ACTION_LOG_EVENT = '[performance] Log event'
export const ACTION_TOGGLE = '[performance] Toggle board'
export const ACTION_CLEAR_HISTORY = '[performance] clear history'

export const actionToggle = () => ({ type: ACTION_TOGGLE })
export const actionClearPerformance = () => ({ type: ACTION_CLEAR_HISTORY })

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

const initialState: PerformanceState = { data: [], toggle: true, time: Date.now() }

export const performanceReducer = (state: PerformanceState = initialState, action: UnknownAction): PerformanceState => {
  switch (action.type) {
    case ACTION_LOG_EVENT: {
      const entry = (action as PayloadAction<LogEntry>).payload
      return { ...state, time: entry.timestamp, data: entry.restart ? state.data : [...state.data, entry] }
    }
    case ACTION_TOGGLE:
      return { ...state, toggle: !state.toggle }
    case ACTION_CLEAR_HISTORY:
      return { ...state, data: [] }
    default:
      return state
  }
}

/** The developer log; it lives in memory only. */
export const performanceSelector = (state: RootState) => state.performance
