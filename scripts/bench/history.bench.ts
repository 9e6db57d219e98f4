/*
 * Checks that a coin's history opens and scrolls smoothly however long it is. One account gets a
 * short history in one coin and a long one in another; the page is started afresh before each
 * opening, and the two coins take turns. The scrolling is measured last, on the long history that
 * the final run left open. The node's answers are changed on their way to the page, so that the
 * entries carry memos.
 */
import { chromium, type Page } from 'playwright-core'
import { sealMemo } from 'chain-sdk/src/chain/memo'
import type { NodeTransaction } from 'chain-sdk/src/chain/node'
import { startDevnet } from 'devnet'
import { BTC_ID, ETH_ID, QIV_ID } from '@/constants/tokenIds'
import { otherDevice } from '../../journeys/history'
import { createFirstKey } from '../../journeys/keys'
import { bundle } from '../lib/bundle'
import { findChromium } from '../lib/chromium'
import { openCoin, ROW } from './firstRows'
import { median, milliseconds, type Row } from './row'
import { longestTask } from './tasks'

const FEW = 20
const MANY = 5000
const RUNS = 5

/** Runs in the page: flings the list down by a row a frame, then jumps to its end. */
const SCROLL = `(async () => {
  let list = document.querySelector('${ROW}')
  while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement
  for (let frame = 0; frame < 600; frame++) {
    list.scrollTop += 72
    await new Promise(requestAnimationFrame)
  }
  list.scrollTop = list.scrollHeight
  await new Promise(resolve => setTimeout(resolve, 1000))
  return { rows: Math.round(list.scrollHeight / 72), drawn: document.querySelectorAll('${ROW}').length }
})()`

/** Every payment carries a sealed memo, the dearest thing that an entry can hold. */
const addMemos = (page: Page, Message: string) =>
  page.route('**/node', async route => {
    // Other calls to the node pass untouched; just the answer with the account's transactions is
    // rewritten.
    if (!route.request().postData()?.includes('getaccounttransactions')) return route.continue()
    const answer = (await (await route.fetch()).json()) as { Result: { Transactions: NodeTransaction[] } }
    for (const { Outputs } of answer.Result.Transactions) Object.assign(Outputs[0]!, { Message })
    await route.fulfill({ json: answer })
  })

/** The real coin screen, each time just after a start: nothing of the history is known yet. */
export default async (): Promise<Row[]> => {
  // WALLET_BUILD names a bundle that is already built, which saves building one here.
  const network = await startDevnet({ port: 0, web: process.env['WALLET_BUILD'] ?? (await bundle('web')) })
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await page.goto(network.url)
    const account = (await otherDevice(network, await createFirstKey(page, 'Bench'))).getAccountByName('Anon')!
    const address = account.PaymentAddress
    // The single QIV payment is for the warm-up in firstRows: opening a coin waits for a row, and
    // a coin without history would never show one.
    for (const [tokenID, count] of Object.entries({ [QIV_ID]: 1, [BTC_ID]: FEW, [ETH_ID]: MANY }))
      for (let entry = 1; entry <= count; entry++) network.chain.give(address, tokenID, entry * 1e6)
    network.chain.mine()
    // Sealed once and put on all entries. The route stays in place over the reloads below, so it
    // has to be set before the first of them.
    await addMemos(page, sealMemo('For lunch', account.keys.privateKey, address))

    // Times one opening from a fresh start. The reload drops what the page holds in memory, so
    // neither coin gains from an earlier opening.
    const firstRows = async (name: string) => {
      await page.reload()
      await page.getByRole('tab', { name: 'Wallet' }).click()
      // Brings the screen's script, whose download would hide the difference.
      await openCoin(page, 'Privacy')
      await page.getByLabel('Back', { exact: true }).last().click()
      // Lets the work of the start and of the warm-up settle, so that it doesn't run into the
      // timed opening.
      await page.waitForTimeout(1500)
      return openCoin(page, name)
    }
    const [few, many]: [number[], number[]] = [[], []]
    for (let run = 0; run < RUNS; run++) {
      few.push(await firstRows('Bitcoin'))
      // The long history has to be the second of the two: the scrolling below moves the list that
      // the last opening left on the screen.
      many.push(await firstRows('Ethereum'))
    }
    // The rest of the history arrives while the list moves.
    const { result, ...longest } = await longestTask(page, () => page.evaluate<{ rows: number; drawn: number }>(SCROLL))
    const { rows, drawn } = result
    // The row count is the list's height divided by 72, the height of a row. Any other number than
    // 5000 means that the history didn't arrive in full or that rows have another height, and then
    // the scrolling time would say nothing about a long list.
    if (rows !== MANY) throw new Error(`The list has ${rows} rows.`)

    return [
      {
        what: `First rows of a history of ${MANY} entries`,
        measured: milliseconds(median(many)),
        yardstick: `of ${FEW} entries ${milliseconds(median(few))}`,
        wanted: 'at most 3 times that',
        good: median(many) <= 3 * median(few),
      },
      {
        what: 'Longest task while scrolling it',
        measured: `${milliseconds(longest.work)} of work, ${milliseconds(longest.clock)} by the clock`,
        yardstick: `${drawn} of ${rows} rows drawn`,
        wanted: 'under 50 ms',
        good: longest.work < 50,
      },
    ]
  } finally {
    await browser.close()
    await network.close()
  }
}
