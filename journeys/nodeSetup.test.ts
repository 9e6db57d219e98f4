/*
 * Runs node devices through setup and Wi-Fi changes on the app's own screens, then compares what
 * the page shows with what the simulated devices and network hold. One journey and one page serve
 * all tests, so they must run in order. The first test leaves one staked device, the second adds
 * another by resuming a broken setup, and the next two move these devices to a new Wi-Fi. The last
 * test searches the logs and stored data that the earlier ones left behind.
 */
import type { Locator, Page } from 'playwright-core'
import { createFirstKey } from './keys'
import { finishSetup, handOverWifi, plugIn, scanCode } from './nodeSetup'
import { onScreen } from './screen'
import { readStoredData } from './storage'
import { startJourney } from './wallet'

const FIRST = 'QN-2400-100001'
const SECOND = 'QN-2400-100002'

let journey: Awaited<ReturnType<typeof startJourney>>
let controls: typeof journey.network.controls
let page: Page

/**
 * Takes a function, not the page itself, because `page` is only assigned in `beforeAll`.
 */
const { lastButton: button } = onScreen(() => page)
/**
 * Waiting for a button also succeeds while it is disabled, so the enabled state is made part of
 * the locator.
 */
const ready = (name: string) => button(name).and(page.locator(':not([aria-disabled=true])'))
const text = (words: string) => page.getByText(words).filter({ visible: true }).last()
const row = (qrCode: string) => page.getByTestId('node-row').filter({ hasText: qrCode })
const loaded = (qrCode: string) => row(qrCode).getByTestId('node-status')

const startAtNodes = async () => {
  // A reload drops what the page held in memory, so the node list and any resumable setup must
  // come from stored data.
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).click()
  await button('Node').click()
}

/** Lets the page's clock race through a wait for something that never comes. */
const hurryTo = async (end: Locator, step = 2000) => {
  // Caps the race at 900,000 ms of page time, 450 rounds at the default step. The 100 ms of real
  // time in each round let answers arrive that do not follow the page's clock.
  for (let passed = 0; passed < 900_000 && !(await end.isVisible()); passed += step) {
    await page.clock.fastForward(step)
    await page.waitForTimeout(100)
  }
  // Fails the test if the rounds ran out before the end was reached.
  await end.waitFor()
}

const changeWifi = async (ssid: string, password: string) => {
  await page.getByPlaceholder('Wi-Fi name').fill(ssid)
  await page.getByPlaceholder('Password').fill(password)
  await button('Update').click()
}

beforeAll(async () => {
  journey = await startJourney()
  controls = journey.network.controls
  page = await journey.open()
  await createFirstKey(page, 'Alice')
  await page.clock.install()
})
afterAll(() => journey.stop())

test('a wrong code, a wrong password and a silent device each leave a way on to the staked node', async () => {
  await startAtNodes()
  await plugIn(page, button('Add Node Device'))
  await scanCode(page, 'QN-0')
  await text('This QR code is unfamiliar').waitFor()
  await page.clock.fastForward(1000)
  await scanCode(page, FIRST)
  await handOverWifi(page, 'Garden', 'not-the-secret')
  await ready('Restart setup').click()

  // The device stays silent until the call without a trouble below, so the step has to fail before
  // its retry can succeed.
  controls.troubleDevice(FIRST, { kind: 'silent' })
  await scanCode(page, FIRST)
  await handOverWifi(page)
  await ready('Retry this step').waitFor()
  controls.troubleDevice(FIRST)
  await button('Retry this step').click()
  await finishSetup(page)

  await text('Welcome to the network!').waitFor()
  await button('OK').click()
  await loaded(FIRST).waitFor()
  // The refused attempt named "Garden"; "Home" is the default of `handOverWifi` and proves that
  // the later details won.
  expect(controls.device(FIRST).wifi).toBe('Home')
  expect(controls.device(FIRST).received).toContainEqual({ end: 'ssh', text: expect.stringContaining('product_id') })
})

test('a setup whose last answer was lost is resumed after the app was closed', async () => {
  await page.getByLabel('Add Node', { exact: true }).click()
  await plugIn(page, text('Node Device'))
  await scanCode(page, SECOND)
  // Set before the hand-over, because the stake request follows from it without another press. The
  // code in `body` ties the failure to this device.
  controls.fail({ path: 'pool/request-stake', body: SECOND, connection: 'lost', answer: { status: 502, body: {} } })
  await handOverWifi(page)
  await text('Stake request not yet sent').waitFor()
  await ready('Retry this step').waitFor()

  await startAtNodes()
  await button('Resume').click()
  await finishSetup(page)
  await loaded(SECOND).waitFor()
  // One row for each device: resuming must not list the second one twice.
  expect(await page.getByTestId('node-row').count()).toBe(2)
})

test('an online device changes its Wi-Fi over its channel, after a refusal', async () => {
  await loaded(FIRST).click()
  await text('Change Wi-Fi').click()
  await changeWifi('Garden', 'not-the-secret')
  await text('Unable to change Wi-Fi networks.').waitFor()
  await changeWifi('Garden', 'garden-secret')
  await text('You changed your Node’s Wi-Fi network.').waitFor()
  await button('OK').click()
  await loaded(FIRST).waitFor()
  expect(controls.device(FIRST).wifi).toBe('Garden')
})

test('an offline device gets its Wi-Fi over its hotspot', async () => {
  // An empty Wi-Fi name takes the device offline.
  controls.changeDevice(SECOND, { wifi: '' })
  await startAtNodes()
  await loaded(FIRST).waitFor()
  // The online device shows its status without help; the offline one only after waits that the
  // page's clock has to race through.
  await hurryTo(loaded(SECOND))
  await loaded(SECOND).click()
  await text('Change Wi-Fi').click()
  await changeWifi('Garden', 'garden-secret')
  await text('You changed your Node’s Wi-Fi network.').waitFor()
  expect(controls.device(SECOND).wifi).toBe('Garden')
  // The `http` end tells this route from the `ssh` one that setup used.
  expect(controls.device(SECOND).received).toContainEqual({ end: 'http', text: expect.stringContaining('change-wifi') })
})

test('no secret has reached the remote log, and no private key lies in the clear', async () => {
  // The real secrets are taken from the message the device received, so the search below looks for
  // values that were truly in use.
  const { text: message } = controls.device(FIRST).received.find(({ text }) => text.includes('send_wifi_info'))!
  const { token, refresh_token, validatorKey, verify_code } = JSON.parse(message)
  const logs = JSON.stringify(controls.appLogs())
  // Proves that logs were collected at all; with an empty log the checks below would pass without
  // meaning.
  expect(logs).toContain('productInfo = ')
  // "-secret" is the common ending of all passwords typed in this file, the refused one included.
  for (const secret of [token, refresh_token, validatorKey, verify_code.split('.')[0], '-secret'])
    expect(logs).not.toContain(secret)

  const stored = await readStoredData(page)
  // The validator key may be stored, and finding it shows that the stored data was really read.
  expect(stored).toContain(validatorKey)
  expect(stored + logs).not.toMatch(/Dim4\w{40}|PrivateKey|ReadonlyKey|OTAKey|(home|garden)-secret/)
})
