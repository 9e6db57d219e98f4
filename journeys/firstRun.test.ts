/*
 * Checks that the phrase alone is enough to get a wallet back. One phone makes a key and a second
 * keychain and is reloaded; another then imports the phrase, and both must list the same keychains
 * in the same order.
 */
import { createFirstKey, importFirstKey, openKeychains, shownKeychains } from './keys'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.stop())

test('a new user makes a key, adds a keychain, and finds both on another phone with the phrase alone', async () => {
  const first = await journey.open()
  const phrase = await createFirstKey(first, 'Alice')
  expect(phrase.split(' ')).toHaveLength(12)

  await openKeychains(first)
  await first.getByText('Actions').click()
  await first.getByRole('button', { name: 'Create', exact: true }).click()
  await first.getByLabel('Keychain name').fill('Savings')
  await first.getByRole('button', { name: 'Create keychain' }).click()
  await first.getByText('Keychains', { exact: true }).click()
  await first.getByText('Savings', { exact: true }).waitFor()
  const keychains = await shownKeychains(first)
  // Each entry is the name run together with at least 80 word characters, so comparing entries
  // later compares more than names.
  expect(keychains).toEqual([expect.stringMatching(/^Anon\w{80}/), expect.stringMatching(/^Savings\w{80}/)])

  await first.reload()
  await openKeychains(first)
  expect(await shownKeychains(first)).toEqual(keychains)
  expect(first.url()).toBe(`${journey.network.url}/`)

  // Opened apart from the first phone; only the phrase is carried over, under another key name.
  const second = await journey.open()
  await importFirstKey(second, 'Mine', phrase)
  await openKeychains(second)
  expect(await shownKeychains(second)).toEqual(keychains)
})
