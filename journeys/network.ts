import type { Page } from 'playwright-core'

/** From the tab bar: takes the developer's way to another network, and ends when the app has started anew. */
export const switchNetwork = async (page: Page, name: string): Promise<void> => {
  await page.getByRole('tab', { name: 'More' }).click()
  await page.getByRole('button', { name: 'Settings', exact: true }).click()
  await page.getByText('Network', { exact: true }).click()
  const row = page.getByRole('radio').getByText(name, { exact: true })
  for (let tap = 0; tap < 7; tap++) await row.click()
  await Promise.all([page.waitForEvent('load'), row.click()])
}
