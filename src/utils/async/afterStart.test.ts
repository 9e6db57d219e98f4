/*
 * Checks, on fake timers, that held work starts after a release or the longest hold, even behind a
 * piece that throws.
 */
import { afterStart, holdForStart } from './afterStart'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

test.each([
  ['is over', (release: () => void) => release()],
  ['never ends', () => jest.advanceTimersByTime(3000)],
])('work waits, and runs once when the start %s', (_, end) => {
  jest.spyOn(console, 'debug').mockImplementation()
  const work = jest.fn(async () => {})
  const release = holdForStart()
  afterStart(() => {
    throw new Error('Broken')
  }, work)
  expect(work).not.toHaveBeenCalled()
  end(release)
  // Released pieces each start from a zero-delay timer, so the clock has to move first.
  jest.advanceTimersByTime(10)
  expect(work).toHaveBeenCalledTimes(1)

  // A second release finds nothing waiting; only the direct call raises the count to 2.
  release()
  afterStart(work)
  expect(work).toHaveBeenCalledTimes(2)
})
