/*
 * Takes keys through import, backup, deletion and restore in the real app, then checks that none
 * of them leaked. One page only supplies a private key; a second one does the rest and is listened
 * to throughout. The order matters, as the list of keychains saved midway is what the restored
 * state is compared with. Captured texts and stored data are searched together at the end.
 */
import { importFirstKey, importMasterKey, openKeychains, openMasterKeys, shownKeychains } from './keys'
import { overhear, reveals } from './secrets'
import { readEntry, readStoredData } from './storage'
import { startJourney, swipeAside } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.stop())

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'
const CAROL = 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong'

test('keys of others come in, all are backed up, and a deleted one comes back', async () => {
  const other = await journey.open()
  await importFirstKey(other, 'Carol', CAROL)
  await openKeychains(other)
  await other.getByText('Anon', { exact: true }).click()
  // Read from Carol's account, so the key belongs to no phrase that the second page knows.
  const privateKey = (await other.getByText(/^Dim4\w+$/).textContent())!

  const page = await journey.open()
  // Has to start before the first key is entered, or whatever was sent earlier would go unchecked.
  const heard = overhear(page)
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const copied = () => page.evaluate(() => navigator.clipboard.readText())
  await importFirstKey(page, 'Alice', ALICE)
  await openKeychains(page)
  await page.getByText('Actions').click()
  await button('Import a keychain').click()
  await page.getByText('Edit').click()
  await page.getByLabel('Keychain name').fill('Gift')
  await page.getByLabel('Private Key').fill(privateKey)
  await button('Import').click()
  await button('Import keychain only').click()
  await page.getByText('Masterless keys').waitFor()
  // The key came in without a phrase, so it stands alone in the masterless group.
  expect(await shownKeychains(page)).toEqual([expect.stringMatching(/^Gift/)])

  await openMasterKeys(page, 'Masterless')
  await importMasterKey(page, 'Bob', BOB)
  await page.getByRole('button', { name: 'Bob' }).click()
  await page.getByText('Keychains', { exact: true }).waitFor()
  const keychains = await shownKeychains(page)
  await page.getByText('Actions').click()
  await button('Back up').click()
  await button('Copy all keys').click()
  await page.getByText('All keys copied').waitFor()
  // The backup must hold both phrases and the single key, not just the selected group.
  for (const secret of [ALICE, BOB, privateKey]) expect(await copied()).toContain(secret)

  // Deleted by mistake, found again under Restore, and imported under the same name.
  await page.getByLabel('Back', { exact: true }).last().click()
  await openMasterKeys(page, 'Bob')
  await swipeAside(page, page.getByText('Bob', { exact: true }).last())
  await button('Delete').last().click()
  await page.getByText('Bob', { exact: true }).waitFor({ state: 'hidden' })
  // The row disappears before storage is sure to be written. Reloading too early could bring Bob
  // back, so this polls until the stored list no longer names him.
  while ((await readEntry(page, '$master_key_list'))?.includes('Bob')) await page.waitForTimeout(50)
  await page.reload()
  await openKeychains(page)
  await page.getByText('Actions').click()
  await button('Restore').click()
  await page.getByText('Bob', { exact: true }).click()
  await page.getByText('"Bob" private key was copied').waitFor()
  // The later import uses what the app copied, not the BOB constant, so a damaged copy would show
  // up.
  const restored = await copied()
  await page.getByLabel('Back', { exact: true }).last().click()
  await openMasterKeys(page, 'Alice')
  await importMasterKey(page, 'Bob', restored)
  await page.reload()
  await openKeychains(page)
  expect(await shownKeychains(page)).toEqual(keychains)

  // None of this has left a key in the clear, and the session's token went to its own service alone.
  heard.push({ way: 'storage', text: await readStoredData(page) })
  // Lists the places where a secret turned up; an empty list means that it was found in none of
  // them.
  const waysOf = (secret: string) => heard.filter(({ text }) => reveals(text, secret)).map(({ way }) => way)
  expect([ALICE, BOB, privateKey].flatMap(waysOf)).toEqual([])
  const tokens = new Set(heard.flatMap(({ text }) => /Bearer ([^"]+)/.exec(text)?.[1] ?? []))
  // Takes the second part of each way, so '/api/x' gives 'api'. A token found in storage would
  // give undefined and fail, and so would an empty set, so at least one token must have been seen.
  expect(new Set([...tokens].flatMap(waysOf).map(way => way.split('/')[1]))).toEqual(new Set(['api']))
})
