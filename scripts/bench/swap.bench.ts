import { chromium } from 'playwright-core'
import { ExchangeType, ownerless, paymentOf } from 'chain-sdk/protocol'
import { startDevnet } from 'devnet'
import { COINS } from 'devnet/src/seed/coins'
import { POOLS as SEEDED } from 'devnet/src/seed/pools'
import { createFirstKey } from '../../journeys/keys'
import { amountField, openSwap } from '../../journeys/swap'
import { bundle } from '../lib/bundle'
import { findChromium } from '../lib/chromium'
import { median, milliseconds, type Row } from './row'

const POOLS = 200
const KEYS = '123456.789012345'
const FROM = ownerless('bench')

/** Runs in the page: from the next key until the frame after it has been painted. */
const NEXT_KEY = `globalThis.drawn = new Promise(resolve => addEventListener('keydown', ({ timeStamp }) =>
  addEventListener('input', () => requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - timeStamp))),
    { capture: true, once: true }), { capture: true, once: true })), 0`

/** The real swap form, with the seeded pools and then with many. */
export default async (): Promise<Row[]> => {
  const network = await startDevnet({ port: 0, web: process.env['WALLET_BUILD'] ?? (await bundle('web')) })
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await page.goto(network.url)
    await createFirstKey(page, 'Bench')

    const timeKeys = async () => {
      const list = page.waitForResponse(/\/pools$/).then(answer => answer.json() as Promise<{ Result: unknown[] }>)
      await page.reload()
      await openSwap(page)
      await amountField(page, 'selltoken').click()
      const times: number[] = []
      for (const key of KEYS) {
        await page.evaluate(NEXT_KEY)
        await page.keyboard.press(key)
        times.push(await page.evaluate<number>('drawn'))
      }
      if ((await amountField(page, 'selltoken').inputValue()) !== KEYS) throw new Error('The form has lost keys.')
      return { pools: (await list).Result.length, usual: median(times), worst: Math.max(...times) }
    }
    const few = await timeKeys()

    const { chain } = network
    const tokens = COINS.map(({ tokenID }) => tokenID)
    const NftID = chain.giveTicket(FROM)
    for (const tokenID of tokens) chain.give(FROM, tokenID, 10n ** 15n)
    chain.mine()
    const pairs = tokens.flatMap((first, i) => tokens.slice(i + 1).map(second => [first, second]))
    for (let i = SEEDED.length; i < POOLS; i++) {
      for (const TokenID of pairs[i % pairs.length]!) {
        const half = { Type: ExchangeType.CONTRIBUTE, PoolID: '', PairHash: String(i), Amplifier: 10_000, NftID }
        const metadata = { ...half, TokenID, Amount: String(1e12) }
        chain.request({ from: FROM, coins: paymentOf(metadata), metadata })
      }
    }
    chain.mine()
    const many = await timeKeys()
    if (many.pools < POOLS) throw new Error(`Only ${many.pools} pools were loaded.`)

    return [
      {
        what: `A key in the swap form, with ${many.pools} pools`,
        measured: `${milliseconds(many.usual)}, at worst ${milliseconds(many.worst)}`,
        yardstick: `with ${few.pools} pools ${milliseconds(few.usual)}`,
        wanted: 'under 50 ms',
        good: many.worst < 50,
      },
    ]
  } finally {
    await browser.close()
    await network.close()
  }
}
