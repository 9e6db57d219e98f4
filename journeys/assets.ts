import type { Locator, Page } from 'playwright-core'

/** A row of the Wallet tab, by its coin's symbol. */
export const coinRow = (page: Page, symbol: string): Locator =>
  page.getByTestId('coin-list').getByRole('button', { name: new RegExp(`^${symbol} `) })

/** From the tab bar to the coin list, with its balances loaded. */
export const openAssets = async (page: Page): Promise<void> => {
  await page.getByRole('tab', { name: 'Wallet' }).click()
  await page.getByTestId('shielded-balance').getByText('$').waitFor()
}

/** On the Wallet tab: pulls the coin list down. */
export const pullCoinList = async (page: Page): Promise<void> => {
  const { x, y } = (await page.getByTestId('coin-list').boundingBox())!
  // Along the edge of the rows, and past the first one's end: a drag that ends on the row where it began is a tap.
  await page.mouse.move(x + 8, y + 20)
  await page.mouse.down()
  await page.mouse.move(x + 8, y + 220, { steps: 5 })
  await page.mouse.up()
}

/** On the Wallet tab: pulls until the coin's row shows the amount, such as "0.5 BTC". */
export const pullUntil = async (page: Page, amount: string, timeout = 60_000): Promise<void> => {
  const shown = page.getByTestId('coin-list').getByText(amount, { exact: true })
  for (const end = Date.now() + timeout; Date.now() < end && !(await shown.isVisible());) {
    await pullCoinList(page)
    await shown.waitFor({ timeout: 1500 }).catch(() => {})
  }
  await shown.waitFor({ timeout: 1500 })
}

/** On the list of coins to shield: picks one by its name, and where there is a choice asks for an address. */
export const pickCoinToShield = async (page: Page, name: string, { hasChoice = false } = {}): Promise<void> => {
  await page.getByText(name, { exact: true }).filter({ visible: true }).first().click()
  if (!hasChoice) return
  await page.getByText('Generate a shielding address', { exact: true }).click()
  await page.getByRole('button', { name: 'Next', exact: true }).click()
}

/** The deposit address on screen, whole, as its button copies it. */
export const copyShieldingAddress = async (page: Page): Promise<string> => {
  const line = page.getByTestId('shielding-address')
  await line.getByRole('button').click()
  await line.getByText('Copied').waitFor()
  return page.evaluate(() => navigator.clipboard.readText())
}
