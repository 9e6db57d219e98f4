/*
 * Checks the wallet's housekeeping, joining many small coins and converting old ones, when the app
 * dies after the chain took a transaction. The account read through a second device gives the
 * address by which the tests question the chain, apart from what the app shows. cutOff leaves its
 * fault in force, so each caller restarts the app and then heals the network. The tests run in
 * order on one wallet, and the push messages rely on the conversion before them.
 */
import type { Page } from 'playwright-core'
import { QIVIDSTR, type AccountWallet } from 'chain-sdk'
import { until } from 'devnet/src/testing/client'
import { ETH_ID } from '../src/constants/tokenIds'
import { entries, otherDevice } from './history'
import { createFirstKey } from './keys'
import { openByPush } from './push'
import { onScreen } from './screen'
import { startJourney } from './wallet'

const ONE = 1_000_000_000n
const FEE = 100n

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let account: AccountWallet

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  account = (await otherDevice(journey.network, await createFirstKey(page, 'Alice'))).getAccountByName('Anon')!
})
afterAll(() => journey.stop())

const { shownButton: button, back } = onScreen(() => page)
/**
 * Several elements may hold the same text, some of them hidden, so the first visible one counts.
 */
const shown = (text: string) => page.getByText(text).filter({ visible: true }).first().waitFor()
const balance = (tokenID = QIVIDSTR) => journey.network.chain.balance(account.PaymentAddress, tokenID)
const sentCount = () => journey.network.chain.transactionsOf(account.PaymentAddress).filter(tx => tx.sender).length

const takeFromFaucet = async (label: string) => {
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).click()
  await button('Faucet').click()
  const faucet = page.frameLocator('iframe')
  await faucet.getByRole('button', { name: label }).click()
  await faucet.getByText('are on their way').waitFor()
  journey.network.chain.mine()
}

/** Starts the app anew. */
const openSetting = async (row: RegExp) => {
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).click()
  await button('Settings').click()
  await button(row).click()
}

/** The chain gets the next transaction, but the app never hears of it. */
const cutOff = async (press: () => Promise<void>) => {
  // The count is taken before the press, since the transaction may reach the chain before press
  // returns.
  const before = sentCount()
  journey.network.controls.fail({ path: '/node', body: 'sendtransaction', connection: 'lost', times: 99 })
  await press()
  await until(async () => sentCount() > before)
}

test('100 small coins are consolidated for the fee shown, although the app is killed on the way', async () => {
  await takeFromFaucet('Get 100 small coins')
  await openSetting(/^Consolidate/)
  await button(/100 UTXOS/).click()
  // 0.0000004 QIV is 400 units, four fees of 100. The numbers fit transactions that join 30 coins
  // into one: 100, 71, 42, 13, 1.
  await shown('0.0000004 QIV')
  // The 71 coins found after the restart show that the double click sent a single transaction: 100
  // − 30 + 1.
  await cutOff(() => button('Consolidate').dblclick())

  await openSetting(/^Consolidate/)
  journey.network.controls.heal()
  await button(/71 UTXOS/).click()
  await button('Consolidate').click()
  await shown('Consolidation in process.')
  await back()
  // The space in the pattern keeps it from matching 71 or 11. A single coin leaves nothing to
  // join, hence the disabled row.
  expect(await button(/ 1 UTXOS/).isDisabled()).toBe(true)
  expect(balance()).toBe(ONE - 4n * FEE)

  // A pull counts anew, also one that starts on a disabled row.
  journey.network.chain.give(account.PaymentAddress, QIVIDSTR, ONE)
  journey.network.chain.mine()
  await page.getByText('Consolidation in process.').waitFor({ state: 'detached' })
  // The pull starts on the disabled row itself, and force skips the checks that could hold the
  // pointer back.
  await button(/ 1 UTXOS/).hover({ force: true })
  await page.mouse.down()
  await page.mouse.move(200, 400, { steps: 5 })
  await page.mouse.up()
  // The joined coin and the one just given make two.
  await button(/ 2 UTXOS/).waitFor()
})

test('old coins are converted, although the app is killed on the way', async () => {
  const before = balance()
  await takeFromFaucet('Get old coins')
  await openSetting(/^Convert v1/)
  await button('Go to convert screen').click()
  await cutOff(() => button('Convert').click())
  await back()
  await button('Converting...').waitFor()

  await openSetting(/^Convert v1/)
  journey.network.controls.heal()
  await button(/10 UTXOS/).click()
  // 7.5 QIV less one fee is 7.4999999. The entry shows up before Convert is pressed again, so it
  // belongs to the transaction whose answer was lost.
  await entries(page, /^Convert, 7\.4999/).waitFor()
  await back()
  await button('Go to convert screen').click()
  await button('Convert').click()
  await shown('Your balance will update')
  await button('OK').click()
  await shown('Trade some coins to send')
  // Ten old QIV arrive less three fees in all, the cut-off transaction's included, and 0.01 ETH
  // arrives whole.
  expect([balance(), balance(ETH_ID)]).toEqual([before + 10n * ONE - 3n * FEE, ONE / 100n])
})

// The last row needs the test above: 2.4999 is the rest of the ten coins, 2.5 less its fee.
test.each([
  ['Streamline', '0 UTXOS'],
  ['Convert', 'Trade some coins to send'],
  ['HistoryConvert', '2.4999'],
])('a push message that opens %s leads somewhere', async (Screen, text) => {
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).waitFor()
  await openByPush(journey.network, page, Screen)
  await shown(text)
})
