/*
 * Drives the storage screens, the clearing of history and the fake full disk against a store held
 * in memory. The tests put entries straight into that store, press buttons by their text, and then
 * check the store, the toasts and the count of restarts. Timers are fake, so nothing proceeds
 * until a test moves the clock.
 */
import { act, fireEvent, screen, within } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { pressAlertButton } from '@/platform/testing/alert'
import { fakeClipboard } from '@/platform/testing/clipboard'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { restarts } from '@/platform/testing/restart'
import { setToastHost } from '@/services/toast'
import { createAppStore } from '@/store/testing/createAppStore'
import ClearHistorySection from '../clear-history/ClearHistorySection'
import { clearFakeFullDisk, makeFakeFullDisk } from '../state/fakeFullDisk'
import { performanceSelector } from '../state/performanceSlice'
import BackUpAllDataScreen from './BackUpAllDataScreen'
import ManageStorageScreen from './ManageStorageScreen'
import RestoreAllDataScreen from './RestoreAllDataScreen'

jest.useFakeTimers()

/**
 * The async form also lets pending promises run between timers, and act applies the state changes
 * they cause.
 */
const wait = (ms = 30) => act(() => jest.advanceTimersByTimeAsync(ms))

const press = async (text: string, place: Pick<typeof screen, 'getByText'> = screen) => {
  fireEvent.press(place.getByText(text))
  await wait()
}

/**
 * The entries go in before the render, since the screens read the store when they mount.
 */
const open = async (element: ReactNode, entries: Record<string, string>) => {
  memoryStore.entries = new Map(Object.entries(entries))
  const store = createAppStore()
  renderInScreen(element, { store })
  await wait()
  return store
}

let toasts: string[]
beforeEach(() => {
  memoryStore.reset()
  restarts.count = 0
  toasts = []
  setToastHost(({ message }) => void toasts.push(message))
})

test.each([
  [1024, '1024 Byte'],
  [1025, '1 KB'],
  [1_048_576, '1024 KB'],
  [1_048_577, '1.00 MB'],
])('%d characters show as %s', async (size, text) => {
  // One character in the first entry and size - 1 in the second: the total is the sum over
  // entries, not the largest of them.
  await open(<ManageStorageScreen />, { a: '1', b: '1'.repeat(size - 1) })
  screen.getByText(`Total size: ${text}/50 MB`)
})

test('entries are grown, added, copied and removed, the largest on top', async () => {
  await open(<ManageStorageScreen />, { small: '"a"' })
  // "12.7" and "12abc" count as 12 each and make the 24 characters below; "abc" and "-1" are
  // refused and make the two toasts.
  for (const count of ['12.7', 'abc', '-1', '12abc']) {
    fireEvent.changeText(screen.getByLabelText('Size in KB'), count)
    await press('Spam data')
  }
  expect(toasts).toHaveLength(2)
  fireEvent.changeText(screen.getByLabelText('Key'), 'new')
  fireEvent.changeText(screen.getByLabelText('Value'), 'value')
  await press('Add data')
  const rows = () => screen.getAllByText(/\(\d+\)$/).map(row => row.props.children)
  // Sorted by length. The quotes belong to the stored text, so "small" counts 3.
  expect(rows()).toEqual(['SPAM (24)', 'new (5)', 'small (3)'])

  await press('Copy', within(screen.getByTestId('entry small')))
  // The copied text is the stored one encoded once more, hence the escaped quotes. The toast is
  // the third, after the two refusals.
  expect([fakeClipboard.text, toasts[2]]).toEqual(['"\\"a\\""', 'small copied.'])
  await press('Remove', within(screen.getByTestId('entry new')))
  expect(rows()).toEqual(['SPAM (24)', 'small (3)'])
  expect(memoryStore.entries.has('new')).toBe(false)
})

test('a back-up of a store that can’t be read says so, offers nothing to copy and has a way back', async () => {
  memoryStore.readError = new Error('The store is busy')
  await open(<BackUpAllDataScreen />, { a: '1' })
  screen.getByText(/could not be read/)
  screen.getByLabelText('Back')
  expect(screen.queryByText('Copy')).toBeNull()
  expect(toasts).toEqual([expect.stringContaining('The store is busy')])
})

test('a refused restore changes nothing and can be tried again; what it can’t remove is told', async () => {
  await open(<RestoreAllDataScreen />, { a: 'own', newer: '1' })
  fireEvent.changeText(screen.getByLabelText('Backed-up data'), '[{"key":"a","data":"dumped"}]')
  // The first write is the one that puts all the dump's entries in, so its failure leaves the
  // store as it was.
  memoryStore.failAtWrite(1)
  await press('Restore')
  expect([Object.fromEntries(memoryStore.entries), toasts.length]).toEqual([{ a: 'own', newer: '1' }, 1])

  // Counting starts anew: write 1 brings the dump in, and write 2, the removal of "newer", fails.
  // The restart then waits for the alert's button.
  memoryStore.failAtWrite(2)
  await press('Restore')
  expect([memoryStore.entries.get('a'), restarts.count]).toEqual(['dumped', 0])
  pressAlertButton('OK')
  expect(restarts.count).toBe(1)
})

test('a clearing that fails logs no secret, and the app restarts all the same', async () => {
  const store = await open(<ClearHistorySection />, { 'coins-cached': '1' })
  // The extra field stands for request details that an error may carry; the log below may show the
  // name and the message alone.
  memoryStore.failAtWrite(1, Object.assign(new Error('No'), { headers: 'Bearer token' }))
  await press('Clear history')
  await press('OK')
  expect(performanceSelector(store.getState()).data.map(({ desc }) => desc)).toEqual([
    'START REMOVE WITH ACCOUNT: coins-cached',
    'ERROR REMOVE DATA: {"name":"Error","message":"No"}',
  ])
  // The restart follows a delay, so it hasn't come yet when the failure is logged.
  expect(restarts.count).toBe(0)
  await wait(1000)
  expect(restarts.count).toBe(1)
})

test('the fake full disk fills until the store refuses, and only its fillers go again', async () => {
  // Gives a new time at each call, so no two calls see the same one.
  let time = 1_700_000_000_000
  const now = jest.spyOn(Date, 'now').mockImplementation(() => time++)
  // Set directly on the map, so it doesn't count as a write.
  memoryStore.entries.set('own', '1')
  memoryStore.killAtWrite(15 + 30 + 4)
  await makeFakeFullDisk()
  now.mockRestore()
  const sizes = [...memoryStore.entries.values()].map(text => text.length)
  expect(sizes).toEqual([1, ...Array(15).fill(13 * 32_768), ...Array(30).fill(13 * 1024), 4])
  expect(toasts).toHaveLength(1)
  // The store was stopped at a write above and has to run again before the fillers can be removed.
  memoryStore.restart()
  await clearFakeFullDisk()
  expect([...memoryStore.entries.keys()]).toEqual(['own'])
})
