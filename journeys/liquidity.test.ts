/*
 * Puts coins into pools, takes them out and creates a pool through the wallet's forms, and
 * compares the outcome with the balances on the local chain. One wallet, funded once, goes through
 * all tests in order: the removal needs the share that the first test left, and ends with none.
 * Amounts typed and shown are decimals, while the chain counts whole units as bigint, so the
 * helpers convert between the two.
 */
import type { Page } from 'playwright-core'
import { COINS, QIV } from 'devnet/src/seed/coins'
import { DOLLAR, POOLS } from 'devnet/src/seed/pools'
import { until } from 'devnet/src/testing/client'
import { openByPush } from './push'
import { onScreen } from './screen'
import { createWallet } from './send'
import { startJourney } from './wallet'

/**
 * In units of QIV. Each coin sent costs one fee: a contribution of two coins pays 200 units, a
 * removal 100.
 */
const FEE = 100n
const USDT = DOLLAR.tokenID
const ZEC = COINS.find(({ symbol }) => symbol === 'ZEC')!.tokenID
/**
 * The second coin is compared by identity, so a copy of DOLLAR with the same id would not be
 * found.
 */
const POOL = POOLS.find(({ token1, token2 }) => token1.tokenID === QIV && token2 === DOLLAR)!
const SENDING = { path: '/node', body: 'sendtransaction' }

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let alice: string
beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  alice = await createWallet(page, 'Alice')
  const { chain, controls } = journey.network
  // QIV has nine decimals, USDT six and ZEC eight: this gives 1000 QIV, 1000 USDT and 10 ZEC.
  controls.give(alice, QIV, 1000e9)
  controls.give(alice, USDT, 1000e6)
  controls.give(alice, ZEC, 10e8)
  // The form keeps the balances that it finds for 40 seconds.
  chain.mine()
})
afterAll(() => journey.stop())

const { text, button, back, pressOften } = onScreen(() => page)
const field = (symbol: string) => page.getByLabel(`${symbol} amount`)
/**
 * '0.052' with 6 decimals gives 52000n. The product is rounded because BigInt throws on the
 * fraction that floating point may leave.
 */
const unitsIn = async (symbol: string, decimals: number) =>
  BigInt(Math.round(Number(await field(symbol).inputValue()) * 10 ** decimals))

/**
 * Not a mere reading: it mines a block first, so that what was sent before counts in the result.
 */
const balances = (other = USDT) => {
  const { chain } = journey.network
  chain.mine()
  return [chain.balance(alice, QIV), chain.balance(alice, other)] as const
}

const openPools = async () => {
  await page.reload()
  await page.getByRole('tab', { name: 'Wallet' }).click()
  await text('Pools').click()
}

const openContribute = async () => {
  await openPools()
  await button('Join a Pool').click()
  await text(`${POOL.apy}%`).click()
  await text('Pool size:').waitFor()
}

test('a contribution needs amounts, and is paid once however often it is pressed', async () => {
  await openContribute()
  await button('Contribute liquidity').click()
  await text('Please enter an amount greater than 0.').waitFor()

  const { controls } = journey.network
  const [qiv, usdt] = balances()
  controls.confirm(false)
  await field('USDT').fill('52')
  // The pool stands at 0.52 USDT for one QIV, so 52 USDT ask for 100 QIV.
  expect(await field('QIV').inputValue()).toBe('100')
  await pressOften('Contribute liquidity', 'Liquidity contributed')
  await button('OK').click()
  await text('Liquidity contributed').waitFor({ state: 'detached' })
  // 1000 QIV less 100 and two fees are 899.9999998, which rounding to two places would show as
  // 900.
  await text('899.99').waitFor()

  // The ticket comes back with the block, of which nobody tells the open form.
  controls.confirm(true)
  expect(balances()).toEqual([qiv - 100_000_000_000n - 2n * FEE, usdt - 52_000_000n])
  await field('USDT').fill('0.052')
  await pressOften('Contribute liquidity', 'Liquidity contributed')
  // At the same rate 0.052 USDT go with 0.1 QIV, and `qiv` dates from before both contributions:
  // 100 + 0.1. Three places leave room for the four fees, 400 units.
  expect(Number(qiv - balances()[0]) / 1e9).toBeCloseTo(100.1, 3)
  await button('OK').click()
})

