import type { Page } from 'playwright-core'

interface Coin {
  name: string
  ticker: string
  supply: string
  /** Path of a PNG file. */
  picture?: string
}

/** From the tab bar of a wallet that can pay the fee: mints a coin, and ends on the Markets tab. */
export const mintCoin = async (page: Page, { name, ticker, supply, picture }: Coin): Promise<void> => {
  const mint = page.getByRole('button', { name: 'Mint', exact: true })
  await page.getByRole('tab', { name: 'More' }).click()
  await mint.click()
  await page.getByPlaceholder('Enter coin name').fill(name)
  await page.getByPlaceholder('Enter coin ticker').fill(ticker)
  await page.getByPlaceholder('Enter number of coins').fill(supply)
  if (picture) {
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), page.getByText('Choose file').click()])
    await chooser.setFiles(picture)
    await page.locator('img[src^="blob:"]').waitFor({ state: 'attached' })
  }
  await mint.last().click()
  await page.getByRole('tab', { name: 'Markets', selected: true }).waitFor()
}
