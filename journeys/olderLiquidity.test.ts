/*
 * Adds, removes, refunds and retries liquidity in the older pool, and withdraws its fees, on a
 * staged app whose store is filled by actions and whose routes are opened directly. The
 * confirmation screen does the sending; chain balances and the history list then show what came of
 * it. The tests share one wallet and pool and build on each other: the first contribution supplies
 * the shares that the removal and the fee withdrawal draw on. Screens opened on the way are left
 * again, so that the next test starts from the same place.
 */
import type { Page } from 'playwright-core'
import { QIV } from 'devnet/src/seed/coins'
import { DOLLAR } from 'devnet/src/seed/pools'
import { LIQUIDITY_TITLES } from '@/constants/legacyLiquidity'
import { otherDevice, pullDown } from './history'
import { createFirstKey } from './keys'
import { openByPush } from './push'
import { onScreen } from './screen'
import { openRoute, readSlice, runAction, startStagedJourney } from './stage'

/**
 * In base units of QIV, which has nine decimals: 100 stands for 0.0000001 QIV.
 */
const FEE = 100
const USDT = DOLLAR.tokenID
/**
 * Matches only requests that send a transaction, so that reading from the node goes on while
 * sending fails.
 */
const SENDING = { path: '/node', body: 'sendtransaction' }

let journey: Awaited<ReturnType<typeof startStagedJourney>>
let page: Page
let address: string

beforeAll(async () => {
  journey = await startStagedJourney()
  page = await journey.open()
  const phrase = await createFirstKey(page, 'Alice')
  address = (await otherDevice(journey.network, phrase)).getAccountByName('Anon')!.PaymentAddress
  // Whole coins times their base units: 1000 QIV with nine decimals, and 1000 USDT with six.
  journey.network.controls.give(address, QIV, 1000e9)
  journey.network.controls.give(address, USDT, 1000e6)
  // Called for the blocks it mines, which settle the two gifts; its result is not needed.
  balances()
})
afterAll(() => journey.stop())

const { lastText: text, button, leave, pressOften } = onScreen(() => page)
const rows = () => page.getByTestId('liquidity-history')

const balances = () => {
  const { chain } = journey.network
  // Mining comes before reading, so a call both settles what was sent and measures it. A test that
  // needs a starting point must therefore call this before it sends anything.
  for (let block = 0; block < 3; block++) chain.mine()
  return [Number(chain.balance(address, QIV)), Number(chain.balance(address, USDT))] as const
}

/** Fills the slice as a form would, and opens the confirmation. */
const prepare = async (kind: keyof typeof LIQUIDITY_TITLES, amount: string) => {
  const { tab, title, subTitle, successTitle } = LIQUIDITY_TITLES[kind]
  // Loads the pool data first, because the token list read below comes from the slice.
  await runAction(page, 'actionFetchData')
  await runAction(page, 'actionChangeTab', { tabName: tab })
  const { tokens } = (await readSlice(page, 'liquidity')).sdxState
  // The action takes the slice's own token object, not just its id, hence the search by `tokenID`.
  await runAction(page, 'actionChangeOutputToken', { newOutputToken: tokens.find(({ id }) => id === USDT) })
  await runAction(page, 'actionFilterOutput')
  // The fee tab keeps its amount apart from the two coin inputs and has an action of its own for
  // it.
  if (tab === 'Withdraw') await runAction(page, 'actionChangeWithdrawFeeValue', { newWithdrawFeeText: amount })
  else await runAction(page, 'actionChangeInputText', { newInputText: amount })
  // The route carries the texts for the dialog; the amounts reach the screen through the slice.
  await openRoute(page, 'ConfirmLiquidity', { title: { title, subTitle, successTitle } })
  await button(title).waitFor()
}

const confirm = async (title: string, outcome: string) => {
  // Presses more than once on purpose: a payment made twice would show up in the balances that the
  // tests compare afterwards.
  await pressOften(title, outcome)
  await button('OK').click()
  // Waits until the dialog is gone, so that its words cannot be taken for the outcome of a later
  // confirmation.
  await text(outcome).waitFor({ state: 'hidden' })
}

