/*
 * Trades coins through the older form and holds the amounts on the screen against the balances on
 * the chain and the entries in the history. The first three tests work on one open form with one
 * wallet, so each starts from the coins and the choices that the one before left. The last ones
 * open the same screens by push message, where no order may stand ready to be confirmed.
 */
import type { Page } from 'playwright-core'
import { QIV } from 'devnet/src/seed/coins'
import { DOLLAR } from 'devnet/src/seed/pools'
import { otherDevice } from './history'
import { createFirstKey } from './keys'
import { openByPush } from './push'
import { onScreen } from './screen'
import { openRoute, startStagedJourney } from './stage'

const NETWORK_FEE = 100

let journey: Awaited<ReturnType<typeof startStagedJourney>>
let page: Page
let address: string

const { lastText: text, lastButton: button, leave } = onScreen(() => page)
const box = (side: 'sold' | 'bought') => page.getByTestId(`trade-${side}`)
const field = (side: 'sold' | 'bought') => box(side).getByRole('textbox')
const balance = (tokenID: string) => Number(journey.network.chain.balance(address, tokenID))
/**
 * Several blocks in a row, so that a trade and what it brings back are settled before a balance is
 * read.
 */
const mine = () => [1, 2, 3].forEach(() => journey.network.chain.mine())

const pick = async (side: 'sold' | 'bought', symbol: string) => {
  await box(side).getByRole('button').last().click()
  await page.getByPlaceholder('Search coins').fill(symbol)
  // Takes the last visible match, since the symbol can also stand on a button of the form beneath
  // the list.
  await page.getByRole('button').filter({ hasText: symbol, visible: true }).last().click()
  await box(side).getByText(symbol).waitFor()
}

/** Gives the least that the form promised, in whole coins. */
const preview = async (amount: string) => {
  await field('sold').fill(amount)
  // The form's promise is read before the preview opens, which then has to repeat the same figure.
  const minimum = await field('bought').inputValue()
  await button('Preview your order').click()
  await text('Buy at least').waitFor()
  await text(new RegExp(`^${minimum} \\w+$`)).waitFor()
  // Drops the thousands separators, which `Number` would not accept: "1,234.5" becomes 1234.5.
  return Number(minimum.replaceAll(',', ''))
}

const confirm = async () => {
  // A double click must still place a single order; the balances checked afterwards would show a
  // second one.
  await button('Confirm').dblclick()
  await text('Trade initiated!').waitFor()
  mine()
  await button('Keep trading').click()
}

beforeAll(async () => {
  journey = await startStagedJourney()
  page = await journey.open()
  const phrase = await createFirstKey(page, 'Alice')
  address = (await otherDevice(journey.network, phrase)).getAccountByName('Anon')!.PaymentAddress
  journey.network.controls.give(address, QIV, 1000e9)
  mine()
  // Starts the app anew with the coins already on the chain. The form is opened afterwards,
  // because a reload would close it.
  await page.reload()
  await openRoute(page, 'OlderTradeForm')
})
afterAll(() => journey.stop())

test('a trade takes what was typed, brings at least what was shown, and stands in the history', async () => {
  await text('1,000 QIV').waitFor()
  await pick('bought', 'USDT')
  await page.getByRole('tab', { name: 'Pro' }).click()
  await page.getByRole('radio', { name: 'FASTEST' }).click()
  // The priority fee of 0.1 QIV and the network fee of 0.0000001 QIV shown as one sum.
  await text('0.1000001 QIV').scrollIntoViewIfNeeded()
  const minimum = await preview('100')
  await text('Priority fee').waitFor()
  await confirm()

  // The 100 QIV typed include the fees: exactly 100 leave the wallet, and the history below gives
  // 100 - 0.1000001 = 99.8999999 QIV as the amount traded.
  expect(balance(QIV)).toBe(900e9)
  const bought = balance(DOLLAR.tokenID) / 10 ** DOLLAR.shadeDecimals
  // The promised minimum lies one percent below what the undisturbed pool really paid.
  expect(bought * 0.99).toBeCloseTo(minimum, 4)
  await text('900 QIV').waitFor()

  await text('Order history').click()
  await text('successful').waitFor()
  await text('successful').click()
  await text('99.8999999 QIV').waitFor()
  await text(`${bought} USDT`).waitFor()
  await leave()
  await leave()
})

test('a trade whose price has run away is refunded, all but the network fee', async () => {
  const [qiv, dollars] = [balance(QIV), balance(DOLLAR.tokenID)]
  await preview('50')
  // A large trade moves the price between preview and confirmation, and is mined first so that the
  // order meets the new price.
  journey.network.controls.olderTrade(QIV, DOLLAR.tokenID, 20_000e9)
  mine()
  await confirm()
  // The 50 QIV are back and only the network fee is gone, which the form shows as 899.9999999 QIV.
  expect([balance(QIV), balance(DOLLAR.tokenID)]).toEqual([qiv - NETWORK_FEE, dollars])
  await text('899.9999999 QIV').waitFor()

  await text('Order history').click()
  await text('failed').waitFor()
  await text('successful').waitFor()
  await leave()
})

test('all of a coin is traded for another through QIV', async () => {
  const qiv = balance(QIV)
  // Turns the pair round, so that the USDT bought in the first test become the coin to sell.
  await button('Swap').click()
  await box('sold').getByLabel('Maximum amount').waitFor()
  await pick('bought', 'BTC')
  await box('sold').getByLabel('Maximum amount').click()
  await preview(await field('sold').inputValue())
  await confirm()
  // The step through QIV happens outside the wallet, whose own QIV fall by the fee alone, while no
  // USDT are left over.
  expect([balance(QIV), balance(DOLLAR.tokenID)]).toEqual([qiv - NETWORK_FEE, 0])
  await text('0 USDT').waitFor()
  expect(await button('Preview your order').isDisabled()).toBe(true)
  await leave()
})

/**
 * A complete order in the form of push parameters, with a high fee; it must not turn into
 * something the user could confirm.
 */
const FALSE_ORDER = 'inputToken=QIV&outputToken=BTC&inputValue=5&minimumAmount=1&fee=9000000000'

test.each([
  ['TradeConfirm', '', 'Order preview'],
  ['TradeConfirm', FALSE_ORDER, 'Order preview'],
  ['TradeHistory', '', 'Order history'],
  ['TradeHistoryDetail', '', 'shadeDEX'],
  ['TradeHistoryDetail', 'history=false', 'shadeDEX'],
])('a push opens %s with "%s": nothing to confirm, and a way back', async (Screen, ScreenParams, title) => {
  await openByPush(journey.network, page, Screen, { ScreenParams })
  await text(title).waitFor()
  // Checked once the title is there, because `count` gives its answer at once.
  expect(await button('Confirm').count()).toBe(0)
  await leave()
  await page.getByRole('tab', { name: 'More' }).waitFor()
})
