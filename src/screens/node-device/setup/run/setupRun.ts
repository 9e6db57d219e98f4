import { NodeApi } from '@/screens/node/api/NodeApi'
import { filterForLog } from '@/screens/node/models/logFilter'
import { inBackground } from '@/utils/async/inBackground'
import { messageOf, retry } from '../../models/retry'

export interface LogEntry {
  name: string
  /** Not shown, but copied with the log. */
  detail?: string
  isSuccess: boolean
}

export interface RunState {
  steps: LogEntry[]
  /** A step is busy. */
  loading: boolean
  /** From the press until all that it started has ended. */
  running: boolean
  finished: boolean
  /** Only a new start from the QR code can help. */
  backToQRCode: boolean
}

export type StepName =
  | 'handleNext'
  | 'checkWifiInfo'
  | 'setupNode'
  | 'connectToWifiHotspot'
  | 'checkVersionCodeInZMQ'
  | 'updateValidatorKey'
  | 'setupWifiZMQ'
  | 'verifyCodeFirebase'
  | 'tryVerifyCode'
  | 'handleSetupAccount'

/** What the steps of a setup share: the log that a screen draws and the queue for retries. */
export const createSetupRun = () => {
  let state: RunState = { steps: [], loading: false, running: false, finished: false, backToQRCode: false }
  let listener: (() => void) | undefined
  const funcQueue: StepName[] = []

  const isMounted = () => !!listener
  const set = (change: Partial<RunState>) => {
    state = { ...state, ...change }
    listener?.()
  }
  const addStep = (name: string, detail: unknown, isSuccess: boolean) =>
    set({
      steps: [...state.steps, { name, detail: detail === undefined ? undefined : filterForLog(detail), isSuccess }],
    })
  /** A failure's message, fit for a log. */
  const reason = (failure: unknown) => filterForLog(messageOf(failure))

  return {
    getState: () => state,
    /** For the one screen that shows the run; retries end when that has left. */
    mount: (onChange: () => void) => {
      listener = onChange
      return () => {
        listener = undefined
      }
    },
    isMounted,
    set,
    reason,
    log: (name: string, detail?: unknown) => addStep(name, detail, true),
    logFailure: (name: string, detail?: unknown) => addStep(name, detail, false),
    trackLog: (action: string, message: string, rawData?: string) =>
      inBackground(NodeApi.trackLog({ action, message, rawData })),
    tryAtMost: <Value>(attempt: () => Promise<Value>, tries: number, pauseSeconds: number) =>
      retry(attempt, tries, pauseSeconds, isMounted),
    queue: (...names: StepName[]) => {
      funcQueue.push(...names)
    },
    /**
     * Runs the step that was started last again, the first time "handleNext"; never two at once.
     * Failures show in the log, which the steps write themselves.
     */
    resume: async (retryFuncByName: (name: StepName) => Promise<void>): Promise<void> => {
      if (state.running || state.finished) return
      set({ running: true })
      try {
        await retryFuncByName((funcQueue.length > 1 && funcQueue.pop()) || 'handleNext')
      } catch (failure) {
        console.debug('SetupWifi', reason(failure))
      } finally {
        set({ running: false, loading: false })
      }
    },
  }
}

export type SetupRun = ReturnType<typeof createSetupRun>