/** Pulls the list of a tab until its first row says so. */
const openHistory = async (tab: string, first: RegExp) => {
  await openRoute(page, 'HistoriesLiquidity')
  await page.getByRole('tab', { name: tab }).click()
  // Takes the first row and then filters it, so a matching entry further down does not count.
  const row = rows().first().filter({ hasText: first })
  for (const end = Date.now() + 60_000; Date.now() < end && !(await row.isVisible());) {
    await pullDown(page, page.getByTestId('liquidity-histories'))
    await page.waitForTimeout(700)
  }
  // Turns the end of the 60 seconds into a failure that names the missing row.
  await row.waitFor({ timeout: 1000 })
}

test.each([
  ['ConfirmLiquidity', 'title=Add liquidity'],
  ['ConfirmRetryLiquidity', 'params=1'],
  ['HistoryWithdrawDetail', 'id=7'],
  ['HistoriesLiquidity', 'id=7'],
  ['TwoTokensSelect', 'tokens=QIV'],
])('a push to %s finds nothing to confirm', async (Screen, falseParams) => {
  // Runs each screen once without parameters and once with made-up ones; neither may bring up a
  // confirmation.
  for (const ScreenParams of ['', falseParams]) {
    await openByPush(journey.network, page, Screen, { ScreenParams })
    await (Screen === 'TwoTokensSelect' ? page.getByPlaceholder('Search coins').last() : text('Liquidity')).waitFor()
    // `count` does not wait, so it is only meaningful after the screen's own text has appeared.
    expect(await page.getByTestId('liquidity-confirmation').count()).toBe(0)
    await leave()
  }
})

test('a contribution is paid once and listed', async () => {
  const [qiv, usdt] = balances()
  await prepare('ADD_POOL', '100')
  await text('100 QIV + 52 USDT').waitFor()
  // Each coin is a transaction of its own, hence two fees. The precision of -2 below allows less
  // than 50 base units of difference, so one fee of 100 too many or too few would still be
  // noticed.
  await confirm('Add liquidity', 'Liquidity contributed')
  // The few base units that make no whole share come back.
  expect(balances()).toEqual([expect.closeTo(qiv - 100e9 - 2 * FEE, -2), usdt - 52e6])
  await openHistory('Contribute', /Add liquidity\s*Successful\s*100 QIV \+ 52 \w?USDT/)
  await leave()
})

test('a removal pays what the screen showed', async () => {
  const [qiv, usdt] = balances()
  await prepare('REMOVE_POOL', '25')
  await text('25 QIV + 13 USDT').waitFor()
  await confirm('Remove liquidity', 'Liquidity removed')
  const [qivAfter, usdtAfter] = balances()
  // The fee was paid in QIV and is added back before the comparison with 25; the USDT side carries
  // none.
  expect((qivAfter - qiv + FEE) / 1e9).toBeCloseTo(25, 5)
  expect((usdtAfter - usdt) / 1e6).toBeCloseTo(13, 5)

  await openHistory('Remove', /Remove liquidity\s*Successful/)
  await rows().first().click()
  await text('ResponseTx2:').waitFor()
  await leave()
  await leave()
})

test('earned fees are withdrawn', async () => {
  // A trade in the pool earns the fees to be withdrawn. It goes before `balances()`, whose blocks
  // settle it ahead of the starting point.
  journey.network.controls.olderTrade(QIV, USDT, 1e9, 10_000e9)
  const [qiv, usdt] = balances()
  await prepare('WITHDRAW_FEE', '2.5')
  await text('2.5 QIV').waitFor()
  await confirm('Withdraw fee', 'Liquidity withdrawn')
  expect(balances()).toEqual([qiv + 2.5e9 - FEE, usdt])

  await openHistory('Withdraw', /Withdraw fee\s*Successful\s*2.5 QIV/)
  await rows().first().click()
  await text(/^QIV-\w?USDT$/).waitFor()
  // One step back from the details to the list, another out of the list.
  await leave()
  await leave()
  // Opened with a real list from the slice, the screen that stayed empty after a push now shows
  // the pair.
  await openRoute(page, 'TwoTokensSelect', { tokens: (await readSlice(page, 'liquidity')).withDraw.outputList })
  await text('QIV-USDT').waitFor()
  await leave()
})

