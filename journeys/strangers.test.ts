/*
 * Sends the wallet input that it did not make itself: push messages with odd screens and
 * parameters, pages of the local network in a frame, and a foreign page that frames the wallet.
 * The tests share one page with one key, and a reload before each brings it back to its start.
 * Most steps go through pushTo, which opens a screen by a message, and goBack, which closes it and
 * waits for the tab bar as proof that the wallet still stands.
 */
import type { Page } from 'playwright-core'
import { createFirstKey } from './keys'
import { openByPush } from './push'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  await createFirstKey(page, 'Alice')
})
beforeEach(() => page.reload())
afterAll(() => journey.stop())

/**
 * The parameters travel as one query string, so a row can hold text like "params=abc", where the
 * value is no JSON.
 */
const pushTo = (Screen: string, ScreenParams = '') => openByPush(journey.network, page, Screen, { ScreenParams })
const goBack = async () => {
  // Takes the last Back button, that of the topmost screen, since screens below may have one too.
  await page.getByLabel('Back', { exact: true }).last().click()
  await page.getByRole('tab', { name: 'More' }).waitFor()
}

test.each([
  ['MasterKeyPhrase', '', 'There is nothing to show here.'],
  ['RepairingSetupNode', 'isRepairing=true&verifyProductCode=abc', 'There is no setup to continue here.'],
  ['ExportAccount', '', 'No keychain was chosen.'],
  ['ExportAccountModal', 'params=abc', 'No key was chosen.'],
  ['TxHistoryDetail', '', 'No transaction was chosen.'],
  ['TxHistoryReceive', 'data=abc', 'No transaction was chosen.'],
])('a message that opens %s with "%s" costs that screen at most', async (screen, params, text) => {
  await pushTo(screen, params)
  await page.getByText(text).waitFor()
  await goBack()
})

test.each([
  ['MainTabBar', 'screen=More&params=abc'],
  ['App', 'screen=MainTabBar&params=abc&state=abc'],
])('a message to the navigator %s with "%s" leaves the wallet standing', async (navigator, params) => {
  await pushTo(navigator, params)
  // The second message shows that navigation still works after the first one; an unbroken screen
  // alone would not prove that.
  await pushTo('ExportAccount')
  await page.getByText('No keychain was chosen.').waitFor()
  await goBack()
})

test('the browser’s Back works at once after a walk through a site', async () => {
  await pushTo('Community')
  const site = page.frameLocator('iframe')
  // A link followed inside a frame adds to the history of the whole tab. If such entries were left
  // behind, the one history.back() below would step through them and ExportAccount would stay
  // open.
  await site.getByRole('link').first().click()
  await site.getByRole('link', { name: 'Community' }).waitFor()
  await goBack()
  await pushTo('ExportAccount')
  await page.getByText('No keychain was chosen.').waitFor()
  await page.evaluate(() => history.back())
  await page.getByText('No keychain was chosen.').waitFor({ state: 'detached' })
})

test('the local network’s pages have the wallet’s dark ground, also on a system that prefers light', async () => {
  const faucet = await journey.open('/faucet/')
  expect(await faucet.evaluate(() => getComputedStyle(document.body).backgroundColor)).toBe('rgb(26, 26, 26)')
})

test('Refresh stays on the page that the user went to', async () => {
  await pushTo('Community')
  const site = page.frameLocator('iframe')
  const link = site.getByRole('link').first()
  // Read before the click, as the link is gone once its page is open.
  const title = await link.locator('span').first().innerText()
  await link.click()
  const heading = site.getByRole('heading', { name: title })
  // Overwrites the heading so that the locator, which searches by the title, finds nothing. It
  // matches again when the same page has been loaded afresh; a refresh that went to the start page
  // would never bring it back.
  await heading.evaluate(element => (element.textContent = 'Stale'))
  await page.getByLabel('Refresh').click()
  await heading.waitFor()
  await page.getByLabel('Previous page').click()
  await site.getByRole('heading', { name: 'Community' }).waitFor()
  await goBack()
})

test('a script in a page of the local network reaches nothing that the wallet stored', async () => {
  // Evaluated inside a page, so it must not use anything from outside itself. The run in the
  // wallet comes first, to show that "refused" further down is due to the page and not to the
  // browser.
  const readStorage = () =>
    indexedDB.databases().then(
      () => 'read',
      () => 'refused',
    )
  expect(await page.evaluate(readStorage)).toBe('read')

  await pushTo('Community')
  const body = page.frameLocator('iframe').getByRole('heading')
  const opened = page.context().waitForEvent('page')
  // Opens the framed page in a tab of its own, where no frame surrounds it, and the refusal has to
  // hold there too. `void` keeps the window object from being handed back as the result.
  await body.evaluate(() => void window.open(location.href))
  const tab = await opened
  await tab.getByRole('heading', { name: 'Community' }).waitFor()
  expect(await tab.evaluate(readStorage)).toBe('refused')
  expect(await tab.evaluate(() => window.opener === null)).toBe(true)

  // Nor can it put the wallet into a frame.
  const refused = tab.waitForEvent('console', message => message.text().includes('frame-ancestors'))
  await tab.evaluate(() => document.body.append(Object.assign(document.createElement('iframe'), { src: '/' })))
  await refused
  await tab.close()
  await goBack()
})

test('in a frame the wallet doesn’t start, even where its server doesn’t forbid the frame', async () => {
  const { url } = journey.network
  const outer = await journey.open('/faucet/')
  const body = await (await fetch(url)).text()
  // Answers with the wallet's own HTML but without the headers of its server, so the browser no
  // longer forbids the frame and the page itself has to refuse.
  await outer.route(`${url}/`, route => route.fulfill({ contentType: 'text/html', body }))
  await outer.route(`${url}/outer`, route => route.fulfill({ contentType: 'text/html', body: '<iframe src="/">' }))
  await outer.goto(`${url}/outer`, { waitUntil: 'networkidle' })
  // One that is opened later, in a tab of its own, starts meanwhile.
  const other = await journey.open()
  await other.getByRole('button', { name: 'Create your master key' }).waitFor()
  // Reading waits until #root exists, so an empty text means that the page did arrive and drew
  // nothing.
  expect(await outer.frameLocator('iframe').locator('#root').innerHTML()).toBe('')
})
