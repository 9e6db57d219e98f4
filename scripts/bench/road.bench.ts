import type { Page } from 'playwright-core'
import { bundle } from '../lib/bundle'
import { newPayer, walkRoad } from './road'
import { median, milliseconds, type Row } from './row'
import { EARLIER_VISITS, startBrowser } from './startTimes'

const RUNS = 5
const LIMIT = 50

/** Runs in the page: the tasks of over 50 ms since the address was opened. */
const LONG_TASKS = `new Promise(resolve => {
  const watch = new PerformanceObserver(() => undefined)
  watch.observe({ type: 'longtask', buffered: true })
  resolve(watch.takeRecords().map(({ startTime, duration }) => ({ startTime, duration })))
})`

/** The longest task before the first frame of the tab bar, and after it; 0 where none was long. */
const longestTasks = async (page: Page) => {
  const drawn = await page.evaluate<number>('window.drawn')
  const tasks = await page.evaluate<{ startTime: number; duration: number }[]>(LONG_TASKS)
  const longest = (some: typeof tasks) => Math.max(0, ...some.map(({ duration }) => duration))
  return {
    start: longest(tasks.filter(({ startTime }) => startTime < drawn)),
    road: longest(tasks.filter(({ startTime }) => startTime >= drawn)),
  }
}

const shown = (time: number) => (time ? milliseconds(time) : `none over ${LIMIT} ms`)

/** A returning user starts the app, sends and swaps. */
export default async (): Promise<Row[]> => {
  const wallet = await startBrowser(process.env['WALLET_BUILD'] ?? (await bundle('web')), '[role=tab]')
  const emptyWeb = await bundle('web', { entry: 'scripts/bench/emptyApp.tsx', folder: 'empty' })
  const empty = await startBrowser(emptyWeb, '[data-testid=ready]')
  try {
    await wallet.visit(page => newPayer(page, wallet.network))
    const runs = []
    for (let run = 0; run < EARLIER_VISITS + RUNS; run++) {
      const tasks = await wallet.visit(page => walkRoad(page, wallet.network).then(() => longestTasks(page)))
      runs.push({ ...tasks, empty: (await empty.visit(longestTasks)).start })
    }
    const counted = runs.slice(EARLIER_VISITS)
    const usual = (part: 'start' | 'road' | 'empty') => median(counted.map(run => run[part]))
    const row = (what: string, time: number): Row => ({
      what: `Longest task ${what}`,
      measured: shown(time),
      yardstick: `start of the empty app: ${shown(usual('empty'))}`,
      wanted: `at most ${LIMIT} ms`,
      good: time <= LIMIT,
    })
    return [row('of the start', usual('start')), row('from the tab bar through a send and a swap', usual('road'))]
  } finally {
    await Promise.all([wallet.stop(), empty.stop()])
  }
}
