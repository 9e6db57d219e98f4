/*
 * Sets up a wallet with coins, and walks a page through a send and a swap as a user would.
 * newPayer has to run once before walkRoad, which spends what the first one gave. Blocks are mined
 * by hand between the steps, so both need the network's chain beside the page.
 */
import type { Page } from 'playwright-core'
import { ownerless } from 'chain-sdk/protocol'
import { QIVIDSTR } from 'chain-sdk/src/constants'
import type { startDevnet } from 'devnet'
import { COINS } from 'devnet/src/seed/coins'
import { coinRow, openAssets } from '../../journeys/assets'
import { createWallet, fillSend, readReceipt } from '../../journeys/send'
import { formRests, openSwap, typeAmount } from '../../journeys/swap'

type Network = Awaited<ReturnType<typeof startDevnet>>

/** A new user, who is given some of every coin. */
export const newPayer = async (page: Page, { chain }: Network): Promise<void> => {
  const address = await createWallet(page, 'Bench')
  // A thousand whole coins in the smallest unit: with 9 decimals, 1000 * 10 ** 9 = 1e12.
  for (const { tokenID, shadeDecimals } of COINS) chain.give(address, tokenID, 1000 * 10 ** shadeDecimals)
  chain.give(address, QIVIDSTR, 1e12)
  chain.mine()
}

/** From the tab bar through a send and a swap. */
export const walkRoad = async (page: Page, { chain }: Network): Promise<void> => {
  await openAssets(page)
  await coinRow(page, 'QIV').first().click()
  await page.getByLabel('Receive or send').click()
  await page.getByRole('button', { name: 'Send', exact: true }).click()
  await fillSend(page, '0.5', ownerless('bench'))
  await page.getByTestId('submit-btn').click()
  await readReceipt(page)
  // Puts the payment into a block before the swap begins.
  chain.mine()

  const trade = page.getByRole('tab', { name: 'Trade' })
  const backs = page.getByLabel('Back', { exact: true })
  // Leaves the screens one by one until the tab bar shows. The last Back button is taken for the
  // topmost screen's. With three of them, the third is pressed and must be gone before they are
  // counted again, or a screen that is still closing could be pressed twice.
  while (!(await trade.isVisible())) {
    const topmost = backs.nth((await backs.count()) - 1)
    await topmost.click()
    await topmost.waitFor({ state: 'detached' })
  }
  await openSwap(page)
  await typeAmount(page, 'selltoken', '1')
  await formRests(page)
  await page.getByTestId('swap-button').click()
  await page.getByText('Swap initiated!').waitFor()
  chain.mine()
  await page.getByRole('button', { name: 'Keep trading' }).click()
  // Waits for the form to settle, so that work caused by the finished swap still falls within the
  // walk.
  await formRests(page)
}
