/*
 * Follows coins into the wallet: from the faucet, and from outside through deposit addresses, and
 * checks what the Wallet tab shows when answers are late or the connection is gone. The tests
 * share one page and run in order, so each has to end on a screen from which the next can go on.
 * Deposits are made through the network's controls, to the address copied from the screen. Late
 * answers are held back with holdAnswer and let go at a chosen moment.
 */
import type { Page } from 'playwright-core'
import { coinRow, copyShieldingAddress, openAssets, pickCoinToShield, pullCoinList, pullUntil } from './assets'
import { entries } from './history'
import { createFirstKey, createKeychain } from './keys'
import { holdAnswer } from './lateAnswer'
import { onScreen } from './screen'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  await createFirstKey(page, 'Alice')
})
afterAll(() => journey.stop())

const { text, button } = onScreen(() => page)

/** One step back, to the screen that shows this text. */
const backTo = async (shown: string) => {
  // Waiting for the text makes sure the step is done; a second press too early could hit the
  // screen that is just leaving.
  await page.getByLabel('Back', { exact: true }).last().click()
  await text(shown).waitFor()
}

test('the coins of the faucet arrive on the Wallet tab', async () => {
  await page.getByRole('tab', { name: 'More' }).click()
  await button('Faucet').click()
  // The faucet is a page within the page, so its button and message must be looked up inside the
  // frame.
  const faucet = page.frameLocator('iframe')
  await faucet.getByRole('button', { name: 'Get 100 QIV' }).click()
  await faucet.getByText('100 QIV are on their way').waitFor()
  await backTo('Faucet')

  await openAssets(page)
  await pullUntil(page, '100 QIV')
})

test('BTC and ETH paid to their deposit addresses arrive by themselves, less the fee that was announced', async () => {
  const { controls } = journey.network
  await button('Shield a coin').click()
  await pickCoinToShield(page, 'Bitcoin')
  controls.deposit(await copyShieldingAddress(page), '0.5')
  await backTo('Search coins')
  await pickCoinToShield(page, 'Ethereum', { hasChoice: true })
  // The announced fee is 0.0003 ETH, so of the 0.001 paid, 0.0007 ETH must arrive. The 0.5 BTC
  // above arrive whole.
  controls.deposit(await copyShieldingAddress(page), '0.001')
  await text('Estimated shielding fee: 0.0003 ETH').waitFor()
  await backTo('Search coins')
  await backTo('Shield a coin')

  await coinRow(page, 'ETH').click()
  // Processing has to be seen before Success, which shows that the entry updates by itself while
  // the screen stays open.
  await entries(page, /^Shield, .*Processing/).waitFor()
  await entries(page, /^Shield, .*Success/).waitFor()
  await backTo('Shield a coin')
  await coinRow(page, 'ETH').getByText('0.0007 ETH', { exact: true }).waitFor()
  await coinRow(page, 'BTC').getByText('0.5 BTC', { exact: true }).waitFor()
})

test('a slow answer never shows under another coin, or for another account', async () => {
  // Ends on the coin search, ready for the next coin. The addresses it returns are what the late
  // answers are compared with.
  const addressOf = async (coin: string) => {
    await pickCoinToShield(page, coin)
    const address = await copyShieldingAddress(page)
    await backTo('Search coins')
    return address
  }
  /** Asks for a coin's address and leaves; `arrive` lets the answer come once another address is on screen. */
  const abandon = async (coin: string) => {
    // The hold is in place before the coin is picked, so that its request can't slip through.
    // Waiting for asked() ensures that the request is really under way when the screen is left.
    const { asked, arrive } = await holdAnswer(page, /ota\/generate$/)
    await pickCoinToShield(page, coin)
    await asked()
    await backTo('Search coins')
    // The late answer is let go only when another address is shown, the moment at which it could
    // wrongly replace it.
    return { arrive: () => page.getByTestId('shielding-address').waitFor().then(arrive) }
  }

  await createKeychain(page, 'Second')
  const switchTo = async (name: string) => {
    await page.getByLabel('Select account').filter({ visible: true }).click()
    await text(name).click()
    await text('Shield a coin').waitFor()
  }
  await openAssets(page)
  await switchTo('Anon')

  await button('Shield a coin').click()
  // The two calls run one after the other, as both use the same page.
  const [monero, litecoin] = [await addressOf('Monero'), await addressOf('Litecoin')]
  const slowCoin = await abandon('Monero')
  await pickCoinToShield(page, 'Litecoin')
  // Monero's answer now comes while Litecoin is on screen; both the address and the minimum must
  // remain Litecoin's.
  await slowCoin.arrive()
  expect(await copyShieldingAddress(page)).toBe(litecoin)
  await page.getByText(/^Minimum: [\d.]+ LTC$/).waitFor()
  await backTo('Search coins')

  // The same coin this time, but asked for by Anon and answered while Second is looking: Anon's
  // Monero address must not appear.
  const slowAccount = await abandon('Monero')
  await backTo('Shield a coin')
  await switchTo('Second')
  // Anon holds 0.5 BTC by now, so 0 BTC proves that the list shows the second account.
  await coinRow(page, 'BTC').getByText('0 BTC', { exact: true }).waitFor()
  await button('Shield a coin').click()
  await pickCoinToShield(page, 'Monero')
  await slowAccount.arrive()
  expect(await copyShieldingAddress(page)).not.toBe(monero)
  await backTo('Search coins')
  await backTo('Shield a coin')
})

test('without a connection the Wallet tab says so, and recovers with the next pull', async () => {
  const notice = page.getByText('Not up to date.')
  await page.context().setOffline(true)
  await pullCoinList(page)
  await notice.waitFor()
  await page.context().setOffline(false)
  // Being online again isn't enough here: the notice is expected to go after a new pull.
  await pullCoinList(page)
  await notice.waitFor({ state: 'hidden' })
  await openAssets(page)
})
