import type { BrowserContext, LaunchOptions, Locator, Page } from 'playwright-core'
import { startDevnet, type Devnet } from 'devnet'
import { launchBrowser } from './browser'
import type { System } from './phone/device'

const frame = { width: 390, height: 844 }

/** The phone that the journeys run on; undefined in a browser. */
export const playedPhone = (globalThis as { PLAYED_PHONE?: System }).PLAYED_PHONE

/** This machine under a name that the browser holds for another's: over plain http it offers less there. */
export const PLAIN_HOST = 'wallet.test'

// A fault of the app fails the test in which it shows, even if the journey went on.
if (playedPhone) afterEach(async () => (await import('./phone/journey')).checkPhones())

const startBrowser = async (network: Devnet, options: LaunchOptions) => {
  const browser = await launchBrowser(`MAP ${PLAIN_HOST} 127.0.0.1`, options)
  const phones: BrowserContext[] = []

  const open = async (path = '/'): Promise<Page> => {
    const context = await browser.newContext({ viewport: frame, permissions: ['clipboard-read', 'clipboard-write'] })
    context.setDefaultTimeout(60_000)
    phones.push(context)
    await context.addInitScript(() => void (globalThis.pressesAtOnce = true))
    const page = await context.newPage()
    page.on('pageerror', error => console.error('In the page:', error.message))
    await page.goto(network.url + path)
    return page
  }

  const stop = async () => {
    await Promise.all(phones.map(context => context.close()))
    await browser.close()
  }

  return { open, stop }
}

/**
 * The wallet against a local network of its own, in a real browser or on a played phone. `open` gives a new phone:
 * nothing that another one stored is there.
 */
export const startJourney = async (web = process.env['WALLET_BUILD'] ?? '.local/web', options: LaunchOptions = {}) => {
  const network = await startDevnet({ port: 0, web, controls: true })
  const { open, stop } = playedPhone
    ? (await import('./phone/journey')).startPhones(playedPhone, network)
    : await startBrowser(network, options)
  return {
    network,
    web,
    open,
    stop: async () => {
      await stop()
      await network.close()
    },
  }
}

/** Drags a row to the left, which uncovers its button. */
export const swipeAside = async (page: Page, row: Locator): Promise<void> => {
  const { x, y } = (await row.boundingBox())!
  await page.mouse.move(x + 200, y + 5)
  await page.mouse.down()
  await page.mouse.move(x + 50, y + 5, { steps: 5 })
  await page.mouse.up()
}
