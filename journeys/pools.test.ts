/*
 * Follows one wallet through the pool list, the order book, the chart and the order form. The
 * tests share a journey and a page and depend on their order: the chart is drawn for the DAI pool
 * that the test before it left open, and the last test goes back from there.
 */
import type { Page } from 'playwright-core'
import { COINS } from 'devnet/src/seed/coins'
import { defaultPoolOf } from 'devnet/src/seed/pools'
import { coinRow } from './assets'
import { createFirstKey } from './keys'
import { holdAnswer } from './lateAnswer'
import { onScreen } from './screen'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  await createFirstKey(page, 'Alice')
})
afterAll(() => journey.stop())

const { text, back } = onScreen(() => page)
const poolOf = (symbol: string) => defaultPoolOf(COINS.find(coin => coin.symbol === symbol)!.tokenID)!
/**
 * The sell side's levels are the texts that begin with a digit; hidden copies of the book don't
 * count.
 */
const levels = () => page.getByTestId('order-book-sell').filter({ visible: true }).getByText(/^\d/)

const openFromMarkets = async (symbol: string) => {
  await page.getByRole('tab', { name: 'Markets' }).click()
  // The blank after the symbol keeps out coins whose longer symbol starts with the same letters.
  await page.getByRole('button', { name: new RegExp(`^${symbol} `) }).click()
  await page.getByRole('tab', { name: 'Trade', selected: true }).waitFor()
}

test('a pool is found and followed, and leads the list after a restart', async () => {
  const rows = page.getByTestId('pool')
  const openList = async () => {
    await page.getByRole('tab', { name: 'Wallet' }).click()
    await text('Pools').click()
    await page.getByRole('button', { name: 'Join a Pool' }).click()
  }
  await openList()
  // Counting starts at 0, so this waits for nine rows, and the wait below for a third row to
  // vanish shows that the search has taken effect.
  await rows.nth(8).waitFor()
  await page.getByPlaceholder('Search coins').fill('monero')
  await rows.nth(2).waitFor({ state: 'detached' })
  await rows.filter({ hasText: 'QIV / XMR' }).getByLabel('Follow').click()
  // Following a pool brings the longer list back without the search being cleared here.
  await rows.nth(8).waitFor()

  await page.reload()
  await openList()
  await rows.first().getByRole('checkbox', { checked: true }).waitFor()
  expect(await rows.first().textContent()).toContain('QIV / XMR')
  await back()
})

test("a coin of the market opens its pool's book, which a slow answer for the pool before doesn't replace", async () => {
  const { controls, chain } = journey.network
  // Stocks the DAI book beforehand, so that ten levels can be awaited further down.
  controls.stockBook(poolOf('DAI').poolID)
  chain.mine()
  await openFromMarkets('XMR')
  await text('Order book').click()

  await page.getByRole('button', { name: 'XMR', exact: true }).waitFor()
  const { asked, arrive } = await holdAnswer(page, /order-book/)
  await openFromMarkets('BTC')
  // Makes sure that the answer held back is the one for BTC, the pool that is left before its book
  // arrives.
  expect((await asked()).postData()).toContain(poolOf('BTC').poolID)
  await openFromMarkets('DAI')
  await levels().nth(9).waitFor()
  const book = await levels().allTextContents()

  // The BTC answer comes only now, while the DAI book is showing, and must leave its levels as
  // they were.
  await arrive()
  expect(await levels().allTextContents()).toEqual(book)
})

test('the chart draws every period', async () => {
  await page.getByLabel('Chart', { exact: true }).click()
  const frame = page.frameLocator('iframe')
  const drawn: string[] = []
  for (const period of ['1D', '15M', '1H', '4H', 'W']) {
    await text(period).click()
    // Waits for a figure with another label than the last one, or the old drawing would be read
    // again. In the first round the excluded label is "undefined", so any labelled figure will do.
    const other = `[role=figure][aria-label]:not([aria-label="${drawn.at(-1)}"])`
    drawn.push((await frame.locator(other).getAttribute('aria-label'))!)
  }
  // Give or take the period that is running.
  const points = drawn.map(label => Number(/\d+/.exec(label)))
  // The counts stand in the order of the periods above. Only those missed by more than 2 are kept,
  // so 167 points for 168 pass, and a failure names the counts that weren't met. A label without a
  // number counts as 0.
  expect([60, 96, 168, 180, 52].filter((count, i) => Math.abs(points[i]! - count) > 2)).toEqual([])
  await text('DAI / USDT').waitFor()
  expect(await levels().count()).toBe(10)
})

test("Sell on a coin's page turns the order form to that coin's pool", async () => {
  await back()
  await page.getByRole('tab', { name: 'Wallet' }).click()
  await text('Coins').click()
  await coinRow(page, 'XMR').click()
  await page.getByRole('button', { name: 'Sell', exact: true }).click()
  await text('Place sell order').waitFor()
  // The form stood on DAI before, so a share of 0 XMR shows that it has turned to the other pool.
  await page.getByRole('checkbox', { name: '0 XMR', exact: true }).waitFor()
})
