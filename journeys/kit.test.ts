/*
 * Tries behaviour that the screens share in one browser page: Back, cancelled dialogs, keyboard
 * focus, long addresses, the font of an alert and the focus order in a list row. The page and its
 * imported master key serve the whole run, and a reload before each test leads back to the tab bar
 * while the keys stay. What a test adds is therefore there for the next: the alert test leaves the
 * keychain "Second", and the last test leaves Bob's key in use, so a test that expects Alice's has
 * to come before it.
 */
import type { Locator, Page } from 'playwright-core'
import { importFirstKey, importMasterKey, openKeychains, openMasterKeys } from './keys'
import { openByPush } from './push'
import { onScreen } from './screen'
import { startJourney } from './wallet'

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  await importFirstKey(page, 'Alice', ALICE)
})
beforeEach(() => page.reload())
afterAll(() => journey.stop())

/**
 * Takes a function because `page` is still undefined when this line runs; it gets its value in
 * beforeAll.
 */
const { button } = onScreen(() => page)
const pressBack = () => page.evaluate(() => history.back())
const hasFocus = (element: Locator) => element.evaluate(node => node === document.activeElement)

test('Back leaves a screen without a header of its own, and stays in the wallet', async () => {
  await page.getByRole('tab', { name: 'More' }).click()
  await openByPush(journey.network, page, 'WhyReceive')
  await page.getByTestId('header-back-btn').waitFor()
  await pressBack()
  // A page that was left altogether would have no header button either, so the text awaited next
  // is what proves that the wallet is still open.
  await page.getByTestId('header-back-btn').waitFor({ state: 'detached' })
  await page.getByText('Privacy Services').waitFor()
})

test('Escape and Back cancel a confirmation, and the screen under it stays', async () => {
  await page.getByRole('tab', { name: 'More' }).click()
  await button('Settings').click()
  for (const cancel of [() => page.keyboard.press('Escape'), pressBack]) {
    await page.getByText('Clear cached balance').click()
    await page.getByRole('dialog').waitFor()
    await cancel()
    // "Clear balance" is not part of "Clear cached balance", so the entry on the screen below
    // cannot keep this wait from ending.
    await page.getByText('Clear balance').waitFor({ state: 'detached' })
    expect(await page.getByText('Clear cached balance').isVisible()).toBe(true)
  }
})

test('the Tab key still reaches the button that opened a dialog', async () => {
  await page.getByRole('tab', { name: 'More' }).click()
  await button('Settings').click()
  const opener = page.getByRole('button', { name: 'Clear cached balance' })
  // `press` focuses the button before it sends the key, which makes the opener the element that
  // focus has to return to.
  await opener.press('Enter')
  await page.getByRole('dialog').waitFor()
  await page.keyboard.press('Escape')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  expect(await hasFocus(opener)).toBe(true)
  await page.keyboard.press('Tab')
  await page.keyboard.press('Shift+Tab')
  expect(await hasFocus(opener)).toBe(true)
})

test('a long address shows both its ends, and is selected whole', async () => {
  await openKeychains(page)
  const line = page.locator('.line-start').last()
  const address = (await line.textContent())!
  const end = page.locator('.line-end').last()
  // Generated content is not part of the text in the DOM, so it is read from the computed style.
  // That gives the string with its quotes, hence the quotes in the expected value.
  const painted = await end.evaluate(node => getComputedStyle(node, '::after').content)
  // It is written from the right.
  expect(painted).toBe(`"${[...address.slice(-12)].reverse().join('')}"`)
  const { x, width } = (await end.boundingBox())!
  expect(width).toBeGreaterThan(60)
  expect(x + width).toBeLessThan(page.viewportSize()!.width)

  // In a narrow box the characters that find no room are left out whole.
  const narrow = await end.evaluate(node => {
    node.style.maxWidth = '40px'
    const { clientWidth, scrollWidth, clientHeight, scrollHeight } = node
    // With a clientHeight of 20, a scrollHeight of 40 is over the limit of 30: characters have
    // wrapped to a further line that the box does not show.
    return { cutAtTheSide: scrollWidth > clientWidth, leftOut: scrollHeight > 1.5 * clientHeight }
  })
  expect(narrow).toEqual({ cutAtTheSide: false, leftOut: true })

  const selected = await line.evaluate(node => {
    // This one lies in a button, where nothing can be selected.
    node.parentElement!.style.userSelect = 'text'
    getSelection()!.selectAllChildren(node.parentElement!)
    return getSelection()!.toString()
  })
  expect(selected.trim()).toBe(address)
})

test('an alert is written in the app’s font', async () => {
  await openKeychains(page)
  await page.getByText('Actions').click()
  await button('Create').click()
  await page.getByLabel('Keychain name').fill('Second')
  await button('Create keychain').click()
  await page.getByRole('tab', { name: 'Keychains' }).click()
  // A key press does not wait for the button to be uncovered, as a click would.
  await button('Delete').last().press('Enter')
  await page.getByRole('alertdialog').waitFor()
  const fonts = await page
    .getByRole('alertdialog')
    .getByText(/./)
    .evaluateAll(texts => texts.map(text => getComputedStyle(text).fontFamily))
  // Without a least number the loop below would pass on an empty list.
  expect(fonts.length).toBeGreaterThan(2)
  for (const font of fonts) expect(font).toMatch(/^"?SF-Pro-Display/)
})

test('the keyboard reaches a row before its button, and the row’s name stays in sight', async () => {
  await openKeychains(page)
  await openMasterKeys(page, 'Alice')
  await importMasterKey(page, 'Bob', BOB)
  const row = page.getByRole('button', { name: 'Bob' }).last()
  const name = row.getByText('Bob')
  // Measured before the row has focus, as focus is what makes it give room to the button.
  const before = await name.boundingBox()
  await row.focus()
  await page.keyboard.press('Tab')
  expect(await hasFocus(button('Delete').last())).toBe(true)
  // Nothing covers the button once the row has made room.
  await button('Delete').last().click({ trial: true })
  expect((await name.boundingBox())!.x).toBe(before!.x)
})
