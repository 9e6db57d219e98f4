import type { Browser } from 'playwright-core'
import type { createRequests } from './requests'

export type System = 'android' | 'ios'

/** A phone without its script: what it keeps when the app ends, and where faults are told. */
export interface Device {
  system: System
  /** For the pages of web views, and for pictures. */
  browser: () => Promise<Browser>
  requests: ReturnType<typeof createRequests>
  /** The rows of the wallet's table, by their key. */
  entries: Map<string, Row>
  secrets: Map<string, string>
  clipboard: string
  fail: (fault: string) => void
  /** Ends the app and starts it anew. */
  restart: () => void
}

export type Row = (string | number)[]

export const FRAME = { width: 390, height: 844 }

const BARS = { android: { top: 40, bottom: 48 }, ios: { top: 59, bottom: 34 } }

/** What the system's bars cover of something that reaches from one height to another. */
export const insetsOf = (system: System, from = 0, to = FRAME.height) => ({
  top: Math.max(0, BARS[system].top - from),
  bottom: Math.max(0, BARS[system].bottom - FRAME.height + to),
  left: 0,
  right: 0,
})
