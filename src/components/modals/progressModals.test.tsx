/*
 * Drives the two progress modals with fake timers and a mocked `walletAccess` whose answer is the
 * shared variable `progress`. `reach` sets that answer and lets one polling pause of 100 ms go by,
 * so a modal has asked again by the time it returns. `ask` counts the questions, which shows
 * whether the polling has started or stopped.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { fakeScreen } from '@/platform/testing/KeepAwake'
import { walletAccess } from '@/utils/store/walletAccess'
import LoadingTxModal from './LoadingTxModal'
import ProgressTxModal from './ProgressTxModal'

let progress: number | Error
const ask = jest.fn()

beforeEach(() => {
  jest.useFakeTimers()
  ask.mockClear()
  // Sets the shared answer back as well, so the 100 that the first test starts with stands for an
  // earlier transaction and must not be what the modal shows first.
  jest.spyOn(walletAccess, 'resetProgressTx').mockImplementation(async () => {
    progress = 0
  })
  jest.spyOn(walletAccess, 'getDebugMessage').mockImplementation(async () => 'Building')
  jest.spyOn(walletAccess, 'getProgressTx').mockImplementation(async () => {
    // Counted before the throw, so that a failing question counts too.
    ask()
    if (progress instanceof Error) throw progress
    return progress
  })
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))
const reach = (value: number | Error) => {
  progress = value
  return pass(100)
}

test('follows a transaction from its reset to its end, closes a second later and asks no more', async () => {
  progress = 100
  renderInScreen(<LoadingTxModal text="Tx saved." />)
  await pass(100)
  screen.getByText('0%')
  screen.getByText(/^Please do not navigate away/)
  expect(fakeScreen.keptAwakeBy).toBe(1)

  await reach(40)
  // A failed question and a progress of 0 both leave the display as it was, so 40 % still stands
  // after them.
  await reach(new Error('busy'))
  await reach(0)
  screen.getByText('40%')

  await reach(100)
  screen.getByText('Tx saved.')
  expect(screen.queryByText(/^Please do not navigate away/)).toBeNull()
  // At 900 ms the modal still shows its end; the next 100 ms complete the second after which it
  // closes.
  await pass(900)
  screen.getByText('100%')
  await pass(100)
  expect(screen.queryByText('100%')).toBeNull()
  expect(fakeScreen.keptAwakeBy).toBe(0)
  const asked = ask.mock.calls.length
  await pass(1000)
  expect(ask).toHaveBeenCalledTimes(asked)
})

test('closes at once by its button, and shows the share of a run of transactions', async () => {
  renderInScreen(<LoadingTxModal totalTimes={3} currentTime={2} />)
  await pass(0)
  await reach(50)
  // `currentTime` counts the transactions already done: (2 + 0.5) / 3 = 0.833, shown as 83 %.
  screen.getByText('83%')
  await reach(100)
  fireEvent.press(screen.getByLabelText('Close'))
  expect(screen.queryByText('100%')).toBeNull()
})

test('stays hidden where the progress can not be reset', async () => {
  jest
    .spyOn(walletAccess, 'resetProgressTx')
    .mockImplementation(() => Promise.reject(new Error('Can not get account wallet!')))
  renderInScreen(<LoadingTxModal />)
  await pass(500)
  expect(screen.queryByText('0%')).toBeNull()
  expect(ask).not.toHaveBeenCalled()
})

test('the modal that a screen opens and closes keeps the last progress and never closes itself', async () => {
  progress = 0
  renderInScreen(<ProgressTxModal open />)
  await pass(100)
  screen.getByText('0%')
  await reach(100)
  await reach(new Error('busy'))
  await pass(5000)
  screen.getByText('100%')
})
