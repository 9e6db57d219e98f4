import { QIVIDSTR } from 'chain-sdk'
import { createFirstKey, openKeychains, shownKeychains } from './keys'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.stop())

test('a new user gets the first coins with one tap', async () => {
  const { chain } = journey.network
  const page = await journey.open()
  await createFirstKey(page, 'Alice')
  await page.getByRole('tab', { name: 'More' }).click()
  await page.getByRole('button', { name: 'Faucet', exact: true }).click()
  const faucet = page.frameLocator('iframe')
  await page.waitForTimeout(500)
  await page.screenshot({ path: '/tmp/w/faucet/faucet1.png' })
  await faucet.getByRole('button', { name: 'Get 100 QIV' }).click()
  await faucet.getByText('100 QIV are on their way').waitFor()
  await page.screenshot({ path: '/tmp/w/faucet/faucet2.png' })
  chain.mine()

  await page.getByLabel('Back', { exact: true }).last().click()
  await openKeychains(page)
  const [keychain = ''] = await shownKeychains(page)
  expect(chain.balance(keychain.replace('Anon', ''), QIVIDSTR)).toBe(100_000_000_000n)
}, 60_000)

test('one tab at a time runs the wallet: the next one waits until it is closed', async () => {
  const first = await journey.open()
  await first.getByText('Create your master key').waitFor()
  await first.reload()
  await first.getByText('Create your master key').waitFor()
  const second = await first.context().newPage()
  await second.goto(journey.network.url)
  await second.getByText('open in another tab').waitFor()
  await second.screenshot({ path: '/tmp/w/faucet/tab.png' })
  await first.close()
  await second.getByText('Create your master key').waitFor()
}, 60_000)
