import { useRef } from 'react'

/** A picker's rows still take taps while it slides away. Only the first choice counts. */
export const useFirstChoice = <Choice>(choose: (choice: Choice) => void): ((choice: Choice) => void) => {
  const hasChosen = useRef(false)
  return choice => {
    if (hasChosen.current) return
    hasChosen.current = true
    choose(choice)
  }
}
