import { ExHandler } from '@/errors/ExHandler'

/** How a request to the Provide service has ended. */
export interface Outcome {
  /** Absent after a success. */
  message?: string
  /** Money has moved, or may have: nothing may invite another try. */
  isFinal: boolean
}

export const SUCCESS: Outcome = { isFinal: true }

export const failure = (error: unknown, isFinal: boolean, fallback?: string): Outcome => ({
  message: new ExHandler(error).getMessage((error as Error | undefined)?.message || fallback),
  isFinal,
})
