/*
 * Drives `onReturn` with fake timers and a fake connection, counting the reads for each return to
 * the app.
 */
import { moveAppTo } from '@/platform/testing/appState'
import { fakeNetwork } from '@/platform/testing/connectivity'
import { onReturn } from './onReturn'

jest.useFakeTimers()
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000)

test('who comes back before the connection does reads again once that is there', async () => {
  const read = jest.fn()
  const stop = onReturn(read)
  /** Comes back, finds a connection after so many seconds, and tells how often was read. */
  const back = async (connectedAfter: number, meanwhile = () => {}) => {
    read.mockClear()
    fakeNetwork.connected = !connectedAfter
    moveAppTo('active')
    await pass(connectedAfter)
    meanwhile()
    fakeNetwork.connected = true
    // Outlasts the ten seconds of patience, so no waiting loop runs on into the next case.
    await pass(20)
    return read.mock.calls.length
  }
  expect(await back(0)).toBe(1)
  expect(await back(3)).toBe(2)
  expect(await back(11)).toBe(1)
  // One read for each return, then one from the newer wait; the older wait gives up.
  expect(await back(3, () => moveAppTo('active'))).toBe(3)
  expect(await back(3, stop)).toBe(1)
})
