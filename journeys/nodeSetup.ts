import type { Locator, Page } from 'playwright-core'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

/** On the wizard's scan step: reads a code, which a browser takes as a pasted text. */
export const scanCode = async (page: Page, qrCode: string): Promise<void> => {
  await page.getByText('Tap to scan').click()
  await page.getByLabel('Text of the QR code').fill(qrCode)
  await button(page, 'Use code').click()
}

/** From a scanned code to the start of the hand-over. */
export const handOverWifi = async (page: Page, ssid = 'Home', password = 'home-secret'): Promise<void> => {
  for (const title of ['Turn off mobile data.', 'Please wait for Node', 'Enter your home Wi-Fi details']) {
    await button(page, 'Next').click()
    await page.getByText(title).waitFor()
  }
  await page.getByPlaceholder('Wi-Fi name').fill(ssid)
  await page.getByPlaceholder('Password').fill(password)
  await button(page, 'Next').click()
}

/** Opens the wizard by `entry` and passes its first step, which waits for the speed test. */
export const plugIn = async (page: Page, entry: Locator): Promise<void> => {
  await entry.click()
  await button(page, 'Done').click()
}

/** Closes the last dialog of a setup, which leads to the node list. */
export const finishSetup = async (page: Page): Promise<void> => {
  await page.getByText('Keep your Node safe.').waitFor()
  await button(page, 'OK').click()
}
