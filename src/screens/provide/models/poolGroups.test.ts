/*
 * Feeds raw service data through the models and checks how terms are grouped and how the user's
 * rows are summed. One small configuration serves the whole file, and `row` builds the user's rows
 * against it. Most figures are compared as display values, so scaling and clipping are tested
 * along with the sums.
 */
import { QIV_ID } from '@/constants/tokenIds'
import { PoolConfigModel, type RawPoolTerm } from './poolConfig'
import { groupPoolCoins, loadUserPoolData } from './poolGroups'
import { UserCoinPoolModel, withCoinDecimals, type RawPoolBalance } from './userCoinPool'

const GOLD = 'a'.repeat(64)
const ONE = 1_000_000_000

/**
 * `Min` follows from the id, so term 4 asks for 400. QIV terms get the name Gold and 6 decimals
 * here as well, which proves that the model replaces both.
 */
const term = (ID: number, TokenID: string, APY: number, LockTime: number | string = 0): RawPoolTerm => ({
  ID,
  APY,
  LockTime,
  Locked: !!LockTime,
  Min: ID * 100,
  Token: { TokenID, Name: 'Gold', Symbol: 'GLD', ShadeDecimals: 6 },
})

/**
 * The null entry has to be skipped, and the lock time given as the text '12' has to come out as a
 * number.
 */
const { coins } = new PoolConfigModel({
  MasterAddress: 'pool',
  Configs: [term(1, QIV_ID, 7), term(2, QIV_ID, 9.5, 3), null, term(3, GOLD, 5), term(4, QIV_ID, 12, '12')],
})

const row = (LockTime: number, fields: Partial<RawPoolBalance>) =>
  new UserCoinPoolModel({ ID: 1, TokenID: QIV_ID, LockTime, Locked: !!LockTime, ...fields }, coins)

test('terms are grouped by coin and lock, locks first, under the best rate, and the cached ones stay as they are', () => {
  // A snapshot to compare with afterwards, since grouping must not write the merged `terms` or the
  // best rate into the shared configuration.
  const before = JSON.stringify(coins)
  const groups = groupPoolCoins(coins)
  expect(groups.map(({ name, shadeDecimals, displayInterest }) => [name, shadeDecimals, displayInterest])).toEqual([
    ['Privacy Lock', 9, '12.00%  APR'],
    ['Privacy', 9, '7.00%  APY'],
    ['Gold', 6, '5.00%  APY'],
  ])
  expect(groups.map(({ terms }) => terms)).toEqual([
    [
      { lockTime: 3, apy: '9.50', termID: 2, min: 200 },
      { lockTime: 12, apy: '12.00', termID: 4, min: 400 },
    ],
    undefined,
    undefined,
  ])
  expect(JSON.stringify(coins)).toBe(before)
})

test('locks of a coin are added up, also one whose term is gone, and their rewards cannot be withdrawn', () => {
  // No configured term lasts 9 months, yet the first row counts: the locked balances make 1 + 5 +
  // 7 = 13, and the locked rewards 1 + 2 = 3.
  const rows = [
    row(9, { Balance: ONE }),
    row(3, { Balance: 5 * ONE, RewardBalance: ONE }),
    row(0, { RewardBalance: 1_234_567_891 }),
    row(12, { Balance: 7 * ONE, RewardBalance: 2 * ONE }),
    row(3, { PendingBalance: ONE }),
  ]
  // Over both groups the rewards make 3 + 1.234567891 = 4.234567891, clipped to 4.2345. The total
  // without locks keeps all nine decimals.
  expect(loadUserPoolData(rows)).toMatchObject({
    groupedUserData: [
      {
        displayBalance: '13',
        displayReward: '3',
        displayPendingBalance: '1',
        coin: { termID: 4 },
        terms: [{ termID: 2 }, { termID: 4 }],
      },
      { locked: false, displayPendingBalance: 0 },
    ],
    displayClipTotalRewards: '4.2345',
    displayFullTotalRewardsNonLock: '1.234567891',
  })
  // The sums belong in new objects; the row handed in still holds its own balance.
  expect(rows[0]!.balance).toBe(ONE)
})

// A row that holds nothing is not enough, while a single base unit waiting to be withdrawn is.
test.each([
  [[], false],
  [[row(0, {})], false],
  [[row(0, { WithdrawPendingBalance: 1 })], true],
])('anything at all in the pool makes it withdrawable (%#)', (rows, withdrawable) => {
  expect(loadUserPoolData(rows)).toMatchObject({ withdrawable, displayClipTotalRewards: '0' })
})

test('a row whose term is gone is shown in whole coins by the record of its coin', () => {
  // No term matches, so the decimals come from the callback: 5e9 base units with 9 decimals read
  // as 5.
  const orphan = withCoinDecimals(row(9, { Balance: 5 * ONE }), () => ({ shadeDecimals: 9 }))
  expect(orphan).toMatchObject({ coin: undefined, shadeDecimals: 9, displayFullBalance: '5' })
})
