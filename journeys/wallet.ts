import './disposal'
import {
  chromium,
  type Browser,
  type BrowserContext,
  type LaunchOptions,
  type Locator,
  type Page,
} from 'playwright-core'
import { startDevnet } from 'devnet'
import { findChromium } from '../scripts/lib/chromium'

const phone = { width: 390, height: 844 }

/** This machine under a name that the browser holds for another's: over plain http it offers less there. */
export const PLAIN_HOST = 'wallet.test'

/**
 * The wallet in a real browser against a local network of its own. `open` gives a new phone:
 * nothing that another one stored is there.
 */
export const startJourney = async (web = process.env['WALLET_BUILD'] ?? '.local/web', options: LaunchOptions = {}) => {
  const network = await startDevnet({ port: 0, web, controls: true })
  const browser: Browser = await chromium.launch({
    executablePath: findChromium(),
    args: [
      `--host-resolver-rules=MAP ${PLAIN_HOST} 127.0.0.1`,
      '--disable-quic',
      '--no-first-run',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
    ],
    ...options,
  })
  const phones: BrowserContext[] = []

  const open = async (path = '/'): Promise<Page> => {
    const context = await browser.newContext({ viewport: phone, permissions: ['clipboard-read', 'clipboard-write'] })
    context.setDefaultTimeout(60_000)
    phones.push(context)
    const page = await context.newPage()
    page.on('pageerror', error => console.error('In the page:', error.message))
    await page.goto(network.url + path)
    return page
  }

  const stop = async () => {
    await Promise.all(phones.map(context => context.close()))
    await browser.close()
    await network.close()
  }

  return { network, web, open, stop }
}

/** Drags a row to the left, which uncovers its button. */
export const swipeAside = async (page: Page, row: Locator): Promise<void> => {
  const { x, y } = (await row.boundingBox())!
  await page.mouse.move(x + 200, y + 5)
  await page.mouse.down()
  await page.mouse.move(x + 50, y + 5, { steps: 5 })
  await page.mouse.up()
}
