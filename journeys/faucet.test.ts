/*
 * Walks a new user from an empty wallet to the first coins: make a key, see a zero balance, tap
 * the faucet in its iframe, then look again. The screen and the chain itself are both checked, on
 * one journey that is started before the test and stopped after it.
 */
import { QIVIDSTR } from 'chain-sdk/src/constants'
import { coinRow, openAssets } from './assets'
import { createFirstKey, openKeychains, shownKeychains } from './keys'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.stop())

test('a new user gets the first coins with one tap, and finds them in the wallet', async () => {
  const { chain } = journey.network
  const page = await journey.open()
  await createFirstKey(page, 'Alice')
  await openAssets(page)
  await coinRow(page, 'QIV').getByText('0 QIV', { exact: true }).waitFor()
  await page.getByRole('tab', { name: 'More' }).click()
  await page.getByRole('button', { name: 'Faucet', exact: true }).click()
  const faucet = page.frameLocator('iframe')
  await faucet.getByRole('button', { name: 'Get 100 QIV' }).click()
  await faucet.getByText('100 QIV are on their way').waitFor()
  // Mined only once the faucet has answered, so the request is made before the block.
  chain.mine()

  await page.getByLabel('Back', { exact: true }).last().click()
  await openAssets(page)
  await coinRow(page, 'QIV').getByText('100 QIV', { exact: true }).waitFor()
  await openKeychains(page)
  const [keychain = ''] = await shownKeychains(page)
  // Without its name the entry leaves what the chain keeps balances by. At nine decimals, 100 QIV
  // is 100 × 10^9.
  expect(chain.balance(keychain.replace('Anon', ''), QIVIDSTR)).toBe(100_000_000_000n)
})
