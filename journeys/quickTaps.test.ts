/*
 * Taps twice at one spot, at a person's pace, on buttons whose next screen may have something at
 * the same place that copies, saves or pays. Each test then checks that the second tap did nothing
 * there: the clipboard is empty, no file was downloaded, no coins left the account. The second
 * test uses the keychain that the first one makes.
 */
import type { Locator, Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk/src/constants'
import { createFirstKey, openKeychains, shownKeychains } from './keys'
import { onScreen } from './screen'
import { startJourney } from './wallet'

// The second of two quick taps meets what the first one brought. Here it comes as quickly as a finger does.

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
const { lastText: text, lastButton: button, back } = onScreen(() => page)

/**
 * Sets a switch in the page's own global scope. A reload drops what was set there, so tests set it
 * again after each one.
 */
const asPeopleDo = (is: boolean) => page.evaluate(is => void (globalThis.pressesAtOnce = !is), is)
const tapTwice = async (target: Locator) => {
  // Measured once, before the first tap. Both taps go to that point of the page, whatever lies
  // there by then, while a click on the locator would look for the button again.
  const { x, y, width, height } = (await target.boundingBox())!
  for (let taps = 0; taps < 2; taps++) {
    await page.mouse.click(x + width / 2, y + height / 2)
    await page.waitForTimeout(300)
  }
}
const copied = () => page.evaluate(() => navigator.clipboard.readText())

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
})
afterAll(() => journey.stop())

test('no double tap copies the new phrase, shows it or saves it to a file', async () => {
  await page.evaluate(() => navigator.clipboard.writeText(''))
  await asPeopleDo(true)
  await button('Create your master key').click()
  await page.getByLabel('Master key name').fill('Alice')
  await page.getByRole('checkbox').click()
  await tapTwice(button("I'm ready"))
  expect(await copied()).toBe('')
  await page.waitForTimeout(700)
  // One press after a pause does copy the phrase, so the empty clipboard above was not due to a
  // button that never works.
  await text('Copy').click()
  expect((await copied()).split(' ')).toHaveLength(12)

  // The key above was never finished. The reload drops it, and a complete one is made.
  await page.reload()
  await createFirstKey(page, 'Alice')
  const saved = jest.fn()
  page.on('download', saved)
  await openKeychains(page)
  await text('Actions').click()
  await asPeopleDo(true)
  await tapTwice(button('Back up'))
  await text('Choose back up option').waitFor()
  await back()
  await button('Create').click()
  await page.getByLabel('Keychain name').fill('Savings')
  await tapTwice(button('Create keychain'))
  // Still offered, so the second tap has not pressed it.
  await button('Reveal Alice recovery phrase').waitFor()
  expect(saved).not.toHaveBeenCalled()
})

test('a double tap on "Provide" only leads to its preview, where one tap pays', async () => {
  await page.reload()
  await openKeychains(page)
  // The new one is in use.
  const address = (await shownKeychains(page))[1]!.replace('Savings', '')
  const { controls, chain } = journey.network
  controls.give(address, QIVIDSTR, 100_000_000_000)
  chain.mine()
  // Mines first, so that a payment just sent is counted too.
  const paid = () => (chain.mine(), 100_000_000_000n - chain.balance(address, QIVIDSTR))
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).click()
  await text('Provide').click()
  await text('Provide now').click()
  await page.getByTestId('provide-coin').filter({ hasText: '21.00%' }).click()
  await page.getByLabel('Amount', { exact: true }).fill('10')
  // Waits until the button can be pressed. The taps by coordinates do not wait for that.
  await button('Provide').click({ trial: true })
  await asPeopleDo(true)
  await tapTwice(button('Provide'))
  await page.waitForTimeout(700)
  expect(paid()).toBe(0n)
  await button('Confirm').click()
  await text('You provided 10 QIV').waitFor()
  // 10 QIV and the fee of 100 units, paid by the single tap on Confirm.
  expect(paid()).toBe(10_000_000_100n)
})
