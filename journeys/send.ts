import type { Page } from 'playwright-core'
import { coinRow, openAssets } from './assets'
import { createFirstKey, openKeychains, shownKeychains } from './keys'

/** A new user's first minutes; gives the wallet's address. */
export const createWallet = async (page: Page, name: string): Promise<string> => {
  await createFirstKey(page, name)
  await openKeychains(page)
  return (await shownKeychains(page))[0]!.replace('Anon', '')
}

/** Starts the app anew and opens the Send form of a followed coin. */
export const openSend = async (page: Page, symbol: string): Promise<void> => {
  await page.reload()
  await openAssets(page)
  await coinRow(page, symbol).first().click()
  await page.getByLabel('Receive or send').click()
  await page.getByRole('button', { name: 'Send', exact: true }).click()
  await page.getByTestId('amount-input').waitFor()
}

export const fillSend = async (page: Page, amount: string, address: string): Promise<void> => {
  await page.getByTestId('amount-input').fill(amount)
  await page.getByTestId('address-input').fill(address)
}

/** Waits for the receipt and gives its lines. */
export const readReceipt = async (page: Page): Promise<string> => {
  const title = page.getByText('Sent.', { exact: true })
  await title.waitFor()
  return (await title.locator('..').textContent()) ?? ''
}
