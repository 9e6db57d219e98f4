/*
 * Measures two things on the Markets tab when its coin list is very long: how many rows React
 * draws again after one price changes, and how long a typed letter of the search takes until its
 * result is laid out. The list is padded on its way to the page, so the route must be in place
 * before the page opens. Two scripts are evaluated inside the page and hand plain figures back.
 * The redraw is counted first, while the tab still shows the list, and the search is timed
 * afterwards on the same page.
 */
import { chromium, type Page } from 'playwright-core'
import { startDevnet } from 'devnet'
import { TOKEN_TYPES } from '@/screens/coins/state/tokenTypes'
import { createFirstKey } from '../../journeys/keys'
import { bundle } from '../lib/bundle'
import { findChromium } from '../lib/chromium'
import { median, milliseconds, type Row } from './row'

const COINS = 2000
const WORD = 'coin 123'
const RUNS = 5

/** Pads the coin service's list with tradable coins; "Coin 0" has gained the most. */
const offerManyCoins = (page: Page) =>
  page.route('**/coins/tokenlist*', async route => {
    // The real answer is fetched and added to, so the service's own coins stay at the head and
    // made ones fill the list up to 2000.
    const answer = (await (await route.fetch()).json()) as { Result: { Symbol: string }[] }
    const model = answer.Result.find(({ Symbol }) => Symbol === 'USDT')
    for (let coin = 0; answer.Result.length < COINS; coin++) {
      const own = { Symbol: `C${coin}`, Name: `Coin ${coin}`, TokenID: `c${coin}`.padStart(64, 'f') }
      // Coin 3 gets a price of 1 + 3 / 7, about 1.43, and a gain of (2000 - 3) / 10 = 199.7. The
      // gain falls as the number rises. The bench waits for Coin 3 by name, and its symbol C3 is
      // the one that ROWS_REDRAWN gives a new price.
      const market = { DefaultPoolPair: 'pool', PriceUsd: 1 + coin / 7, PercentChange24h: String((COINS - coin) / 10) }
      answer.Result.push({ ...model, ...own, ...market })
    }
    await route.fulfill({ json: answer })
  })

/**
 * Runs in the page: gives one coin a new price, and counts the rows that React drew again. A row that ran has made
 * new properties for its child.
 */
const ROWS_REDRAWN = `(async () => {
  const host = document.getElementById('root')
  const root = host[Object.keys(host).find(key => key.startsWith('__reactContainer'))].stateNode
  const all = (fiber, found = []) => {
    for (; fiber; fiber = fiber.sibling) all(fiber.child, (found.push(fiber), found))
    return found
  }
  const rows = () => new Map(all(root.current)
    .filter(({ memoizedProps: props }) => props?.item && 'hideStar' in props)
    .map(row => [row.memoizedProps.item.tokenId, row.child.memoizedProps]))
  const { store } = all(root.current).find(fiber => fiber.memoizedProps?.store?.dispatch).memoizedProps
  const data = store.getState().token.shadeTokens.map(coin =>
    Object.assign(Object.create(Object.getPrototypeOf(coin)), coin, coin.symbol === 'C3' && { priceUsd: 777 }))

  const before = rows()
  store.dispatch({ type: ${JSON.stringify(TOKEN_TYPES.SET_SHADETOKEN_LIST)}, data })
  await new Promise(resolve => setTimeout(resolve, 300))
  const after = rows()
  return { drawn: before.size, again: [...before].filter(([id, props]) => after.get(id) !== props).length }
})()`

/** Runs in the page: for each typed letter, the time until its result is laid out. */
const TIME_LETTERS = `{
  globalThis.letters = []
  let began
  addEventListener('input', () => (began = performance.now()), true)
  // After React's own listener, and after the drawing that it left to a microtask.
  addEventListener('input', () => queueMicrotask(() => {
    document.body.getBoundingClientRect()
    letters.push({ time: performance.now() - began, text: document.body.textContent })
  }))
}`

/** The real Markets tab and its search, with many coins. */
export default async (): Promise<Row[]> => {
  const network = await startDevnet({ port: 0, web: process.env['WALLET_BUILD'] ?? (await bundle('web')) })
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await offerManyCoins(page)
    await page.goto(network.url)
    await createFirstKey(page, 'Bench')
    await page.getByText('Coin 3', { exact: true }).waitFor()
    await page.waitForTimeout(2000)
    const { drawn, again } = await page.evaluate<{ drawn: number; again: number }>(ROWS_REDRAWN)
    // Shows that the dispatched price reached the screen, without which the count of redrawn rows
    // would mean nothing.
    await page.getByText(/777$/).waitFor()

    await page.getByLabel('Search', { exact: true }).click()
    const box = page.getByPlaceholder('Search privacy coins')
    await page.evaluate(TIME_LETTERS)
    const runs: number[][] = []
    for (let run = 0; run < RUNS; run++) {
      await box.fill('')
      await page.waitForTimeout(1000)
      // Emptying the box fires an input event too. Its entry must go, or the times would stand one
      // place off from the letters of the word.
      await page.evaluate('letters.length = 0')
      await box.pressSequentially(WORD, { delay: 250 })
      const letters = await page.evaluate<{ time: number; text: string }[]>('letters')
      // Coin 1239 matches the whole word, so its absence from the text taken with the last letter
      // means that the time was read too early.
      if (!letters.at(-1)?.text.includes('Coin 1239')) throw new Error('The clock stopped before the search answered.')
      runs.push(letters.map(({ time }) => time))
    }
    // One median for each place in the word: of five runs, the third when sorted. The blank of
    // "coin 123" stands at index 4, and its time serves as the yardstick.
    const times = [...WORD].map((_, letter) => median(runs.map(run => run[letter]!)))

    return [
      {
        what: `The slowest letter of a market search among ${COINS} coins`,
        measured: milliseconds(Math.max(...times)),
        yardstick: `a blank, which searches nothing, ${milliseconds(times[WORD.indexOf(' ')]!)}`,
        wanted: 'under 50 ms',
        good: Math.max(...times) < 50,
      },
      {
        what: `One new price among ${COINS} coins on the Markets tab`,
        measured: `${again} row${again === 1 ? '' : 's'} drawn again`,
        yardstick: `${drawn} rows drawn in all`,
        wanted: 'one row',
        good: again === 1,
      },
    ]
  } finally {
    await browser.close()
    await network.close()
  }
}
