/*
 * Walks once through the developer tools for stored data: dump, loss, restore and clearing, with
 * one keychain on the main network and one on the test network. What each network shows at the
 * beginning is kept in `main` and `test` and compared again after the later steps. The steps build
 * on each other, and the helpers expect to start from the tab bar or the settings, so their order
 * matters.
 */
import type { Page } from 'playwright-core'
import { importFirstKey, openKeychains, shownKeychains } from './keys'
import { switchNetwork } from './network'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.stop())

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const goBack = (page: Page) => page.getByLabel('Back', { exact: true }).last().click()
/**
 * Listens for the load before it clicks. If the click came first, a quick restart could be over
 * before the waiting began, and the test would hang.
 */
const restartBy = (page: Page, name: string) => Promise.all([page.waitForEvent('load'), button(page, name).click()])

const openSettings = async (page: Page) => {
  await page.getByRole('tab', { name: 'More' }).click()
  await button(page, 'Settings').click()
}

/**
 * Seven taps on the first network bring the Dev Tools entry into the settings. Goes from the tab
 * bar and ends on the settings screen, where the buttons of the tools are.
 */
const openDevTools = async (page: Page) => {
  await openSettings(page)
  await page.getByText('Network', { exact: true }).click()
  for (let tap = 0; tap < 7; tap++) await page.getByRole('radio').first().click()
  await goBack(page)
  await page.getByText('Dev Tools').waitFor()
}

/** From the tab bar, and back to it by a restart. */
const keychainsOf = async (page: Page) => {
  await openKeychains(page)
  const shown = await shownKeychains(page)
  await page.reload()
  return shown
}

test('a dump takes a test keychain along, and neither it nor a clearing touches the main network’s', async () => {
  const page = await journey.open()
  await importFirstKey(page, 'Alice', ALICE)
  const main = await keychainsOf(page)
  await switchNetwork(page, 'Testnet')
  // The reminder to back up comes once a phone.
  await button(page, 'Restore from phrase').click()
  await page.getByLabel('Master key name').fill('Bob')
  await page.getByLabel('Recovery phrase').fill(BOB)
  await button(page, 'Import').click()
  const test = await keychainsOf(page)

  await openDevTools(page)
  // Changed ahead of the dump, so that a plain setting can be read back after the restore, not
  // just the keychain.
  await page.getByRole('switch', { name: 'Toggle copy history detail' }).click()
  await button(page, 'Backup all app data').click()
  await button(page, 'Copy').click()
  await page.getByText('Copied').waitFor()
  const dump = await page.evaluate(() => navigator.clipboard.readText())
  // The dump is a JSON list of entries with a key each. Both directions are checked: the test
  // network's entry must be in it, and no key may mention the main network.
  const keys = (JSON.parse(dump) as { key: string }[]).map(({ key }) => key)
  expect(keys).toContain('$testnet-master-bob')
  expect(keys.filter(key => key.includes('mainnet'))).toEqual([])
  expect(dump).not.toContain(await page.evaluate(() => localStorage.getItem('device-id')))
  await goBack(page)

  // The keychain is lost, and an entry is added that the dump lacks.
  await button(page, 'Remove current master key').click()
  await button(page, 'Manage local storage').click()
  // Without a value the entry is listed with size 0. Its appearance also shows that the list is
  // drawn, which the count two lines on needs because it doesn't wait.
  await page.getByLabel('Key', { exact: true }).fill('newer')
  await button(page, 'Add data').click()
  await page.getByText('newer (0)').waitFor()
  expect(await page.getByTestId('entry $testnet-master-bob').count()).toBe(0)
  await goBack(page)

  await button(page, 'Restore all app data').click()
  await page.getByLabel('Backed-up data').fill(dump)
  // Restoring replaces instead of merging: Bob's entry comes back, and "newer", which the dump
  // lacks, has to be gone. The restart ends at the tab bar, where keychainsOf begins.
  await restartBy(page, 'Restore')
  expect(await keychainsOf(page)).toEqual(test)
  await openDevTools(page)
  expect(await page.getByRole('switch', { name: 'Toggle copy history detail' }).isChecked()).toBe(true)
  await button(page, 'Manage local storage').click()
  await page.getByTestId('entry $testnet-master-bob').waitFor()
  expect(await page.getByTestId('entry newer').count()).toBe(0)
  await goBack(page)

  await page.getByText('Clear history').click()
  // Clearing the history must spare the keychains of both networks, so the two lists from the
  // beginning are compared once more.
  await restartBy(page, 'OK')
  expect(await keychainsOf(page)).toEqual(test)
  await switchNetwork(page, 'Mainnet')
  expect(await keychainsOf(page)).toEqual(main)
})
