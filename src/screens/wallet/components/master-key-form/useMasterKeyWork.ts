import { useCallback, useEffect, useRef, useState } from 'react'
import { ExHandler } from '@/errors/ExHandler'
import { sleep } from '@/utils/async/wait'

/** Between the press and the work, in ms: making a wallet keeps the thread busy, and the button is to change first. */
const PAUSE = 1000

export const messageOf = (error: unknown): string => new ExHandler(error).getMessageError()

/** Runs the making or importing of a master key, one at a time, and keeps the text of what went wrong. */
export const useMasterKeyWork = () => {
  const [error, setError] = useState('')
  const [isWorking, setIsWorking] = useState(false)
  const isTaken = useRef(false)
  const isShown = useRef(false)

  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
    }
  }, [])

  /** `land` leaves the screen after the work succeeded, unless the user has left it before. */
  const run = async (work: () => Promise<void>, land: () => void) => {
    if (isTaken.current) return
    isTaken.current = true
    setIsWorking(true)
    try {
      await sleep(PAUSE)
      if (!isShown.current) return // the user went back
      await work()
      if (isShown.current) land()
    } catch (failure) {
      setError(messageOf(failure))
    } finally {
      isTaken.current = false
      setIsWorking(false)
    }
  }

  return { error, setError, clearError: useCallback(() => setError(''), []), isWorking, run }
}
