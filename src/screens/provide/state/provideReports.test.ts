/*
 * Checks how the stored list of provision reports changes as reports are kept, sent, dropped or
 * fail, with the API client's post mocked in each test that sends. The storage underneath stays
 * real except for one forced read error, so what a test leaves behind would reach the next one,
 * and the hook after each test empties the list. The last test covers the separate list in
 * LocalStore, which resendProvideTxs works off.
 */
import { CustomError } from '@/errors/CustomError'
import { apiServiceClient } from '@/services/apiServiceClient'
import { chunkedStorage } from '@/services/chunkedStorage'
import { LocalStore } from '@/services/LocalStore'
import type { ProvideReport } from '../api/provideApi'
import { dropProvideReport, keepProvideReport, leftProvideReports, sendProvideReport } from './provideReports'
import { resendProvideTxs } from './resendProvideTxs'

const report = (tx: string) => ({ tx, paymentAddress: 'me', amount: 5 }) as ProvideReport
const refusal = (code: number) => new CustomError(code, { name: CustomError.TYPES.API_ERROR, message: 'No.' })
const left = async () => (await leftProvideReports()).map(({ tx }) => tx)

afterEach(async () => {
  jest.restoreAllMocks()
  await Promise.all((await left()).map(dropProvideReport))
})

// Columns: name, what post rejects with, whether sending succeeds, and what stays besides 'other'.
// Only -80002 counts as delivered; after the rest sendProvideReport rethrows before it reaches its
// drop, so 'a' stays even when refused for good.
test.each([
  ['taken', undefined, true, []],
  ['known already', refusal(-80002), true, []],
  ['of a wrong amount', refusal(-80003), false, ['a']],
  ['malformed', refusal(-9000), false, ['a']],
  ['refused for its token', refusal(-80020), false, ['a']],
  ['not answered', new Error('No network'), false, ['a']],
])('a report that is %s', async (_, failure, succeeds, stays) => {
  jest
    .spyOn(apiServiceClient, 'post')
    .mockImplementation(() => (failure ? Promise.reject(failure) : Promise.resolve(null)))
  await Promise.all([keepProvideReport(report('a')), keepProvideReport(report('other'))])
  const [{ status }] = await Promise.allSettled([sendProvideReport(report('a'), 'token')])
  expect([status === 'fulfilled', await left()]).toEqual([succeeds, [...stays, 'other']])
})

test('a report stays when what answers is not the service', async () => {
  // The null of the table above passes as an answer; undefined doesn't.
  jest.spyOn(apiServiceClient, 'post').mockResolvedValue(undefined)
  await keepProvideReport(report('a'))
  await expect(sendProvideReport(report('a'), 'token')).rejects.toThrow(/can’t read/)
  expect(await left()).toEqual(['a'])
})

test('a read that fails keeps no report, and doesn’t empty the list', async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  await keepProvideReport(report('a'))
  // Fails one read only, so left() afterwards sees what is really stored.
  jest.spyOn(chunkedStorage, 'getItem').mockRejectedValueOnce(new Error('Disk'))
  expect([await keepProvideReport(report('b')), await left()]).toEqual([false, ['a']])
})

test('of the provisions that an earlier version stored, those stay that may still be taken', async () => {
  // 'a' is taken, 'b' refused for good and 'd' known already, so only 'c' is worth another try.
  const failures: Record<string, Error> = { b: refusal(-80003), c: new Error('No network'), d: refusal(-80002) }
  jest.spyOn(apiServiceClient, 'post').mockImplementation(async (_, body) => {
    const failure = failures[(body as { QuorlanTx: string }).QuorlanTx]
    if (failure) throw failure
    return true
  })
  expect(await resendProvideTxs()).toBe(false)
  await LocalStore.saveProvideTxs(['a', 'b', 'c', 'd'].map(txId => ({ txId })))
  expect(await resendProvideTxs()).toBe(true)
  expect(await LocalStore.getProvideTxs()).toEqual([{ txId: 'c' }])
})
