/*
 * Follows payments from the Send form to the chain, between two wallets, Alice's and Bob's, each
 * open in its own page of one journey. The tests run in order and build on each other: Bob is
 * saved to the address book in one and picked from it in the next, and the last one empties
 * Alice's QIV. Most compare balances in raw units before and after, so a payment made twice or a
 * fee charged twice shows up. Faults set on the network stand for lost answers and an incomplete
 * coin list.
 */
import type { Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk/src/constants'
import { ETH_ID } from '../src/constants/tokenIds'
import { coinRow, openAssets, pullUntil } from './assets'
import { entries } from './history'
import { mintCoin } from './mint'
import { openByPush } from './push'
import { onScreen } from './screen'
import { createWallet, fillSend, openSend, readReceipt } from './send'
import { startJourney } from './wallet'

/**
 * In raw units, a billion to one QIV; receipts show it as 0.0000001 QIV.
 */
const FEE = 100n

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let bobsPage: Page
let alice: string
let bob: string

/**
 * The page is passed as a function because it is assigned only in beforeAll, after this line has
 * run.
 */
const { lastText: text, lastButton: button, leave } = onScreen(() => page)
const field = (id: string) => page.getByTestId(id)

/**
 * Throws when the receipt has no transaction link, which fails the test at that point.
 */
const txIdOf = (receipt: string) => /tx\/(\w{64})/.exec(receipt)![1]!

/**
 * Mines a block before reading, so that payments just sent are counted. Calling it therefore
 * changes the chain; it is not a mere look.
 */
const balances = (coin = QIVIDSTR) => {
  const { chain } = journey.network
  chain.mine()
  return [chain.balance(alice, coin), chain.balance(bob, coin)] as const
}

beforeAll(async () => {
  journey = await startJourney()
  ;[page, bobsPage] = await Promise.all([journey.open(), journey.open()])
  ;[alice, bob] = await Promise.all([createWallet(page, 'Alice'), createWallet(bobsPage, 'Bob')])
  // The last 7 units make rounding visible: less the fee of 100 units this is 1,999,999,999,907,
  // the 1999.999999907 QIV that the first test expects as the most one can send.
  journey.network.controls.give(alice, QIVIDSTR, 2_000_000_000_007)
  journey.network.controls.give(alice, ETH_ID, 3_000_000_000)
  journey.network.chain.mine()
})
afterAll(() => journey.stop())

test('what can’t be sent says why', async () => {
  await openSend(page, 'QIV')
  await fillSend(page, '1', bob)
  // The cases cover text, a negative, the wrong separator, less than one unit (0.0000000009 is 0.9
  // of a unit) and a number of 5000 digits, which must still give a readable message.
  for (const [amount, error] of [
    ['abc', 'Must be a number'],
    ['-1', 'Amount must be greater than 0.000000001 QIV'],
    ['1,5', 'Must be a number. Decimal separator: point (see Settings)'],
    ['0.0000000009', 'Amount must be greater than 0.000000001 QIV'],
    ['9'.repeat(5000), 'Max amount you can withdraw is 1999.999999907 QIV'],
  ] as const) {
    await field('amount-input').fill(amount)
    await text(error).waitFor()
    expect(await field('submit-btn').isDisabled()).toBe(true)
  }
  // The amount is valid again, so the address alone has to keep the button disabled.
  await fillSend(page, '1', 'x'.repeat(3000))
  await text('ETH').click()
  await text('Invalid QIV address').waitFor()
  expect(await field('submit-btn').isDisabled()).toBe(true)
})

test('QIV goes to a typed address once, whatever a message says and though tapped twice, and its note is sealed', async () => {
  const [before] = balances()
  await openSend(page, 'QIV')
  await fillSend(page, '0.29', bob)
  await field('memo-input').fill('for lunch')
  // The message asks the Send screen for another address and amount while the form is filled; the
  // receipt and balances below prove that the typed values stood.
  await openByPush(journey.network, page, 'Send', { ScreenParams: `toAddress=${alice}&amount=7` })
  // A trial click waits until the button can be pressed but doesn't press it, so both presses of
  // the double click meet a live button.
  await field('submit-btn').click({ trial: true })
  await field('submit-btn').dblclick()
  const receipt = await readReceipt(page)
  expect(receipt).toContain('Amount:0.29 QIVFee:0.0000001 QIV')
  // Bob starts with no QIV, so a second payment would show as 580,000,000 units instead of
  // 290,000,000.
  expect(balances()).toEqual([before - 290_000_000n - FEE, 290_000_000n])
  expect(journey.network.chain.transaction(txIdOf(receipt))?.info).toBe('')

  // The next test picks Bob from the address book, so it depends on this entry.
  await button('Save this address').click()
  await page.getByPlaceholder('Name', { exact: true }).fill('Bob')
  await button('Save to address book').click()
  await text('Saved!').waitFor()
  await bobsPage.reload()
  await openAssets(bobsPage)
  await pullUntil(bobsPage, '0.29 QIV')
})

test('a token goes to an address of the book, once, though the first answer is lost', async () => {
  const [before] = balances()
  await openSend(page, 'ETH')
  await field('amount-input').fill('1.000000001')
  await field('address-book-icon').click()
  await text('Quorlan addresses').click()
  await text('Bob').click()
  // The answer to the broadcast is dropped, so the app can't tell at first whether the payment was
  // made. Sending it anew as another payment would charge Alice twice.
  journey.network.controls.fail({ path: '', body: 'sendtransaction', connection: 'lost', times: 2 })
  await field('submit-btn').click()
  expect(await readReceipt(page)).toContain(`To:${bob}`)
  await leave()
  await entries(page, /^Send, 1,/).waitFor()
  // In units of a billionth, 3,000,000,000 less 1,000,000,001 leaves 1,999,999,999: the ninth
  // decimal is neither rounded away nor paid twice.
  expect(balances(ETH_ID)).toEqual([1_999_999_999n, 1_000_000_001n])
  expect(balances()[0]).toBe(before - FEE)
})

test('a coin that the list has lost has no amounts and isn’t sent, until the list is there', async () => {
  const [alices, bobs] = balances(ETH_ID)
  const { controls, url } = journey.network
  const list = (await (await fetch(`${url}/coin/coins/tokenlist`)).json()) as { Result: { TokenID: string }[] }
  // The real list is fetched before the fault is set, and only the row of ETH is blanked, so the
  // other coins stay known.
  const Result = list.Result.map(row => (row.TokenID === ETH_ID ? null : row))
  controls.fail({ path: 'coins/tokenlist', answer: { status: 200, body: { Result } }, times: Infinity })
  await page.reload()
  await page.getByRole('tab', { name: 'Wallet' }).click()
  await text(/^Not up to date/).waitFor()
  expect(await field('shielded-balance').textContent()).toBe('—')
  // Without its row in the list the coin goes by QLN and has a dash for an amount; once the list
  // is back, the receipt calls it ETH.
  await coinRow(page, 'QLN').getByText('— QLN').click()

  await page.getByLabel('Receive or send').click()
  await button('Send').click()
  await fillSend(page, '0.5', bob)
  await text('This amount can’t be checked yet.').waitFor()
  expect(await field('submit-btn').isDisabled()).toBe(true)
  controls.heal()
  await button('Try again').click()
  // The click waits for the button to become enabled, which happens only after the reloaded list
  // lets the amount be checked.
  await field('submit-btn').click()
  expect(await readReceipt(page)).toContain('Amount:0.5 ETH')
  expect(balances(ETH_ID)).toEqual([alices - 500_000_000n, bobs + 500_000_000n])
})

test('a coin of one’s own making is sent in whole units', async () => {
  const { chain } = journey.network
  await page.reload()
  await mintCoin(page, { name: 'Marbles', ticker: 'MRB', supply: '1000' })
  await openAssets(page)
  await pullUntil(page, '1,000 MRB')
  await openSend(page, 'MRB')
  await fillSend(page, '1.5', bob)
  await text('Must be a integer number').waitFor()
  await field('amount-input').fill('15')
  await field('submit-btn').click()
  const { outputs } = chain.transaction(txIdOf(await readReceipt(page)))!
  // The new coin's ID isn't known beforehand, so it is taken from the payment's outputs: the one
  // that isn't QIV. The coin has no decimals, so 1000 less 15 is 985 units.
  expect(balances(outputs.find(({ tokenID }) => tokenID !== QIVIDSTR)!.tokenID)).toEqual([985n, 15n])
})

test('when no answer ever comes, the same payment isn’t made again', async () => {
  const [alices, bobs] = balances()
  await openSend(page, 'QIV')
  await fillSend(page, '5', bob)
  // A hundred lost answers outlast the app's attempts, so it has to give up and say that the
  // payment may have been sent.
  journey.network.controls.fail({ path: '', body: 'sendtransaction', connection: 'lost', times: 100 })
  await field('submit-btn').click()
  await page.getByText(/may have been sent/).waitFor({ timeout: 60_000 })
  journey.network.controls.heal()
  expect(await field('amount-input').inputValue()).toBe('')
  await leave()
  await entries(page, /^Send, 5,/).waitFor()

  // The connection works again, but the test has mined no block since the first attempt. The same
  // payment must be recognised and not made anew: the balances below move by 5 QIV and one fee
  // only.
  await openSend(page, 'QIV')
  await fillSend(page, '5', bob)
  await field('submit-btn').click()
  await page.getByText(/may have been sent/).waitFor()
  expect(balances()).toEqual([alices - 5_000_000_000n - FEE, bobs + 5_000_000_000n])
})

test('with a decimal comma, Max sends everything but the fee', async () => {
  const [alices, bobs] = balances()
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).click()
  await button('Settings').click()
  // The switch makes the app load anew, so the wait for that starts together with the click, or a
  // quick load could be missed.
  await Promise.all([page.waitForEvent('load'), page.getByRole('switch', { name: 'Decimal Separator' }).click()])
  await openSend(page, 'QIV')
  await fillSend(page, '1.5', bob)
  await text('Must be a number. Decimal separator: comma (see Settings)').waitFor()
  await field('max-button').click()
  // After payments of 0.29 and 5 QIV and some fees, Alice still has between 1000 and 2000 QIV:
  // four digits, with no separator between thousands, then the comma and nine decimals.
  expect(await field('amount-input').inputValue()).toMatch(/^\d{4},\d{9}$/)
  await field('submit-btn').click()
  expect(await readReceipt(page)).toContain('Fee:0,0000001 QIV')
  // The fee comes out of the same balance, so Max has to leave exactly that much aside. Alice can
  // pay no further fee after this, so a test that spends her QIV must come earlier.
  expect(balances()).toEqual([0n, bobs + alices - FEE])
})
