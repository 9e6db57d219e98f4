import type { CDPSession, Page } from 'playwright-core'
import { serveVirtualNode } from '../../journeys/nodeList'
import { routes } from '../../journeys/routes'
import { startJourney } from '../../journeys/wallet'
import { bundle } from '../lib/bundle'
import { PROBE } from './leakProbe'
import { enterWithSubjects } from './leakSubjects'
import type { Row } from './row'

const ROUNDS = Number(process.env['LEAK_ROUNDS'] ?? 100)
/** Names of routes with commas between them, to find the one that leaks. */
const ROUTES: string[] = process.env['LEAK_ROUTES']?.split(',') ?? routes
const PAGES = Math.min(3, ROUTES.length)
/** Longer than the pause of any screen that polls. */
const WATCH = 35_000

const KINDS = {
  heap: 'KB of script data',
  nodes: 'elements',
  listeners: 'listeners on elements',
  subscribers: 'followers of the store',
  timers: 'timers',
  sockets: 'open connections',
  requests: `requests in ${WATCH / 1000} s`,
}
type Counts = Record<keyof typeof KINDS, number>

/** Kinds of the heap's entries that are the app's data. The rest is mostly compiled code, which grows as it runs hot. */
const DATA = /^(object|closure|array|regexp|number|bigint|(concatenated |sliced )?string)$/

const dataSize = async (session: CDPSession): Promise<number> => {
  const chunks: string[] = []
  session.on('HeapProfiler.addHeapSnapshotChunk', ({ chunk }) => chunks.push(chunk))
  await session.send('HeapProfiler.takeHeapSnapshot')
  const { snapshot, nodes } = JSON.parse(chunks.join('')) as {
    snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }
    nodes: number[]
  }
  const {
    node_fields: fields,
    node_types: [kinds],
  } = snapshot.meta
  const size = fields.indexOf('self_size')
  let bytes = 0
  for (let at = 0; at < nodes.length; at += fields.length) if (DATA.test(kinds[nodes[at]!]!)) bytes += nodes[at + size]!
  return Math.round(bytes / 1024)
}

/** What the page holds once the work of the last screen has ended, and what it still asks for. */
const count = async (page: Page): Promise<Counts> => {
  await page.waitForTimeout(15_000)
  const asked: string[] = []
  const note = (request: { url(): string }) => asked.push(request.url())
  page.on('request', note)
  await page.waitForTimeout(WATCH)
  page.off('request', note)

  const session = await page.context().newCDPSession(page)
  // An element goes only in the collection after that of the script's objects which held it.
  for (let pass = 0; pass < 3; pass++) await session.send('HeapProfiler.collectGarbage')
  const heap = await dataSize(session)
  const { nodes, jsEventListeners } = await session.send('Memory.getDOMCounters')
  await session.detach()
  const pending = await page.evaluate<Pick<Counts, 'timers' | 'sockets' | 'subscribers'>>('pending()')
  return { heap, nodes, listeners: jsEventListeners, requests: asked.length, ...pending }
}

/** A wallet of its own goes through its share of the routes. */
const measure = async (web: string, share: string[]) => {
  const { network, open, stop } = await startJourney(web)
  const node = await serveVirtualNode('key')
  try {
    const page = await open('/?page=app')
    await page.addInitScript(PROBE)
    const subjects = await enterWithSubjects(page, network, node.entry)
    const visitAll = async (times: number) => {
      for (const route of share)
        await page.evaluate(`visit(...${JSON.stringify([route, subjects[route] ?? {}, times])})`)
    }
    const { requests, timers, sockets } = await count(page)
    // The first visits load code and fill caches, and a tab stays once it was opened.
    await visitAll(3)
    const before = await count(page)
    await visitAll(ROUNDS)
    return { before: { ...before, requests, timers, sockets }, after: await count(page) }
  } finally {
    node.stop()
    await stop()
  }
}

/** For caches that fill. A screen that stayed behind at each visit would weigh many times that. */
const HEAP_SLACK = 0.03

/** Opens and leaves every screen, again and again. */
export default async (): Promise<Row[]> => {
  const web =
    process.env['GALLERY_BUILD'] ?? (await bundle('web', { entry: 'journeys/gallery/index.tsx', folder: 'gallery' }))
  const shares = Array.from({ length: PAGES }, (_, page) => ROUTES.filter((_route, at) => at % PAGES === page))
  const results = await Promise.all(shares.map(share => measure(web, share)))

  return (Object.keys(KINDS) as (keyof Counts)[]).map(kind => {
    const sum = (when: 'before' | 'after') => results.reduce((total, result) => total + result[when][kind], 0)
    const slack = kind === 'heap' ? HEAP_SLACK : 0
    return {
      what: `${ROUTES.length} screens opened and left ${ROUNDS} times, in ${PAGES} wallets`,
      measured: `${sum('after')} ${KINDS[kind]}`,
      yardstick: `${sum('before')} before`,
      wanted: slack ? `within ${slack * 100} %` : 'no more',
      good: sum('after') <= sum('before') * (1 + slack),
    }
  })
}
