/*
 * Replaces the get and post of the shared client with spies, so the calls of provideApi run
 * against made-up answers. The tests cover three things: answers of a wrong shape are refused,
 * cached balances are dropped after a withdrawal, and a raw history entry becomes the texts and
 * colour of a row.
 */
import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import { apiServiceClient } from '@/services/apiServiceClient'
import { clearAllCaches } from '@/services/memoryCache'
import { COLORS } from '@/theme/colors'
import { getHistories, getPoolConfig, getUserPoolData, withdrawReward } from './provideApi'

const get = jest.spyOn(apiServiceClient, 'get')
const post = jest.spyOn(apiServiceClient, 'post')
const account = { PaymentAddress: 'me', AccountName: 'Anon' }
const rows = () => getUserPoolData('me', [])
/**
 * With 2 decimals, an Amount of 150 reads as 1.5 GLD in the history test.
 */
const history = () => getHistories(account, 1, 20, [{ id: 'gold', symbol: 'GLD', shadeDecimals: 2 }])

// The cache outlives a test, so an answer kept from one could otherwise serve the next without a
// request.
beforeEach(() => {
  clearAllCaches()
  get.mockReset()
})

// An object with Items isn't an array, so mapping it to rows throws, and a history without Items
// throws likewise. Both must end in the same sentence as a failed check.
test.each([
  [getPoolConfig, undefined],
  [getPoolConfig, { Configs: [] }],
  [getPoolConfig, { MasterAddress: 'pool', Configs: [{ APY: '7', Token: { TokenID: 'gold' } }] }],
  [getPoolConfig, { MasterAddress: 'pool', Configs: [{ APY: 7, Token: { TokenID: 'gold' } }] }],
  [rows, { Items: [] }],
  [rows, [{ TokenID: 'gold', Balance: 'much' }]],
  [history, {}],
  [history, { Items: ['entry'] }],
])('an answer of another shape fails with a sentence (%#)', async (ask, answer) => {
  get.mockResolvedValue(answer)
  await expect(ask()).rejects.toThrow(UNREADABLE_ANSWER)
})

test('balances are asked for anew after a withdrawal, even one whose answer was lost', async () => {
  get.mockResolvedValue([])
  await rows()
  await rows()
  expect(get).toHaveBeenCalledTimes(1)
  // The count goes from 1 to 2 although the withdrawal rejects, because the cached rows are
  // dropped on failure too.
  post.mockRejectedValueOnce(new Error('lost'))
  await expect(withdrawReward('me', 'signature', 'token')).rejects.toThrow('lost')
  await rows()
  expect(get).toHaveBeenCalledTimes(2)
})

// Broken or empty LockData doesn't fail an entry, and an unknown type or status leaves its text
// undefined and the colour white.
test.each([
  [{ Type: 1, Status: 2, LockData: '{"Locked":true,"LockTime":3}' }, 'Provide lock', 'Successful', COLORS.green1],
  [{ Type: 6, Status: 3, LockData: '{' }, 'Withdraw reward', 'Unsuccessful', COLORS.red],
  [{ Type: 2, Status: 5, LockData: '' }, 'Withdraw provision', 'Checking', COLORS.white],
  [{ Type: 9, Status: 8, LockData: '{"Locked":true}' }, undefined, undefined, COLORS.white],
])('history entry %j', async (entry, type, status, statusColor) => {
  get.mockResolvedValue({ Items: [{ TokenID: 'gold', Amount: 150, ...entry }], Total: 1 })
  expect((await history()).items).toMatchObject([
    { type, status, statusColor, description: '1.5 GLD', account: 'Anon' },
  ])
})
