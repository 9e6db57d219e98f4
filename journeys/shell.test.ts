/*
 * Walks through what reaches a user from the services, in one journey and one page: a push message
 * that opens the news, a feature switched off with a notice, the entries of the More tab, and an
 * app update. Each part changes something on the network through its controls, then reloads or
 * waits until the page shows it.
 */
import type { Page } from 'playwright-core'
import { createFirstKey } from './keys'
import { startJourney, swipeAside } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.stop())

const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click()
/**
 * Screens label this button in two ways; the last match is taken, as earlier screens may still be
 * in the page.
 */
const goBack = (page: Page) =>
  page
    .getByRole('button', { name: /^(Go back|Back)$/ })
    .last()
    .click()

test('what the services send reaches the user: messages, news, switches and updates', async () => {
  const { controls } = journey.network
  const page = await journey.open()
  await createFirstKey(page, 'Alice')

  controls.push({ Title: 'New on the bulletin', TypeNotification: 'go-to-screen', Screen: 'News' })
  await page.getByText('New on the bulletin').click()
  const news = page.getByText('Fees stay at 100 nano QIV')
  // The swipe uncovers the Remove button that the next line presses.
  await swipeAside(page, news)
  await page.getByRole('button', { name: 'Remove' }).last().click()
  await news.waitFor({ state: 'detached' })
  await goBack(page)

  // Every entry of More leads somewhere and back, unless it is switched off.
  controls.switchFeature('node', false, 'Nodes rest until Friday')
  // Set up before the reload, because the request is sent during the start.
  const counted = page.waitForRequest(/collector\/churn/)
  await page.reload()
  expect((await counted).postDataJSON()).toMatchObject({ type_id: 5 }) // a start is counted
  await openTab(page, 'More')
  await page.getByRole('button', { name: 'Node' }).click()
  await page.getByText('Nodes rest until Friday').waitFor()
  for (const name of ['Provide', 'Mint', 'Community', 'Keychain', 'Settings', 'Explorer', 'Faucet']) {
    await page.getByRole('button', { name, exact: true }).click()
    // This text belongs to the More tab: hidden means the entry's screen is open, shown again
    // means the way back worked. Waiting for the loading sign to go checks that the screen itself
    // arrived.
    await page.getByText('Privacy Services').waitFor({ state: 'hidden' })
    await page.getByTestId('screen-loading').waitFor({ state: 'detached' })
    await goBack(page)
    await page.getByText('Privacy Services').waitFor()
  }

  // An update is fetched in one start, and says what is new in the next.
  controls.offerUpdate({ description: 'Faster lists' })
  const fetched = page.waitForResponse(/updates\/packages/)
  await page.reload()
  // Waits for the whole body, not just the headers; the next reload could otherwise break off the
  // download.
  await (await fetched).finished()
  await openTab(page, 'More')
  await page.reload()
  await page.getByText('Faster lists').waitFor()
})
