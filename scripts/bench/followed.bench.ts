import { chromium, type Page } from 'playwright-core'
import { startDevnet } from 'devnet'
import { coinRow, openAssets, pullCoinList } from '../../journeys/assets'
import { otherDevice } from '../../journeys/history'
import { importFirstKey } from '../../journeys/keys'
import { bundle } from '../lib/bundle'
import { findChromium } from '../lib/chromium'
import { median, milliseconds, type Row } from './row'
import { longestTask } from './tasks'

const FEW = 10
const MANY = 100
const RUNS = 5
const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

const idOf = (coin: number) => coin.toString(16).padStart(64, '0')

/** Runs in the page before its scripts: `skip` is time that has passed at once, so that nothing kept is still fresh. */
const CLOCK = `globalThis.skip = 0; { const now = Date.now; Date.now = () => now() + skip }`

/** The coin service lists these coins too, each with a price that moves. */
const listCoins = (page: Page, count: number) =>
  page.route('**/coins/tokenlist', async route => {
    const answer = (await (await route.fetch()).json()) as { Result: { TokenID: string; Symbol: string }[] }
    const model = answer.Result.find(({ Symbol }) => Symbol === 'LINK')!
    for (let coin = 1; coin <= count; coin++) answer.Result.push({ ...model, TokenID: idOf(coin), Symbol: `C${coin}` })
    await route.fulfill({ json: answer })
  })

/** The real coin list of an account that follows many coins, pulled down: all prices and one balance are new. */
export default async (): Promise<Row[]> => {
  const network = await startDevnet({ port: 0, web: process.env['WALLET_BUILD'] ?? (await bundle('web')) })
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const address = (await otherDevice(network, PHRASE)).getAccountByName('Anon')!.PaymentAddress
    const give = (coin: number) => network.chain.give(address, idOf(coin), 1e9)

    const refresh = async (count: number) => {
      // A new account follows what it holds.
      for (let coin = 1; coin <= count; coin++) if (!network.chain.balance(address, idOf(coin))) give(coin)
      network.chain.mine()
      const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
      await page.addInitScript(CLOCK)
      await listCoins(page, count)
      await page.goto(network.url)
      await importFirstKey(page, 'Bench', PHRASE)
      await openAssets(page)
      const last = coinRow(page, `C${count}`)
      await last.getByText(`1 C${count}`, { exact: true }).waitFor()

      const tasks: number[] = []
      for (let run = 1; run <= RUNS; run++) {
        give(count)
        network.chain.mine()
        await page.evaluate('skip += 60_000, 0')
        const { work } = await longestTask(page, async () => {
          // The second pull comes while all that the first one read is still fresh.
          for (let pull = 0; pull < 2; pull++) {
            await pullCoinList(page)
            await page.waitForTimeout(2000)
          }
        })
        tasks.push(work)
        await last.getByText(`${1 + run} C${count}`, { exact: true }).waitFor()
      }
      await page.close()
      return median(tasks)
    }
    const few = await refresh(FEW)
    const many = await refresh(MANY)
    return [
      {
        what: `Longest task of a refresh with ${MANY} followed coins`,
        measured: milliseconds(many),
        yardstick: `with ${FEW} coins ${milliseconds(few)}`,
        wanted: 'under 50 ms',
        good: many < 50,
      },
    ]
  } finally {
    await browser.close()
    await network.close()
  }
}
