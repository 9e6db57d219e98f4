/*
 * Checks how stored provision reports are sent again and how refusals are told. Each test stores
 * reports, has the mocked `post` answer by transaction, and mounts and unmounts `LeftReports` as
 * one visit. The set `told` in that module outlives visits and tests, so each test needs
 * transaction names of its own.
 */
import { act, render } from '@testing-library/react-native'
import { CustomError } from '@/errors/CustomError'
import { pressAlertButton, shownAlerts } from '@/platform/testing/alert'
import { apiServiceClient } from '@/services/apiServiceClient'
import type { ProvideReport } from '../api/provideApi'
import { dropProvideReport, keepProvideReport, leftProvideReports } from '../state/provideReports'
import LeftReports from './LeftReports'

jest.mock('@/utils/navigation/useNavigation', () => ({
  // Mounting stands for coming to the front, and unmounting runs the cleanup as leaving does.
  useFocus: (work: () => void) => jest.requireActual('react').useEffect(work, []),
}))
jest.mock('../components/captcha/useCaptcha', () => {
  // One object for all renders: a new `freshToken` each time would restart the effect in
  // `Reporter`, which depends on it.
  const captcha = { widget: null, disable: false, freshToken: async () => 'token' }
  return { useCaptcha: () => captcha }
})

const refusal = (code: number) => new CustomError(code, { name: CustomError.TYPES.API_ERROR, message: 'No.' })
const left = async () => (await leftProvideReports()).map(({ tx }) => tx)
const settle = () => act(() => jest.advanceTimersByTimeAsync(100))

/** Stores a report for each transaction, which the service answers as given. */
const leave = async (answers: Record<string, () => Promise<unknown>>) => {
  for (const tx of Object.keys(answers)) await keepProvideReport({ tx, paymentAddress: 'me' } as ProvideReport)
  jest
    .spyOn(apiServiceClient, 'post')
    .mockImplementation((_, body) => answers[(body as { QuorlanTx: string }).QuorlanTx]!())
}

const visit = async () => {
  const { unmount } = render(<LeftReports onReported={jest.fn()} />)
  await settle()
  await settle()
  unmount()
}

beforeEach(() => jest.useFakeTimers())
afterEach(async () => {
  jest.useRealTimers()
  jest.restoreAllMocks()
  shownAlerts.length = 0
  // Stored reports outlast a test, so those left over are dropped before the next one.
  await Promise.all((await left()).map(dropProvideReport))
})

test('a refusal for good is told once, with its transaction, and its report stays until that was read', async () => {
  await leave({
    txAmount: () => Promise.reject(refusal(-80003)),
    txTaken: () => Promise.resolve(true),
    txOffline: () => Promise.reject(new Error('No network')),
    txMalformed: () => Promise.reject(refusal(-9000)),
  })
  await visit()
  // Both refused reports are still stored and are refused again, but `told` has them by now, so no
  // second dialog opens.
  await visit()
  expect(shownAlerts.map(({ message }) => message?.match(/tx\w+/g))).toEqual([['txAmount', 'txMalformed']])
  // Only the accepted `txTaken` is gone. The two refused ones wait for "OK", and `txOffline`
  // failed without a refusal for good, so it stays for another try.
  expect(await left()).toEqual(['txAmount', 'txOffline', 'txMalformed'])

  pressAlertButton('OK')
  await visit()
  expect([shownAlerts, await left()]).toEqual([[], ['txOffline']])
})

test('a refusal that comes after the home was left is told at the next visit', async () => {
  // The refusal takes 1000 ms and a visit only 200 ms, so it arrives after the unmount. `isWanted`
  // is false by then, and the transaction isn't added to `told` either.
  await leave({ txLate: () => new Promise((_, reject) => setTimeout(reject, 1000, refusal(-80003))) })
  await visit()
  await jest.advanceTimersByTimeAsync(1000)
  expect(shownAlerts).toEqual([])

  // The same transaction is now refused at once. As it was never told, this visit opens the
  // dialog.
  await leave({ txLate: () => Promise.reject(refusal(-80003)) })
  await visit()
  expect(shownAlerts).toEqual([expect.objectContaining({ message: expect.stringContaining('txLate') })])
})
