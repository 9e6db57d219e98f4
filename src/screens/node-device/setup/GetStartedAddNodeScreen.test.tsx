/*
 * Drives the wizard's first step with fake timers, a fake download behind the speed test and a
 * fake permission answer. `open` must run before the presses, since mounting the screen starts the
 * speed test, and `wait` then moves the clock past each check.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { http } from '@/platform/http'
import { fakePermissions } from '@/platform/testing/permissions'
import GetStartedAddNode from './GetStartedAddNodeScreen'

/**
 * Advancing inside `act` lets the promises and state updates that the timers set off settle before
 * the next assertion.
 */
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))
const press = async (title: string) => {
  await fireEvent.press(screen.getByText(title))
  await wait(100)
}

/** Opens the wizard with a speed test that ends after that time. */
const open = async (seconds: number, fails = false) => {
  const download = jest
    .spyOn(http, 'get')
    .mockImplementation(() => new Promise((done, fail) => setTimeout(fails ? fail : done, seconds * 1000)))
  await renderInScreen(<GetStartedAddNode />, { otherScreens: ['LinkDevice'] })
  return download
}

beforeEach(() => {
  jest.clearAllMocks()
  jest.useFakeTimers()
  Object.assign(fakePermissions, { state: {}, answer: 'granted' })
})
afterEach(() => jest.useRealTimers())

test.each([
  ['a download of 38 s', 38, false, 'granted', 'Tap to scan'],
  ['a download of 39 s', 39, false, 'granted', 'Unable to connect'],
  ['a failed download', 1, true, 'granted', 'Unable to connect'],
  ['a refused location', 1, false, 'blocked', 'Help Node find you'],
] as const)('the first step waits for its checks: %s', async (_, seconds, fails, answer, shown) => {
  fakePermissions.answer = answer
  const download = await open(seconds, fails)
  await wait(100)
  // With the location blocked, a dialog is up before the first press and has to be closed.
  if (screen.queryByText('OK')) await press('OK')
  await press('Done')
  await wait(40_000)
  expect(screen.getByText(shown)).toBeTruthy()
  // "Done" belongs to the first step, so it disappears only when the wizard has moved on.
  expect(!screen.queryByText('Done')).toBe(shown === 'Tap to scan')
  // The press joins the test begun at mounting; a second download would mean that it started its
  // own.
  expect(download).toHaveBeenCalledTimes(1)
})

test('after a failed speed test the next press measures again', async () => {
  const download = await open(1, true)
  await wait(1000)
  await press('OK')
  // From here the download ends at once, so the second measurement passes.
  download.mockResolvedValue(undefined as never)
  await press('Done')
  expect(screen.getByText('Tap to scan')).toBeTruthy()
})

test('a late failure of the speed test does not cover another screen', async () => {
  await open(5, true)
  await press('Add an existing Node')
  await wait(6000)
  // A screen underneath another may count as hidden, and the default query would miss a dialog
  // there.
  expect(screen.queryByText('Unable to connect', { includeHiddenElements: true })).toBeNull()
})
