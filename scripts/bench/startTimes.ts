import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium, type Page } from 'playwright-core'
import { startDevnet } from 'devnet'
import { findChromium } from '../lib/chromium'
import { median } from './row'

/** A browser keeps a script's compiled form from its third visit on. */
export const EARLIER_VISITS = 3

/** Runs in the page: `drawn` gives the time from the address to the first frame that shows the element. */
export const stopwatch = (selector: string) => `
  window.drawn = new Promise(stop => {
    const watch = new MutationObserver(() => {
      if (!document.querySelector(${JSON.stringify(selector)})) return
      watch.disconnect()
      requestAnimationFrame(() => setTimeout(() => stop(performance.now())))
    })
    watch.observe(document, { childList: true, subtree: true })
  })`

/** Only a profile on disk keeps compiled scripts between visits. */
export type Profile = 'throw-away profile' | 'profile on disk'

const openProfile = async (profile: Profile) => {
  const executablePath = findChromium()
  const viewport = { width: 390, height: 844 }
  if (profile === 'throw-away profile') {
    const running = await chromium.launch({ executablePath })
    return { browser: await running.newContext({ viewport }), close: () => running.close() }
  }
  const folder = await mkdtemp(join(tmpdir(), 'bench-'))
  const browser = await chromium.launchPersistentContext(folder, { executablePath, viewport })
  const close = async () => {
    await browser.close()
    await rm(folder, { recursive: true, force: true, maxRetries: 20, retryDelay: 50 })
  }
  return { browser, close }
}

/**
 * A running browser, and a local network that serves it the bundle in `web`. A start is over when `selector` is on
 * the page.
 */
export const startBrowser = async (web: string, selector: string, profile: Profile = 'profile on disk') => {
  const network = await startDevnet({ port: 0, web })
  const { browser, close } = await openProfile(profile)

  /** Opens the app in a new tab, for as long as `work` takes. */
  const visit = async <T>(work: (page: Page) => Promise<T>, slowdown = 1): Promise<T> => {
    const page = await browser.newPage()
    try {
      const tools = await browser.newCDPSession(page)
      await tools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
      await page.addInitScript(`globalThis.pressesAtOnce = true; ${stopwatch(selector)}`)
      await page.goto(network.url, { waitUntil: 'commit' })
      return await work(page)
    } finally {
      await page.close()
    }
  }

  const stop = async () => {
    await close()
    await network.close()
  }

  return { network, visit, stop }
}

type Browser = Awaited<ReturnType<typeof startBrowser>>

/** The median time of a start in each browser. They take turns, so that a busy machine slows them all alike. */
export const startTimes = async (browsers: Browser[], slowdown: number, runs: number): Promise<number[]> => {
  const times = browsers.map((): number[] => [])
  for (let run = 0; run < EARLIER_VISITS + runs; run++) {
    for (const [i, { visit }] of browsers.entries()) {
      times[i]!.push(await visit(page => page.evaluate<number>('window.drawn'), slowdown))
    }
  }
  return times.map(all => median(all.slice(EARLIER_VISITS)))
}
