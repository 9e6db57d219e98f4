/*
 * Holds the lines of the developer log, whether its board is open, and the clock from which the
 * next line is timed. Entries arrive complete with their timestamp, so the reducer itself reads no
 * time.
 */
import type { UnknownAction } from 'redux'
import type { PayloadAction, RootState } from '@/utils/store/state'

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
 * The clock starts when the module loads, so the first line is timed from there unless a restart
 * came before.
 */
const initialState: PerformanceState = { data: [], toggle: true, time: Date.now() }

export const performanceReducer = (state: PerformanceState = initialState, action: UnknownAction): PerformanceState => {
  switch (action.type) {
    case ACTION_LOG_EVENT: {
      const entry = (action as PayloadAction<LogEntry>).payload
      // A restart moves the clock but adds no line. After one at 1000 ms, an entry at 3500 ms is
      // 2.5 s later.
      return { ...state, time: entry.timestamp, data: entry.restart ? state.data : [...state.data, entry] }
    }
    case ACTION_TOGGLE:
      return { ...state, toggle: !state.toggle }
    case ACTION_CLEAR_HISTORY:
      // The clock is kept: the next line still counts from the last entry.
      return { ...state, data: [] }
    default:
      return state
  }
}

/** The developer log; it lives in memory only. */
export const performanceSelector = (state: RootState) => state.performance
