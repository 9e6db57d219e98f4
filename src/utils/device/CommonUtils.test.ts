/*
 * Checks the shared helpers through the CommonUtils table, and the builder of action types beside
 * them. Pauses of 0 and limits of a few milliseconds keep the waiting tests quick on real timers.
 */
import { genNamspace } from '../store/genNamspace'
import { CommonUtils } from './CommonUtils'

const { createRandomString, excuteWithTimeout, hashCode, isEmailValid, makeCancelable, tryAtMost } = CommonUtils

test.each([
  ['ann.b@mail.example.co', true],
  ['"ann b"@mail.co', true],
  ['ann@[10.0.0.1]', true],
  ['ann..b@mail.co', false],
  ['ann@mail.c', false],
  ['ann@mail', false],
  [' ann@mail.co', false],
])('isEmailValid(%j) is %s', (text, valid) => expect(isEmailValid(text)).toBe(valid))

test('tries again after errors only', async () => {
  const failing = jest.fn(async () => Promise.reject(new Error('no')))
  await expect(tryAtMost(failing, 3, 0)).rejects.toBe('Tried 3 times and failed')
  expect(failing).toHaveBeenCalledTimes(3)

  // An error that is returned rather than thrown also counts as a failed try; the second call
  // shifts out true and ends the loop.
  const outcomes = [new Error('not yet'), true]
  expect(await tryAtMost(async () => outcomes.shift(), 6, 0)).toBe(true)
  expect(await tryAtMost(async () => Promise.reject('an answer'), 6, 0)).toBe('an answer')
  // With 0 tries the attempt is not called at all, and the message falls back to the given number.
  await expect(tryAtMost(failing, 0)).rejects.toBe('Tried 0 times and failed')
})

test('limits and cancels waiting', async () => {
  // It never settles, so only the time limit or the cancel can end the waits on it.
  const never = new Promise<void>(() => {})
  await expect(excuteWithTimeout(never, 0.01)).rejects.toMatchObject({ code: 'KNOWN_ERROR(-2)' })
  expect(await excuteWithTimeout(Promise.resolve(1))).toBe(1)
  const work = makeCancelable(never)
  work.cancel()
  await expect(work).rejects.toEqual({ canceled: true })
})

test('random names repeat no sign', () => {
  expect(new Set(createRandomString(10)).size).toBe(10)
  // Without repeats the length cannot pass the number of different signs, so asking for 100 gives
  // 62.
  expect(createRandomString(100)).toHaveLength(62)
  // With the character codes of a, b and c, 97 × 961 + 98 × 31 + 99 = 96354.
  expect(hashCode('abc')).toBe(96354)
})

test('action types', () => {
  expect(genNamspace('account')('set')).toBe('ACCOUNT/SET')
  expect(() => genNamspace('account')(undefined as unknown as string)).toThrow('type is required!')
})
