/*
 * Times the Node screen with 50 virtual nodes: how soon their rows are drawn after the click that
 * opens it, and how soon the status dots of the living and of the silent ones follow. For each
 * list, the nodes are stored, a watcher is set up in the page, the screen is opened and the
 * watcher's times are read. The screen is then left again, so that the next list starts without
 * old rows.
 */
import { chromium } from 'playwright-core'
import { startDevnet } from 'devnet'
import { createFirstKey } from '../../journeys/keys'
import { openNodes, serveVirtualNode, storeNodes } from '../../journeys/nodeList'
import { bundle } from '../lib/bundle'
import { findChromium } from '../lib/chromium'
import { milliseconds, type Row } from './row'

/**
 * Must be even, as half of it is used as the count of living nodes.
 */
const NODES = 50

/** Runs in the page: from the last click until so many rows are drawn, and so many status dots. */
const watch = (rows: number, dots: number[]) => `{
  let clicked
  addEventListener('click', ({ timeStamp }) => (clicked = timeStamp), true)
  const until = (id, count) => new Promise(resolve => {
    const look = () => document.querySelectorAll('[data-testid=' + id + ']').length >= count
      ? resolve(performance.now() - clicked) : requestAnimationFrame(look)
    look()
  })
  globalThis.times = Promise.all([until('node-row', ${rows}), ...[${dots}].map(count => until('node-status', count))])
}; 0`

/** The Node screen with virtual nodes whose keys are known, every second one silent. */
export default async (): Promise<Row[]> => {
  const network = await startDevnet({ port: 0, web: process.env['WALLET_BUILD'] ?? (await bundle('web')) })
  const browser = await chromium.launch({ executablePath: findChromium() })
  // Node 1 is served under key1, which its entry below also names as its mining key. The single
  // row is therefore timed with entries[1], a node that answers.
  const nodes = await Promise.all(Array.from({ length: NODES }, (_, i) => serveVirtualNode(i % 2 ? `key${i}` : '')))
  const entries = nodes.map(({ entry }, i) => ({
    ...entry,
    minerInfo: { ...entry.minerInfo, publicKey: `public${i}` },
    keyInfo: { publicKeyMining: `key${i}` },
  }))
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
    await page.goto(network.url)
    await createFirstKey(page, 'Bench')

    const timeList = async (list: object[], dots: number[]) => {
      await storeNodes(page, list)
      // Must run before the screen opens, to catch the click. The script ends in 0 because
      // evaluate would otherwise wait for the promise, which cannot settle until openNodes has
      // run.
      await page.evaluate(watch(list.length, dots))
      await openNodes(page)
      const times = await page.evaluate<number[]>('times')
      await page.getByLabel('Back', { exact: true }).filter({ visible: true }).last().click()
      // Rows still in the document would satisfy the next watcher at once.
      await page.getByTestId('node-row').first().waitFor({ state: 'detached' })
      return times
    }
    await timeList([entries[1]!], [1]) // fetches the screen's script
    const [oneRow = 0] = await timeList([entries[1]!], [1])
    // The times come in the order asked for: 50 rows, 25 dots, 50 dots. The last includes the
    // silent nodes, so if all dots take 2000 ms, the first 25 must be there in less than 1000 ms.
    const [rows = 0, living = 0, all = 0] = await timeList(entries, [NODES / 2, NODES])

    return [
      {
        what: `The rows of ${NODES} virtual nodes`,
        measured: milliseconds(rows),
        yardstick: `of one ${milliseconds(oneRow)}`,
        wanted: 'under 500 ms',
        good: rows < 500,
      },
      {
        what: `The state of the ${NODES / 2} living ones`,
        measured: milliseconds(living),
        yardstick: `of the silent ones ${milliseconds(all)}`,
        wanted: 'under half of that',
        good: living < all / 2,
      },
    ]
  } finally {
    nodes.forEach(node => node.stop())
    await browser.close()
    await network.close()
  }
}
