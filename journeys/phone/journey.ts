import type { Browser, Page } from 'playwright-core'
import type { Devnet } from 'devnet'
import { launchBrowser } from '../browser'
import type { System } from './device'
import { createPage } from './page'
import { startPhone, type Phone } from './phone'

const phones = new Map<Page, Phone>()

/** The test's environment calls it. An error of the journey's own kind is the journey's own. */
const onStrayError = (error: unknown) => {
  if (error instanceof Error) return
  const phone = [...phones.values()].at(-1)
  phone?.device.fail(`The app let a promise fail: ${(error as Error)?.stack ?? String(error)}`)
}
Object.assign(globalThis, { onStrayError })

/** Opens played phones in the place of a browser's pages. */
export const startPhones = (system: System, { url }: Devnet) => {
  let browser: Promise<Browser> | undefined
  const launch = () => {
    const near = url.replace('http://', '')
    browser ??= launchBrowser(`MAP localhost:8100 ${near},MAP 10.0.2.2:8100 ${near}`)
    return browser
  }
  return {
    open: async () => {
      const phone = await startPhone(system, url, launch)
      const page = createPage(phone)
      phones.set(page, phone)
      return page
    },
    stop: async () => {
      for (const phone of phones.values()) phone.stop()
      await (await browser)?.close()
    },
  }
}

/** The page of the web view that shows. */
export const webPageOf = async (page: Page): Promise<Page> => {
  const phone = phones.get(page)!
  return phone.until(() => phone.run().webPages().at(-1), 'a web page')
}

/** Taps a message that the system shows, once the app listens. */
export const tapMessage = async (page: Page, data: object): Promise<void> => {
  const phone = phones.get(page)!
  await phone.until(() => phone.run().isListening(), 'the app to listen for messages')
  phone.run().tapMessage(data)
}

/** Fails if the app on one of them had a fault. */
export const checkPhones = () => Promise.all([...phones.values()].map(phone => phone.checkFault()))
