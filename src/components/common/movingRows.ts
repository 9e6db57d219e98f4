import type { GestureResponderEvent } from 'react-native'

// Some buttons take their row out of its list, or elsewhere in it. The next row moves up under the finger, and the second
// of two quick taps meets that one.

const DOUBLE_TAP = 500
/** How far up or down the second tap may slip: half a row. */
const SLIP = 30

let movedRow: unknown
let movedAt = 0
let movedPlace = NaN

const placeOf = (press?: GestureResponderEvent) => press?.nativeEvent.pageY ?? NaN

/**
 * Whether a press on a row can't have been meant for it. `row` is any value that is this row's alone; with `press`,
 * who hurries from row to row is let through.
 */
export const isStrayTap = (row: unknown, press?: GestureResponderEvent): boolean => {
  const isElsewhere = Math.abs(placeOf(press) - movedPlace) > SLIP
  const isStray = row !== movedRow && !isElsewhere && Math.abs(Date.now() - movedAt) < DOUBLE_TAP
  if (isStray) movedAt = Date.now()
  return isStray
}

/** Does what a button of that kind is pressed for, unless the press was meant for another row. */
export const moveRow = (row: unknown, work: () => unknown, press?: GestureResponderEvent): void => {
  if (isStrayTap(row, press)) return
  movedRow = row
  movedAt = Date.now()
  movedPlace = placeOf(press)
  work()
}
