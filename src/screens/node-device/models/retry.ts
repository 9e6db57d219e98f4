import { delay } from '@/utils/async/wait'

/** The text of a failure; devices and the channel also reject with plain texts. */
export const messageOf = (failure: unknown): string => {
  const text = typeof failure === 'string' ? failure : (failure as { message?: unknown } | null | undefined)?.message
  return typeof text === 'string' ? text : ''
}

/**
 * Tries until it works, pausing after every failed try, and gives up early once it is no longer wanted.
 * Unlike the shared `tryAtMost` it takes every rejection for a failure, a plain text too.
 */
export const retry = async <Value>(
  attempt: () => Promise<Value>,
  tries: number,
  pauseSeconds: number,
  isWanted: () => boolean = () => true,
): Promise<Value> => {
  let left = tries
  for (; left > 0 && isWanted(); left--) {
    try {
      return await attempt()
    } catch {
      await delay(pauseSeconds)
    }
  }
  throw new Error(`Tried ${left} times and failed`)
}
