import { useLayoutEffect, useRef } from 'react'
import type { GestureResponderEvent } from 'react-native'
import { placeOf } from '@/platform/pressPlace'
import { isJustShown } from '@/platform/seenFirst'

// Some buttons take their row out of its list, or elsewhere in it. The next row moves up under the finger, and the second
// of two quick taps meets that one. Other rows move by themselves, when something was read: a tap on one meets another.

/** How long, in ms, a tap may still have been meant for the row that stood there before. */
const DOUBLE_TAP = 500
/** How far up or down the second tap may slip: half a row. */
const SLIP = 30

let movedRow: unknown
let movedAt = 0
let movedHeight = NaN

/** When rows came to the place of another by themselves. */
const cameAt = new Map<unknown, number>()

const heightOf = (press?: GestureResponderEvent) => placeOf(press)?.y ?? NaN

/**
 * Whether a press on a row can't have been meant for it. `row` is any value that is this row's alone; with `press`,
 * who hurries from row to row is let through.
 */
export const isStrayTap = (row: unknown, press?: GestureResponderEvent): boolean => {
  const isElsewhere = Math.abs(heightOf(press) - movedHeight) > SLIP
  const isSecondTap = row !== movedRow && !isElsewhere && Math.abs(Date.now() - movedAt) < DOUBLE_TAP
  return isSecondTap || isJustShown(cameAt.get(row) ?? 0, DOUBLE_TAP)
}

/** Does what a button of that kind is pressed for, unless the press was meant for another row. */
export const moveRow = (row: unknown, work: () => unknown, press?: GestureResponderEvent): void => {
  if (isStrayTap(row, press)) return
  movedRow = row
  movedAt = Date.now()
  movedHeight = heightOf(press)
  work()
}

/**
 * For a list that something read later can lengthen or sort anew, or shorten where its rows `leaveToo`. The presses on
 * its rows ask `isStrayTap`.
 */
export const useMovingRows = (rows: readonly string[], leaveToo = false): void => {
  const shown = useRef(rows)
  useLayoutEffect(() => {
    const listed = new Set(rows)
    // Elsewhere rows leave by a press, which `moveRow` guards.
    const before = leaveToo ? shown.current : shown.current.filter(row => listed.has(row))
    shown.current = rows
    if (before.length) rows.forEach((row, place) => row !== before[place] && cameAt.set(row, Date.now()))
  })
}