test('the whole share comes back, and a text that is no number removes nothing', async () => {
  const [qiv, usdt] = balances()
  await openPools()
  await page.getByTestId('share-list').getByText('QIV / USDT').click()
  await button('Remove').click({ trial: true })
  // The wait begins along with the click, since an answer that came before it would be missed.
  await Promise.all([page.waitForResponse(/exchange\/shares$/), button('Remove').click()])
  // More than the 100.1 QIV that the first test put in.
  await field('QIV').fill('101')
  await text('Your balance is insufficient.').first().waitFor()
  await field('QIV').fill('1,5')
  await text(/^Must be a number/).waitFor()
  // The loads of the opening hold the button too.
  await until(async () => !(await page.getByRole('progressbar').count()))
  // Pressed while the field still holds "1,5". A removal here would cost a second fee, and the
  // comparison below allows for one.
  await button('Remove liquidity').click()

  await text('MAX').last().click()
  const [qivShown, usdtShown] = [await unitsIn('QIV', 9), await unitsIn('USDT', 6)]
  await pressOften('Remove liquidity', 'Remove liquidity contribution')
  const [qivAfter, usdtAfter] = balances()
  // The form rounds to the nearest unit, the exchange down.
  expect([0n, 1n]).toContain(qivShown - (qivAfter - qiv + FEE))
  // If the form showed 52052000 units and 52051999 arrived, the difference is 1n and passes; a
  // payment above the shown amount gives a negative number and fails.
  expect([0n, 1n]).toContain(usdtShown - (usdtAfter - usdt))
  await button('OK').dblclick()
  await text('Join a pool to contribute liquidity and earn rewards.').waitFor()
})

test('a pool is created at the market rate, also when the first check of that fails', async () => {
  const { controls } = journey.network
  const [qiv, zec] = balances(ZEC)
  await openPools()
  await page.getByLabel('Create a pool').click()
  await text('Exchange rate:').waitFor()
  // The second coin's symbol opens the picker.
  await page
    .locator('input:not([readonly])[aria-label$=amount]')
    .nth(1)
    .locator('..')
    .getByRole('button')
    .last()
    .click()
  await text('Zcash').click()
  await field('ZEC').fill('3')
  // Set before the second amount is typed, so that the check which this amount sets off meets the
  // failure.
  controls.fail({ path: 'check-rate', answer: { status: 500, body: {} } })
  await field('QIV').fill('100')
  await text(/The service did not answer/).waitFor()
  await button('Contribute liquidity').click()
  await text('Switch to market rate.').click()
  await text('Switch to market rate.').waitFor({ state: 'detached' })

  // The switch to the market rate may replace the 3 that was typed, so the expected payment is
  // read from the form.
  const zecShown = await unitsIn('ZEC', 8)
  controls.confirm(false)
  await pressOften('Contribute liquidity', 'Liquidity contributed')
  // Until its block the pool holds the only ticket.
  await button('OK').click()
  await text('899.99').waitFor()
  await pressOften('Contribute liquidity', 'Mint a ticket to continue.')
  controls.confirm(true)
  expect(balances(ZEC)).toEqual([qiv - 100_000_000_000n - 2n * FEE, zec - zecShown])
  await openPools()
  await page
    .getByTestId('share-list')
    .getByText(/QIV \/ ZEC|ZEC \/ QIV/)
    .waitFor()
})

test('the confirmation that a message opens sends nothing that the form refuses, and empties the form', async () => {
  const [qiv] = balances()
  // Opens the confirmation over the filled form and gives its button unpressed. Both have a button
  // of this name; the last one belongs to the confirmation.
  const confirm = async (amount: string) => {
    await field('QIV').fill(amount)
    await openByPush(journey.network, page, 'ContributeConfirm')
    await text('Add').waitFor()
    return button('Contribute liquidity').last()
  }
  await openContribute()
  await (await confirm('1,5')).click()
  await text(/^Must be a number/)
    .last()
    .waitFor()
  await back()
  // A second payment from the double click would make the difference below 20 instead of 10.
  await (await confirm('10')).dblclick()
  await text(/^Please wait a few minutes/).waitFor()
  // The pool gives back the few units that miss its ratio.
  expect(Number(qiv - balances()[0]) / 1e9).toBeCloseTo(10, 3)
  await back()
  expect(await field('QIV').inputValue()).toBe('')
})

test('when the second half fails the screen says that one coin was sent, and invites no other try', async () => {
  const { controls } = journey.network
  const [qiv, usdt] = balances()
  await openContribute()
  await field('QIV').fill('10')
  controls.fail(SENDING)
  controls.fail({ ...SENDING, answer: { status: 200, body: { Error: { Code: -1, Reason: '-1100', Message: 'No.' } } } })
  await button('Contribute liquidity').click()
  await text(/^Only one of the two coins was sent\..*Refund and Retry/).waitFor()
  expect([await field('QIV').inputValue(), await field('USDT').inputValue()]).toEqual(['', ''])
  // One coin left, so one fee is due: 10 QIV and 100 units are gone, and the USDT are untouched.
  expect(balances()).toEqual([qiv - 10_000_000_000n - FEE, usdt])
})
