/*
 * Sets a passcode on a new wallet, reloads it while the services refuse connections, and removes
 * the passcode again. The steps form one chain in one page, each starting on the screen that the
 * last one left.
 */
import { createFirstKey } from './keys'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.stop())

test('a locked wallet opens with its passcode alone, and once the services answer', async () => {
  const { controls } = journey.network
  const page = await journey.open()
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const lock = page.getByRole('switch', { name: 'Security' })
  const more = page.getByRole('tab', { name: 'More' })
  const enter = async (code: string) => {
    for (const digit of code) await page.getByText(digit, { exact: true }).last().click()
  }
  const openSettings = async () => {
    await more.click()
    await button('Settings').click()
  }
  await createFirstKey(page, 'Alice')

  await openSettings()
  // The first tap leads to the back-up instead of a passcode; once the keys are copied, the second
  // tap asks for one.
  await lock.click()
  await button('Back up now').click()
  await button('Copy all keys').click()
  await page.getByText('All keys copied').waitFor()
  await page.getByLabel('Back', { exact: true }).last().click()
  await lock.click()
  await page.getByText('Enter a new passcode').waitFor()
  await enter('123456')
  await page.getByText('Please re-enter your passcode').waitFor()
  await enter('123456')
  await page.getByRole('switch', { name: 'Security', checked: true }).waitFor()

  // Lasts until `heal`, so the passcode has to be checked without any answer from these services.
  controls.fail({ path: '/api/', connection: 'refused', times: Infinity })
  await page.reload()
  await page.getByText('Enter your passcode').waitFor()
  await enter('654321')
  // The wrong code has to be cleared before the right one is typed, or its digits would add to the
  // old ones.
  await page.getByLabel('0 of 6 digits').waitFor()
  await enter('123456')
  await button('Retry').waitFor()
  expect(await more.count()).toBe(0)
  controls.heal()
  await button('Retry').click()

  await openSettings()
  await lock.click()
  await enter('123456')
  await page.getByRole('switch', { name: 'Security', checked: false }).waitFor()
  await page.reload()
  await more.waitFor()
})
