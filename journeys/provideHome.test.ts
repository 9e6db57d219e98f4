/*
 * Prepares provisions through `user`, the same account on another device, and checks how the
 * wallet's home, lock details and history present them. The wallet itself only reads here. The
 * first test needs an account without provisions, the second makes them, and the third counts on
 * exactly those when it adds up the history. Moving the clock makes rewards that can be worked out
 * by hand.
 */
import type { Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk'
import { findTerm } from 'devnet/src/provide/terms'
import { until } from 'devnet/src/testing/client'
import { provider } from 'devnet/src/testing/provider'
import { otherDevice, pullDown } from './history'
import { createFirstKey } from './keys'
import { openByPush } from './push'
import { onScreen } from './screen'
import { startJourney } from './wallet'

// What the wallet shows of provisions that the same account makes on another device.

const ONE = 1_000_000_000
const USDT = findTerm(7)!.coin

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let user: Awaited<ReturnType<typeof provider>>

/**
 * The getter lets these helpers be made before beforeAll has opened the page.
 */
const { text, part, back } = onScreen(() => page)
const linesOf = async (testID: string) => (await part(testID).allInnerTexts()).map(row => row.replace(/\s+/g, ' '))

const openHome = async () => {
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).click()
  await text('Provide').click()
}

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  const wallet = await otherDevice(journey.network, await createFirstKey(page, 'Provider'))
  user = await provider(journey.network, wallet.getAccountByName('Anon')!)
  // 200 of the 1000 QIV and all of the USDT are provided later.
  journey.network.controls.give(user.address, QIVIDSTR, 1000 * ONE)
  journey.network.controls.give(user.address, USDT.tokenID, 50 * 10 ** USDT.shadeDecimals)
  journey.network.chain.mine()
})
afterAll(() => journey.stop())

test('after a service that is silent or answers nonsense, another try brings the offers', async () => {
  const { controls } = journey.network
  // A good status with a number where a list belongs: the answer arrives, but cannot be used. The
  // refused connections then give the second try a different reason to fail.
  controls.fail({ path: 'staker/configs', answer: { status: 200, body: { Result: { Configs: 7 } } } })
  // Many times over, so that the refusal outlasts repeated requests and ends only with heal().
  controls.fail({ path: 'staker/balance-info', connection: 'refused', times: 100 })
  await openHome()
  await text(/^Please refresh this screen to reload Provide/).waitFor()
  await pullDown(page, part('provide-loading'))
  await text(/internet|network|connection/i).waitFor()
  controls.heal()
  await text('Try again').click()

  await text('Rates subject to change at any time.').waitFor()
  expect((await linesOf('provide-row')).slice(0, 2)).toEqual(['Privacy Lock 40.00% APR', 'Privacy 21.00% APY'])
  await text('Buy crypto').waitFor()
  await page.getByLabel('Help').filter({ visible: true }).click()
  await text('Length of term').waitFor()
})

test('the home adds up the locks, and their details list each', async () => {
  await user.provide(1, 200 * ONE)
  await user.provide(7, 50 * 10 ** USDT.shadeDecimals)
  // Of the 200 flexible QIV, 20 move to a lock of 3 months and 80 to one of 12, which leaves 100.
  await user.signed('migrate-to-qiv-lock', 20 * ONE, { TermID: 2 })
  await user.signed('migrate-to-qiv-lock', 80 * ONE, { TermID: 4 })
  // 73 days are a fifth of a year, which keeps the expected rewards short.
  journey.network.controls.moveClock(73 * 24 * 3_600_000)
  // Leaves the withdrawal that follows pending, so the home shows it apart from the rest, as 99 -
  // 1.
  journey.network.controls.confirm(false)
  await user.signed('create-unstake', ONE, { TokenID: QIVIDSTR })

  await openHome()
  await text('Provide more').waitFor()
  // The flexible rate compounds: 100 QIV at 21% bring 100 × (1.21^0.2 - 1), about 3.886. The locks
  // do not: 80 × 0.40 × 0.2 is 6.4 and 20 × 0.25 × 0.2 is 1, together the 7.4 of the last row.
  expect(await linesOf('provide-row')).toEqual([
    expect.stringMatching(/^QIV Migrate 21.00% APY 99 - 1 . 3.886/),
    expect.stringMatching(/^USDT 9.50% APY 50 /),
    expect.stringMatching(/^QIV View details 40.00% APR 100 . 7.4$/),
  ])

  await text('View details').click()
  await text('Staking service').waitFor()
  // The newer lock comes first.
  expect(await linesOf('provide-lock')).toEqual([
    expect.stringMatching(/^80 QIV . 6.4 12 Months 40.00% APR Term ends \d\d \w+ \d{4}/),
    expect.stringMatching(/^20 QIV . 1 3 Months 25.00% APR Term ends /),
  ])
  await back()
})

test('the history comes page by page, and an entry shows its term', async () => {
  for (let i = 0; i < 20; i++) await user.signed('create-unstake', ONE, { TokenID: QIVIDSTR })
  await page.getByLabel('Provider history').click()
  await part('provider-entry').first().waitFor()
  // The migrations are older than the 21 withdrawals, so they are not among the entries that are
  // loaded at first.
  expect(await text('Migrate lock').count()).toBe(0)
  // The wheel turns what lies under the mouse, so the mouse has to be over the list.
  await page.mouse.move(200, 500)
  await until(async () => {
    await page.mouse.wheel(0, 3000)
    // The first provision is the oldest entry. Once it shows, the last page has come.
    return (await text('200 QIV').count()) > 0
  })
  // Two provisions, two migrations and 21 withdrawals. The exact count also rules out an entry
  // that two pages both bring.
  expect(await part('provider-entry').count()).toBe(25)

  await text('80 QIV').click()
  await text('Lock term').waitFor()
  expect((await linesOf('provider-entry-detail'))[0]).toMatch(
    /^Migrate lock 80 QIV ID \d+ Time .* Status Successful Account Anon Lock term 12 Months Term ends \d\d /,
  )
})

// Without a parameter the second screen does not know which lock is meant, and says that there is
// no stake although the account has two.
test.each([
  ['PoolV2Help', 'Compounding Rewards'],
  ['PoolV2ProvideLockHistory', 'There is no stake.'],
])('a push message opens %s without parameters', async (Screen, words) => {
  await openByPush(journey.network, page, Screen)
  await text(words).waitFor()
})
