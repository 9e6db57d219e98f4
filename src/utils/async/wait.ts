import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'

export const sleep = (milliseconds = 2000): Promise<void> => new Promise(resolve => setTimeout(resolve, milliseconds))

export const delay = (seconds: number): Promise<void> => sleep(seconds * 1000)

/** Gives the value after a while. */
export const timeout = <Value>(value: Value, seconds = 1): Promise<Value> => delay(seconds).then(() => value)

/** Looks again and again without blocking the thread; there is no limit. */
export const until = async (condition: () => boolean): Promise<void> => {
  while (!condition()) await sleep(0)
}

/** `cancel` rejects with {canceled: true}; the work itself goes on. */
export const makeCancelable = <Value>(work: Promise<Value>): Promise<Value> & { cancel: () => void } => {
  let cancel = () => {}
  const result = new Promise<Value>((resolve, reject) => {
    cancel = () => reject({ canceled: true })
    work.then(resolve, reject)
  })
  return Object.assign(result, { cancel })
}

/** Settles as the work does, or rejects after the limit; the work itself goes on. */
export const excuteWithTimeout = <Value>(work: Promise<Value>, seconds = 1): Promise<Value> =>
  new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new CustomError(ErrorCode.timeout_promise)), seconds * 1000)
    work.then(resolve, reject).finally(() => clearTimeout(timer))
  })

/**
 * Tries until the outcome is something else than an error object. A rejection with any other value, such as
 * a text, is an answer and ends the tries as well.
 */
export const tryAtMost = async <Value>(
  attempt: () => Promise<Value>,
  tries = 6,
  pauseSeconds = 1,
): Promise<Exclude<Value, Error>> => {
  let made = 0
  while (typeof attempt === 'function' && made < tries) {
    const outcome = await Promise.resolve()
      .then(attempt)
      .catch((reason: unknown) => reason)
    if (!(outcome instanceof Error)) return outcome as Exclude<Value, Error>
    made++
    await delay(pauseSeconds)
  }
  throw `Tried ${made || tries} times and failed`
}
