import type { Thunk } from '@/utils/store/state'
import { actionReset } from './shieldSlice'

// The slice holds one deposit address and doesn't say whose. An answer that arrived after its screen was left would
// stand under the next coin's name, and the user would send that coin to it.

let opening: object = {}

/** Gives the slice, emptied, to an address screen that opens. What it returns is to be called when that closes. */
export const openShield = (): Thunk<() => void> => dispatch => {
  const startAnew = () => {
    dispatch(actionReset())
    return (opening = {})
  }
  const own = startAnew()
  return () => {
    // Else the next screen is there already, and the slice is its own.
    if (opening === own) startAnew()
  }
}

/** Gives a function that tells whether the address screen of now is still the one that is open. */
export const watchOpening = (): (() => boolean) => {
  const watched = opening
  return () => opening === watched
}
