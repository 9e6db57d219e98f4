/*
 * Measures in a real browser how much work one changed coin causes in the coin lists. A bundle
 * with its own entry does the measuring inside the page and leaves one result object on the global
 * scope; this side waits for it, then turns its two changes into rows. Browser and network are
 * closed even when the page fails.
 */
import { chromium } from 'playwright-core'
import { startDevnet } from 'devnet'
import { bundle } from '../lib/bundle'
import { findChromium } from '../lib/chromium'
import { milliseconds, type Row } from './row'

interface Change {
  time: number
  changed: number
}

interface Result {
  coins: number
  all: number
  price: Change
  balance: Change
}

/** The coin lists after one change: only the coin that changed may be worked out again. */
export default async (): Promise<Row[]> => {
  const web = await bundle('web', { entry: 'scripts/bench/coinsApp.ts', folder: 'coins' })
  const network = await startDevnet({ port: 0, web })
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const page = await browser.newPage()
    await page.goto(network.url)
    // Polls until the object exists. The page assigns it in one go after its last measurement, so
    // a half-filled result can't be read.
    const handle = await page.waitForFunction(() => (globalThis as unknown as { result?: Result }).result)
    const { coins, all, price, balance } = (await handle.jsonValue())!
    const rowOf = (what: string, { time, changed }: Change): Row => ({
      what: `${what} among ${coins} coins, all lists read again`,
      measured: `${milliseconds(time)}, ${changed} coin${changed === 1 ? '' : 's'} worked out`,
      yardstick: `all coins for the first time ${milliseconds(all)}`,
      wanted: 'one coin, under 16 ms',
      good: changed === 1 && time < 16,
    })
    return [rowOf('One new price', price), rowOf('One new balance', balance)]
  } finally {
    await browser.close()
    await network.close()
  }
}
