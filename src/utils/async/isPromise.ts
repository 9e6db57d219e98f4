/**
 * Recognises promises by a callable then; null and undefined give false.
 */
export const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | undefined)?.then === 'function'
