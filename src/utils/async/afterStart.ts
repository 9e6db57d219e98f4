import { inBackground } from './inBackground'

type Work = () => Promise<unknown>

/** However the start goes, nothing waits longer than this. */
const LONGEST_HOLD = 3000

const holds = new Set<object>()
const waiting: Work[] = []

// Inside a promise, so that a piece that throws at once doesn't keep the next from running.
const begin = (works: Work[]) => inBackground(...works.map(async work => work()))

/** Background work that the tab bar doesn't need. While the wallet opens it waits; at any other time it begins at once. */
export const afterStart = (...works: Work[]): void => {
  if (holds.size) waiting.push(...works)
  else begin(works)
}

/** Keeps the work of `afterStart` waiting until the function that this gives is called. */
export const holdForStart = (): (() => void) => {
  const release = () => {
    clearTimeout(timer)
    holds.delete(release)
    // Each in a turn of its own: all at once they would keep the first tap waiting.
    if (!holds.size) for (const work of waiting.splice(0)) setTimeout(() => begin([work]))
  }
  const timer = setTimeout(release, LONGEST_HOLD)
  holds.add(release)
  return release
}
