import { useState } from 'react'
import { ExHandler } from '@/errors/ExHandler'
import { matchesPasscode } from '../state/pin/passcodeHash'

export const PASSCODE_LENGTH = 6

interface Outcomes {
  /** The code is the stored one. */
  onRight: (code: string) => void
  /** There was no passcode, and the user has entered this one twice. */
  onNew: (code: string) => void
  onWrong: () => void
}

/** The digits that are being entered: a try at the stored passcode, or a new one and then the same once more. */
export const usePasscodeEntry = (stored: string, { onRight, onNew, onWrong }: Outcomes) => {
  const [entry, setEntry] = useState('')
  const [first, setFirst] = useState<string>()

  const check = async (code: string) => {
    try {
      if (await matchesPasscode(code, stored)) onRight(code)
      else onWrong()
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
    setEntry(current => (current === code ? '' : current))
  }

  const complete = (code: string) => {
    if (stored) return void check(code)
    setEntry('')
    if (first === undefined) setFirst(code)
    else if (first === code) onNew(code)
    else onWrong()
  }

  return {
    entry,
    isConfirming: first !== undefined,
    addDigit: (digit: string) => {
      // While a full entry is being checked, a further digit begins the next one.
      const next = entry.length < PASSCODE_LENGTH ? entry + digit : digit
      setEntry(next)
      if (next.length === PASSCODE_LENGTH) complete(next)
    },
    removeDigit: () => setEntry(entry.slice(0, -1)),
    restart: () => {
      setEntry('')
      setFirst(undefined)
    },
  }
}