// Different amounts tell the two runs apart: 10 coins come back, while 20 stay in the pool once
// their other half is paid.
test.each([
  ['Refund liquidity', 10, 'Refunded'],
  ['Retry add liquidity', 20, 'Successful'],
])('a half that waits alone is settled by "%s"', async (title, coins, status) => {
  const isRetry = status === 'Successful'
  const [qiv, usdt] = balances()
  await prepare('ADD_POOL', String(coins))
  const { controls } = journey.network
  // Two failures are lined up for sending: one with the default behaviour, one with an error
  // answer from the node.
  controls.fail(SENDING)
  controls.fail({ ...SENDING, answer: { status: 200, body: { Error: { Code: -1, Reason: '-1100', Message: 'No.' } } } })
  await pressOften('Add liquidity', /^The first coin was sent/)
  // After a half-finished contribution the same screen must not offer to send again.
  expect(await button('Add liquidity').isDisabled()).toBe(true)
  await leave()
  await prepare('ADD_POOL', String(coins))
  await pressOften('Add liquidity', /may have/)
  // Both attempts together cost one QIV half and one fee: with 10 coins, 10e9 + 100 base units. No
  // USDT has moved.
  expect(balances()).toEqual([qiv - coins * 1e9 - FEE, usdt])
  await leave()

  await openHistory('Contribute', /Waiting/)
  // The newest entry is the waiting contribution; its second part holds the amount of USDT still
  // owed, and `pairId` ties the settlement to it.
  const { pairId, contributes } = (await readSlice(page, 'liquidity')).addPool.apiHistories[0]!
  const retryAmount = contributes![1]!.amount
  // Both runs pass the refund and the retry details alike, and `isRetry` decides which of them is
  // used.
  await openRoute(page, 'ConfirmRetryLiquidity', {
    params: {
      ...{ refundTokenID: QIV, refundAmount: coins * 1e9, refundToken: { symbol: 'QIV', shadeDecimals: 9 } },
      ...{ retryTokenID: USDT, retryAmount, retryToken: { symbol: 'USDT', shadeDecimals: 6, amount: usdt } },
      isRetry,
      pairId,
    },
  })
  await confirm(title, 'Success')
  expect(await button(title).isDisabled()).toBe(true)
  const [qivAfter, usdtAfter] = balances()
  // Measured from before the failures, a refund nets to 0 and a retry to the full 20. Four
  // decimals leave room for the small network fees.
  expect((qiv - qivAfter) / 1e9).toBeCloseTo(isRetry ? coins : 0, 4)
  expect((usdt - usdtAfter) / 1e6).toBeCloseTo(isRetry ? retryAmount / 1e6 : 0, 4)
  await leave()
  await openHistory('Contribute', new RegExp(status))
  await leave()
})

test('a long list asks for its next page when a scroll ends near its end', async () => {
  // Puts a hundred rows straight into the slice, enough to scroll through without making as many
  // withdrawals.
  const apiHistories = Array.from({ length: 100 }, (_row, id) => ({ id: `tx${id}`, tokenId1: QIV, amount: id }))
  await runAction(page, 'actionUpdateFieldValue', { name: 'withDraw', apiHistories, offset: 0 })
  await openHistory('Withdraw', /Pending/)
  // The wheel scrolls whatever lies under the mouse, so the pointer must be over the list first.
  await rows().first().hover()
  const lastPage = async () => (await readSlice(page, 'liquidity')).withDraw.offset
  // The offset starts at 0, which counts as false here; the loop ends as soon as a next page was
  // asked for.
  for (const end = Date.now() + 60_000; Date.now() < end && !(await lastPage());) {
    await page.mouse.wheel(0, 2000)
    await page.waitForTimeout(400)
  }
  // Exactly one page further: the end of the scroll must not ask twice.
  expect(await lastPage()).toBe(1)
})
