/*
 * Checks in a browser that the app can be used with a screen reader, a keyboard and an imprecise
 * press. One staged journey and one page serve all the tests, and each test begins by opening the
 * tab bar again. The first scans tabs and screens with axe and gathers what it finds, so that one
 * run reports every place.
 */
import { source, type AxeResults } from 'axe-core'
import type { Page } from 'playwright-core'
import { enterFunded } from './routes'
import { comesToRest } from './screen'
import { openRoute, startStagedJourney } from './stage'

/** Colours are the design's, and some labels name a control for tests. */
const GIVEN = ['color-contrast', 'label-content-name-mismatch']
const SCREENS = [
  'Keychain',
  'FollowToken',
  'Shield',
  'Send',
  'PoolsTab',
  'Chart',
  'Stake',
  'StakingMoreCoins',
  'Node',
  'Settings',
]

let journey: Awaited<ReturnType<typeof startStagedJourney>>
let page: Page
beforeAll(async () => {
  journey = await startStagedJourney()
  page = await journey.open()
  await enterFunded(page, journey.network)
})
// Besides the fresh start, this hook tells the journeys' environment that the tests don't build on
// each other, so a failure in one doesn't skip the rest.
beforeEach(() => openRoute(page, 'MainTabBar'))
afterAll(() => journey.stop())

const openTab = (name: string) => page.getByRole('tab', { name, exact: true }).click()

test('screen readers meet no serious fault on the main screens', async () => {
  const faults: string[] = []
  const inspect = async (place: string) => {
    // Some screens begin to load only after a pause.
    await page.waitForTimeout(500)
    // The place is compared along with the result, so that a failure names the screen that didn't
    // settle.
    expect([place, await comesToRest(page)]).toEqual([place, true])
    const { violations } = await page.evaluate<AxeResults>("axe.run({ resultTypes: ['violations'] })")
    for (const { id, impact, nodes } of violations)
      if (!GIVEN.includes(id) && /serious|critical/.test(impact!))
        faults.push(...nodes.map(({ html }) => `${place}: ${id} ${html}`))
  }

  // Puts `axe` into the page once. A reload during the loops would take it away, and `inspect`
  // would fail.
  await page.evaluate(source)
  for (const tab of ['Wallet', 'Trade', 'Apps', 'More', 'Markets']) {
    await openTab(tab)
    await inspect(tab)
  }
  await page.getByLabel('Order', { exact: true }).click()
  await page.getByRole('dialog', { name: 'Order' }).waitFor()
  await inspect('Order')
  await page.getByText('Losers').click()
  for (const name of SCREENS) {
    await openRoute(page, name)
    await inspect(name)
  }
  expect(faults).toEqual([])
})

test('the keyboard stays out of a covered tab, which comes back as it was left', async () => {
  await openTab('Markets')
  const coin = page.getByTestId('market-coin').nth(8)
  await coin.scrollIntoViewIfNeeded()
  const place = await coin.boundingBox()

  await openTab('Wallet')
  await page.getByRole('tab', { name: 'Coins' }).focus()
  await page.keyboard.press('Shift+Tab')
  // With no hidden ancestor, `closest` gives null and the chain ends in undefined. Focus inside a
  // covered tab would give that tab's text.
  expect(await page.evaluate(() => document.activeElement?.closest('[aria-hidden=true]')?.textContent)).toBeUndefined()

  await openTab('Markets')
  expect(await coin.boundingBox()).toEqual(place)
})

test('a small button takes the presses around it, in a browser too', async () => {
  await openRoute(page, 'Send')
  const { x, y } = (await page.getByTestId('max-button').boundingBox())!
  // Twelve pixels above the button's top edge, so outside its box. The amount fills in only if the
  // press still counts.
  await page.mouse.click(x + 16, y - 12)
  await page.waitForFunction(() => document.querySelector<HTMLInputElement>('[data-testid=amount-input]')!.value)
})
