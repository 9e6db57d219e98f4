/*
 * Opens the wallet in several tabs of one browser and checks that just one of them runs it while
 * the others say so and wait their turn. The turn has to pass on after a crash or a close, but not
 * at a reload, and a tab that the system has put to sleep must not hold it up. look and putAside
 * imitate what a phone does to tabs; the last test needs a browser with other flags and starts its
 * own.
 */
import type { Page } from 'playwright-core'
import { PLAIN_HOST, startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
let first: Page
beforeAll(async () => void (journey = await startJourney()))
beforeEach(async () => void (first = await journey.open()))
afterAll(() => journey.stop())

const look = (tab: Page, visibilityState: DocumentVisibilityState) =>
  tab.evaluate(value => {
    // Stays configurable because it is defined anew at each change; otherwise the second call on a
    // tab would throw.
    Object.defineProperty(document, 'visibilityState', { value, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, visibilityState)

/** As phones do: the tab is hidden, and nothing in it runs until it is looked at again. */
const putAside = async (tab: Page) => {
  // Hidden first, then paused: a paused tab no longer runs scripts, so it could not be told
  // afterwards. Waking goes the other way round, and detaching the debugger is what lets scripts
  // run again.
  await look(tab, 'hidden')
  const debug = await tab.context().newCDPSession(tab)
  await debug.send('Debugger.enable')
  await debug.send('Debugger.pause')
  return async () => {
    await debug.detach()
    await look(tab, 'visible')
  }
}

// Under the second address the browser has no locks to offer.
test.each(['127.0.0.1', PLAIN_HOST])(
  'one tab at a time runs the wallet at %s: it may be reloaded, and the next one goes on when it crashes or is closed',
  async host => {
    const url = journey.network.url.replace('127.0.0.1', host)
    const open = async () => {
      const tab = await first.context().newPage()
      await tab.goto(url)
      return tab
    }
    await first.goto(url)
    await first.getByText('Create your master key').waitFor()
    const second = await open()
    await second.getByText('Your wallet is open in another tab').waitFor()

    // Opened behind the others, and never looked at.
    const behind = await first.context().newPage()
    // Set before the page's own scripts, so that the tab counts as hidden from its first moment.
    await behind.addInitScript(() =>
      Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true }),
    )
    await behind.goto(url)
    await behind.getByText('Your wallet is open in another tab').waitFor()
    await putAside(behind)

    // The second tab sleeps through the reload, so the first must get the wallet back without an
    // answer from it. The tab behind sleeps on to the end and must not block the later changes.
    const lookAgain = await putAside(second)
    await first.reload()
    await first.getByText('Create your master key').waitFor()
    await lookAgain()
    // The crash makes goto fail, which is expected here and therefore caught.
    await Promise.all([first.waitForEvent('crash'), first.goto('chrome://crash').catch(() => undefined)])
    await second.getByText('Create your master key').waitFor()

    const third = await open()
    await third.getByText('Your wallet is open in another tab').waitFor()
    await second.close()
    await third.getByText('Create your master key').waitFor()
  },
)

test('a wallet that was left and returned to by the arrow never runs beside the one opened meanwhile', async () => {
  // Playwright switches the back-forward cache off by default. Without that flag the browser may
  // keep a page that was left and let it run on at a return.
  const keeping = await startJourney(journey.web, { ignoreDefaultArgs: ['--disable-back-forward-cache'] })
  try {
    const { url } = keeping.network
    first = await keeping.open()
    await first.getByText('Create your master key').waitFor()
    // The listener lives in this document alone. A document taken from the cache would still have
    // it and leave the mark; one loaded afresh would not.
    await first.evaluate(() => window.addEventListener('pageshow', () => sessionStorage.setItem('ran on', 'yes')))
    await first.goto(`${url}/faucet/`)
    const second = await first.context().newPage()
    await second.goto(url)
    await second.getByText('Create your master key').waitFor()

    // Waits for the change of page and no more, since a page from the cache doesn't load again.
    await first.goBack({ waitUntil: 'commit' })
    await first.getByText('Your wallet is open in another tab').waitFor()
    expect(await first.evaluate(() => sessionStorage.getItem('ran on'))).toBeNull()
  } finally {
    await keeping.stop()
  }
})
