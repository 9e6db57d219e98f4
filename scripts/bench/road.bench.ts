/*
 * Finds the longest main-thread task in three stretches of a returning user's visit: the first
 * script, the way to the tab bar, and a send followed by a swap. One visit sets up a wallet with
 * coins; the measured ones walk the same road and then read the browser's record of long tasks. An
 * empty app is visited in turn with the wallet and gives the yardstick.
 */
import type { Page } from 'playwright-core'
import { bundle } from '../lib/bundle'
import { newPayer, walkRoad } from './road'
import { median, milliseconds, type Row } from './row'
import { EARLIER_VISITS, startBrowser } from './startTimes'

const RUNS = 5
/**
 * The browser reports a task as long from just over 50 ms, so this limit is met when the median
 * run has no long task at all.
 */
const LIMIT = 50

/** Runs in the page: its tasks of over 50 ms so far, and when its first script had ended. */
const LONG_TASKS = `(() => {
  const watch = new PerformanceObserver(() => undefined)
  watch.observe({ type: 'longtask', buffered: true })
  return {
    tasks: watch.takeRecords().map(({ startTime, duration }) => ({ startTime, duration })),
    loaded: performance.getEntriesByType('navigation')[0].domContentLoadedEventStart,
  }
})()`

interface LongTasks {
  tasks: { startTime: number; duration: number }[]
  loaded: number
}

/** The longest task of each stretch; 0 where none was long. */
const longestTasks = async (page: Page) => {
  const drawn = await page.evaluate<number>('window.drawn')
  const { tasks, loaded } = await page.evaluate<LongTasks>(LONG_TASKS)
  // A task belongs to the stretch in which it starts, even if it ends in the next. With the first
  // script over at 400 ms, a task that starts at 380 and lasts 60 counts as script.
  const longest = (from: number, to: number) =>
    Math.max(0, ...tasks.filter(({ startTime }) => startTime >= from && startTime < to).map(task => task.duration))
  return { script: longest(0, loaded), start: longest(loaded, drawn), road: longest(drawn, Infinity) }
}

type Tasks = Awaited<ReturnType<typeof longestTasks>>

const shown = (time: number) => (time ? milliseconds(time) : `none over ${LIMIT} ms`)

/** A returning user starts the app, sends and swaps. */
export default async (): Promise<Row[]> => {
  const wallet = await startBrowser(process.env['WALLET_BUILD'] ?? (await bundle('web')), '[role=tab]')
  const emptyWeb = await bundle('web', { entry: 'scripts/bench/emptyApp.tsx', folder: 'empty' })
  const empty = await startBrowser(emptyWeb, '[data-testid=ready]')
  try {
    // Not measured. It leaves behind the wallet and the coins that the later walks spend from.
    await wallet.visit(page => newPayer(page, wallet.network))
    const walks: Tasks[] = []
    const yardsticks: Tasks[] = []
    for (let run = 0; run < EARLIER_VISITS + RUNS; run++) {
      // The tasks are read inside the visit, after the walk, as the record belongs to the open
      // page.
      walks.push(await wallet.visit(page => walkRoad(page, wallet.network).then(() => longestTasks(page))))
      yardsticks.push(await empty.visit(longestTasks))
    }
    const row = (what: string, stretch: keyof Tasks): Row => {
      // The earliest visits are dropped. Of the five that remain the third longest counts, so two
      // slow runs do not decide the figure.
      const usual = (runs: Tasks[]) => median(runs.slice(EARLIER_VISITS).map(run => run[stretch]))
      return {
        what: `Longest task ${what}`,
        measured: shown(usual(walks)),
        yardstick: `empty app: ${shown(usual(yardsticks))}`,
        wanted: `at most ${LIMIT} ms`,
        good: usual(walks) <= LIMIT,
      }
    }
    return [
      row('of the first script', 'script'),
      row('from there to the tab bar', 'start'),
      row('from there through a send and a swap', 'road'),
    ]
  } finally {
    await Promise.all([wallet.stop(), empty.stop()])
  }
}
