import { nextTick } from '@noble/hashes/utils.js'

/** Longest work without a pause, in milliseconds: the screen keeps drawing. */
const SLICE = 12

/** Does slow work on each item, with pauses in between. */
export const inSlices = async <T>(items: Iterable<T>, work: (item: T) => void) => {
  let start = Date.now()
  for (const item of items) {
    work(item)
    if (Date.now() - start < SLICE) continue
    await nextTick()
    start = Date.now()
  }
}

let lastPause = 0

/**
 * For slow work that comes in separate calls, such as one account after another: awaited promises alone let nothing be
 * drawn. Whatever was checked before it must be checked again.
 */
export const pauseIfDue = async () => {
  if (Math.abs(Date.now() - lastPause) < SLICE) return
  await nextTick()
  lastPause = Date.now()
}
