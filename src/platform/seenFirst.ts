import { useLayoutEffect, useRef } from 'react'
import type { GestureResponderEvent } from 'react-native'
import { placeOf, type Place } from './pressPlace'

// The second of two quick taps meets what the first one brought: a new screen, a dialog, a price. So a button whose press
// can't be undone takes none in the place of the press before until it could be seen.

declare global {
  /** Tests press faster than people, and set it. */
  var pressesAtOnce: boolean | undefined
}

/** Whether something came less than so many milliseconds ago. The clock may have been set back. */
export const isJustShown = (at: number, time: number): boolean =>
  !globalThis.pressesAtOnce && Math.abs(Date.now() - at) < time

const SEEN_AFTER = 1000
/** How far the second tap may slip. */
const SLIP = 30
/** As near to a place as to any other. */
const ANYWHERE: Place = { x: NaN, y: NaN }

let last: Place | undefined
/** The button of the last press that counted. */
let lastButton: unknown
let uncoveredAt = 0

/** Keeps a press's place, and tells whether the one before was there. */
const isThereAgain = (place: Place | undefined): boolean => {
  const before = last
  last = place
  return !!place && !!before && !(Math.hypot(place.x - before.x, place.y - before.y) > SLIP)
}

/** To be called when what lay under a window or another screen shows again. */
export const uncovered = (): void => void (uncoveredAt = Date.now())

/** As `uncovered`, for a system's dialog, which doesn't tell where its button was. */
export const uncoveredBySystem = (): void => {
  last = ANYWHERE
  lastButton = undefined
  uncovered()
}

/**
 * What a button does with its press. `asks` is set where the button has to be seen first: `true`, or what it asks if that
 * changes while it stands there.
 */
export const useSeenFirst = (
  asks: boolean | string,
  press?: ((event: GestureResponderEvent) => void) | null,
): ((event: GestureResponderEvent) => void) | undefined => {
  const drawnAt = useRef(0)
  useLayoutEffect(() => {
    drawnAt.current = Date.now()
  }, [asks])

  if (!press) return undefined
  return event => {
    // Who tries again after a failure, whose progress window has just gone, means this very button.
    const isUncovered = isJustShown(uncoveredAt, SEEN_AFTER) && lastButton !== drawnAt
    const isUnseen = isJustShown(drawnAt.current, SEEN_AFTER) || isUncovered
    // The place first: each press keeps its own.
    if (isThereAgain(placeOf(event)) && asks !== false && isUnseen) return
    lastButton = drawnAt
    press(event)
  }
}
