/*
 * Damages what the wallet needs at its start, its code or its stored entries, and checks what it
 * offers then. Missing code may only lead to another try, while missing keys must lead to the
 * phrases kept on the device. Every test begins with a newly opened page and the same imported
 * phrase.
 */
import type { Page } from 'playwright-core'
import { importFirstKey } from './keys'
import { removeEntry, writeEntry } from './storage'
import { startJourney } from './wallet'

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
beforeAll(async () => void (journey = await startJourney()))
beforeEach(async () => {
  page = await journey.open()
  await importFirstKey(page, 'Alice', ALICE)
})
afterAll(() => journey.stop())

test('code that doesn’t arrive is no reason to offer the phrase, and another try opens the wallet', async () => {
  await page.route(/curvePackages/, route => route.abort())
  await page.reload()
  await page.getByRole('button', { name: 'Retry' }).waitFor()
  // count() does not wait, so it is read only after the Retry button shows that the failure has
  // been handled.
  expect(await page.getByText('Restore from phrase').count()).toBe(0)
  await page.unrouteAll()
  await page.getByRole('button', { name: 'Retry' }).click()
  await page.getByRole('tab', { name: 'More' }).waitFor()
})

test('a master key or a list that is gone from the store is told, and its phrase is still to be had', async () => {
  const takePhrase = async () => {
    await page.getByText('Phrases kept on this device').click()
    await page.getByText('Alice', { exact: true }).click()
    // Pressing the name copies the phrase.
    expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(ALICE)
  }
  // A list that can be parsed, but whose one entry is empty.
  await writeEntry(page, '$servers', '[null]')
  await removeEntry(page, '$mainnet-master-alice')
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).waitFor() // the spare copy
  await removeEntry(page, '$mainnet-master-alice-cached-spare')
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).waitFor() // the entry, which was written again
  // The spare was removed one step before. With the entry gone too, there is nothing left to open
  // the key from.
  await removeEntry(page, '$mainnet-master-alice')
  await page.reload()
  await takePhrase()

  await writeEntry(page, '$master_key_list', '[null]')
  // The phrase is still in the clipboard from the first time, and would let the second check pass
  // without a copy.
  await page.evaluate(() => navigator.clipboard.writeText(''))
  await page.reload()
  await takePhrase()
  await page.getByLabel('Back', { exact: true }).click()
  await page.getByText('Go on without the list').click()
  await page.getByText('Create your master key').waitFor()
})
