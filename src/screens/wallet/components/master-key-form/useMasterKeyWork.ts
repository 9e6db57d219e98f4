import { useCallback, useRef, useState } from 'react'
import { ExHandler } from '@/errors/ExHandler'
import { sleep } from '@/utils/async/wait'
import { useIsMounted } from '@/utils/navigation/useIsMounted'
import { isInputFault } from './masterKeyChecks'

/** Between the press and the work, in ms: making a wallet keeps the thread busy, and the button is to change first. */
const PAUSE = 1000

const NO_PROBLEM = { error: '', isInputWrong: false }

export const messageOf = (error: unknown): string => new ExHandler(error).getMessageError()

/** Runs the making or importing of a master key, one at a time, and keeps the text of what went wrong. */
export const useMasterKeyWork = () => {
  const [{ error, isInputWrong }, setProblem] = useState(NO_PROBLEM)
  const [isWorking, setIsWorking] = useState(false)
  const isTaken = useRef(false)
  const isShown = useIsMounted()

  const fail = (failure: unknown) => setProblem({ error: messageOf(failure), isInputWrong: isInputFault(failure) })
  const clearError = useCallback(() => setProblem(NO_PROBLEM), [])

  /** `land` leaves the screen after the work succeeded, unless the user has left it before. */
  const run = async (work: () => Promise<void>, land: () => void) => {
    if (isTaken.current) return
    isTaken.current = true
    setIsWorking(true)
    clearError()
    try {
      await sleep(PAUSE)
      if (!isShown()) return // the user went back
      await work()
      if (isShown()) land()
    } catch (failure) {
      fail(failure)
    } finally {
      isTaken.current = false
      setIsWorking(false)
    }
  }

  return { error, isInputWrong, fail, clearError, isWorking, run }
}
