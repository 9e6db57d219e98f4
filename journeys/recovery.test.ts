import { importFirstKey } from './keys'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.stop())

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

test('code that doesn’t arrive is no reason to offer the phrase, and another try opens the wallet', async () => {
  const page = await journey.open()
  await importFirstKey(page, 'Alice', ALICE)
  await page.route(/curvePackages/, route => route.abort())
  await page.reload()
  await page.getByRole('button', { name: 'Retry' }).waitFor()
  expect(await page.getByText('Restore from phrase').count()).toBe(0)
  await page.unrouteAll()
  await page.getByRole('button', { name: 'Retry' }).click()
  await page.getByRole('tab', { name: 'More' }).waitFor()
})
