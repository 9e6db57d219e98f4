import type { Locator, Page } from 'playwright-core'

export type Side = 'selltoken' | 'buytoken'

export const amountField = (page: Page, side: Side): Locator => page.getByTestId(`swap-${side}`)

/** Waits until the form is set up or quoted. */
export const formRests = (page: Page): Promise<void> =>
  page.getByTestId('swap-button').getByText('Swap', { exact: true }).waitFor()

/** From the tab bar to the swap form, with its pair. */
export const openSwap = async (page: Page): Promise<void> => {
  await page.getByRole('tab', { name: 'Trade' }).click()
  await page.getByRole('tab', { name: 'Swap', exact: true }).click()
  await page.getByText(/^\w+ Balance$/).waitFor()
  await formRests(page)
}

/** Puts a coin, found by its id, on one side; it must not be there yet. */
export const pickCoin = async (page: Page, side: Side, coin: { tokenID: string; name: string }): Promise<void> => {
  await amountField(page, side).locator('..').getByRole('button').last().click()
  await page.getByText('Select coins').click()
  await page.keyboard.insertText(coin.tokenID)
  await page.getByText(coin.name, { exact: true }).filter({ visible: true }).last().click()
  await page.getByText('Show unverified coins').waitFor({ state: 'detached' })
  await formRests(page)
}

/** Types an amount and ends the edit, which asks for a quote. */
export const typeAmount = async (page: Page, side: Side, amount: string): Promise<void> => {
  await amountField(page, side).fill(amount)
  await amountField(page, side).blur()
}
