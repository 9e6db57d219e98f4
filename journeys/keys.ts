import type { Page } from 'playwright-core'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })

/** The wallet shows every new user the way to a back-up; from there one step back leads to the tab bar. */
const enterWallet = async (page: Page): Promise<void> => {
  await button(page, 'Go to backup').click()
  await page.getByText('Back up private keys').waitFor()
  await page.getByLabel('Back', { exact: true }).last().click()
  await page.getByRole('tab', { name: 'More' }).waitFor()
}

/** A new user's first minutes: names a master key, writes its phrase down and confirms it. Gives the phrase. */
export const createFirstKey = async (page: Page, name: string): Promise<string> => {
  await button(page, 'Create your master key').click()
  await page.getByLabel('Master key name').fill(name)
  await page.getByRole('checkbox').click()
  await button(page, "I'm ready").click()

  const chips = page.getByText(/^\d+ [a-z]+$/)
  await chips.first().waitFor()
  const words = (await chips.allTextContents()).map(chip => chip.split(' ')[1]!)
  await button(page, "I've saved my phrase").click()
  // A word that the phrase has twice has two chips; a tapped one is no longer to be had.
  for (const word of words)
    await page.getByRole('checkbox', { name: word, exact: true, checked: false }).first().click()
  await button(page, 'Create master key').click()
  await enterWallet(page)
  return words.join(' ')
}

/** The first minutes of a user who has a phrase already. */
export const importFirstKey = async (page: Page, name: string, phrase: string): Promise<void> => {
  await button(page, 'Restore from phrase').click()
  await page.getByLabel('Master key name').fill(name)
  await page.getByLabel('Recovery phrase').fill(phrase)
  await button(page, 'Import').click()
  await enterWallet(page)
}

/** From the tab bar to the keychains of the current master key. */
export const openKeychains = async (page: Page): Promise<void> => {
  await page.getByRole('tab', { name: 'More' }).click()
  await button(page, 'Keychain').click()
  await page.getByRole('radio').first().waitFor()
}

/** Name and address of every keychain on the screen. */
export const shownKeychains = async (page: Page): Promise<string[]> => {
  return (await page.getByTestId('keychain').allTextContents()).filter(Boolean)
}

/** From the keychains to the list of master keys; `current` is the one in use. */
export const openMasterKeys = async (page: Page, current: string): Promise<void> => {
  await button(page, current).click()
  await page.getByText('Create a new master key').waitFor()
}

/** On the list of master keys: brings in another one by its phrase. It is in use then. */
export const importMasterKey = async (page: Page, name: string, phrase: string): Promise<void> => {
  await page.getByText('Using a master key phrase').click()
  await page.getByLabel('Master key name').fill(name)
  await page.getByLabel('Recovery phrase').fill(phrase)
  await button(page, 'Import').click()
  await page.getByRole('button', { name }).waitFor()
}

/** From the tab bar and back to it: gives the current master key a second keychain. */
export const createKeychain = async (page: Page, name: string): Promise<void> => {
  await openKeychains(page)
  await page.getByText('Actions').click()
  await button(page, 'Create').click()
  await page.getByLabel('Keychain name').fill(name)
  await button(page, 'Create keychain').click()
  await page.getByRole('tab', { name: 'Keychains' }).click()
  await page.getByRole('radio').nth(1).waitFor()
  await page.getByLabel('Back', { exact: true }).last().click()
}
