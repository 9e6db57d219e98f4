import type { Page } from 'playwright-core'

interface TraceEvent {
  name: string
  pid: number
  tid: number
  args: { name?: string }
  /** Microseconds by the clock, and those in which the thread really ran: a busy machine stretches the first. */
  dur?: number
  tdur?: number
}

/**
 * The page's longest task during some work, in milliseconds. The work must not look for anything on the page meanwhile:
 * that is a task of the page as well.
 */
export const longestTask = async <Result>(page: Page, work: () => Promise<Result>) => {
  const browser = page.context().browser()!
  await browser.startTracing(page, { categories: ['toplevel'] })
  const result = await work()
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] }
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid} ${tid}`
  const pages = new Set(traceEvents.filter(({ args }) => args?.name === 'CrRendererMain').map(threadOf))
  const tasks = traceEvents.filter(event => event.name.endsWith('RunTask') && pages.has(threadOf(event)))
  const most = (field: 'dur' | 'tdur') => tasks.reduce((time, task) => Math.max(time, task[field] ?? 0), 0) / 1000
  if (!most('tdur')) throw new Error('The trace holds no task of the page.')
  return { result, work: most('tdur'), clock: most('dur') }
}
