/*
 * Takes coins from an outside wallet into the app, by way of refusals, a lost connection and a
 * reload, and checks the balance that each deposit leaves. Two pages play together: `page` is the
 * app and `wallet` the web wallet it opens, so a step on one is often followed by a wait on the
 * other. The steps depend on their order, since the connection approved early on also serves the
 * later deposits.
 */
import type { Page } from 'playwright-core'
import { openAssets, pickCoinToShield, pullUntil } from './assets'
import { createFirstKey } from './keys'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
beforeAll(async () => void (journey = await startJourney()))
afterAll(() => journey.stop())

/**
 * The name must be exact, because a substring match for 'Deposit' would also find 'Approve and
 * Deposit'. Hidden buttons that are still in the tree are passed over.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true })

const launchWallet = async (page: Page, coin: string) => {
  await openAssets(page)
  await button(page, 'Shield a coin').click()
  await pickCoinToShield(page, coin)
  await page.getByText('Connect your Ethereum wallet').click()
  await button(page, 'Launch my wallet').click()
}

const answer = async (wallet: Page, question: string, choice: 'Approve' | 'Refuse') => {
  await wallet.getByRole('heading', { name: question }).waitFor()
  await button(wallet, choice).click()
}

const switchTo = async (wallet: Page, chain: string, former: string) => {
  await button(wallet, `Switch to ${chain}`).click()
  // The way back is on offer once the move is done, so this wait holds up the next step until
  // then.
  await button(wallet, `Switch to ${former}`).waitFor()
}

const finishDeposit = async (page: Page, balance: string) => {
  await button(page, 'Sure thing').click()
  await button(page, 'Receive or send').waitFor()
  await page.getByLabel('Back', { exact: true }).last().click()
  await openAssets(page)
  await pullUntil(page, balance)
}

test('coins of an outside wallet become a shielded balance', async () => {
  const page = await journey.open()
  await createFirstKey(page, 'Alice')
  await launchWallet(page, 'Ethereum')
  // The wait for the new page starts before the click, so a page that opens at once is not missed.
  const [wallet] = await Promise.all([page.context().waitForEvent('page'), button(page, 'Open the web wallet').click()])
  await answer(wallet, 'Connect this wallet', 'Refuse')
  await page.getByText('WalletConnect connection rejected').waitFor()

  await button(page, 'Launch my wallet').click()
  await button(page, 'Copy').click()
  // Read before this shows, the clipboard could still hold older text.
  await button(page, 'Copied').waitFor()
  await wallet.getByLabel('WalletConnect link').fill(await page.evaluate(() => navigator.clipboard.readText()))
  await button(wallet, 'Use the link').click()
  await answer(wallet, 'Connect this wallet', 'Approve')
  await page.getByText('100 ETH', { exact: true }).waitFor()

  // The comma counts as a decimal sign: '0,5' reaches the wallet as 0.5 ETH.
  await page.getByLabel('Amount', { exact: true }).fill('0,5')
  await button(page, 'Deposit').click()
  await answer(wallet, 'Deposit 0.5 ETH', 'Refuse')
  await page.getByText('Transaction shield rejected').waitFor()

  // The wallet moves while the app has no line to the bridge, which can tell of it only once that stands again.
  const { outside } = journey.network
  // A trial waits until the button can be clicked, but does not click. The real click is
  // dispatched below without those checks, so it goes out right after the move.
  await button(page, 'Deposit').click({ trial: true })
  outside.relay.hangUp()
  outside.wallet.switchChain(outside.bsc.chainId)
  await button(page, 'Deposit').dispatchEvent('click')
  await page.getByText('Choose Ethereum (chain ID 1337)').waitFor()
  expect(outside.wallet.questions()).toEqual([])

  await switchTo(wallet, 'Ethereum', 'Binance Smart Chain')
  await button(page, 'Deposit').click()
  await answer(wallet, 'Deposit 0.5 ETH', 'Approve')
  await finishDeposit(page, '0.5 ETH')

  // The session outlives the run, and the bridge tells the last move first.
  await page.reload()
  await switchTo(wallet, 'Binance Smart Chain', 'Ethereum')
  await switchTo(wallet, 'Ethereum', 'Binance Smart Chain')
  await launchWallet(page, 'USD Coin')
  await page.getByText('10000 USDC', { exact: true }).waitFor()
  await page.getByLabel('Amount', { exact: true }).fill('25.5')
  await button(page, 'Approve and Deposit').click()
  // A token takes two answers, first the allowance and then the deposit, where ETH took one.
  await answer(wallet, 'Allow the use of your USDC', 'Approve')
  await answer(wallet, 'Deposit 25.5 USDC', 'Approve')
  await finishDeposit(page, '25.5 USDC')

  await launchWallet(page, 'USD Coin')
  // 10000 less the deposited 25.5 leaves 9974.5.
  await page.getByText('9974.5 USDC', { exact: true }).waitFor()
  await button(page, 'Disconnect').click()
  await button(page, 'Launch my wallet').waitFor()
  await button(wallet, 'Disconnect QuorlanWallet').waitFor({ state: 'hidden' })
})
