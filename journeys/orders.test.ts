/*
 * Places, fills, cancels and claims limit orders in the trade tab, and compares the form, the
 * order book, the order lists and the chain's balances. The tests run on one page and in order.
 * The exchange is down until the first test heals it, the orders of the second are what the third
 * expects to find in the history, and the last one works with the second account. Blocks are mined
 * by hand, so nothing settles until a test asks for it.
 */
import type { Locator, Page } from 'playwright-core'
import { QIVIDSTR as QIV } from 'chain-sdk/src/constants'
import { DOLLAR } from 'devnet/src/seed/pools'
import { until } from 'devnet/src/testing/client'
import { pullDown } from './history'
import { createFirstKey, createKeychain, openKeychains, shownKeychains } from './keys'
import { holdAnswer } from './lateAnswer'
import { onScreen } from './screen'
import { startJourney } from './wallet'

const USDT = DOLLAR.tokenID
/**
 * The network fee in base units of QIV, as a bigint like the balances it is taken from.
 */
const FEE = 100n

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let address: string
let second: string

const { text, back, pressOften } = onScreen(() => page)
const button = (name: string, within: Page | Locator = page) => within.getByRole('button', { name, exact: true })
const openTab = (name: string) => page.getByRole('tab', { name, exact: true }).click()
const field = (label: string) => page.getByRole('textbox', { name: label })
/** The last of the shares is named by the balance itself. */
const wholeBalance = (name: string | RegExp) => page.getByRole('checkbox', { name, exact: true })
const orders = () => page.getByTestId('limit-order')
/**
 * Finds an order by its side alone, which is enough while there is one order for each side.
 */
const order = (side: string) => orders().filter({ hasText: `${side} QIV / USDT` })
const balances = () => [QIV, USDT].map(coin => journey.network.chain.balance(address, coin))

const pullForm = () => pullDown(page, text('Trading fee'))

/** The lists follow no timer: opens one anew until it shows what is waited for. */
const reopenUntil = async (list: string, wanted: Locator) => {
  // Mines a block in each round, so that a pending order can move on, then leaves the list and
  // comes back to load it again.
  for (const end = Date.now() + 60_000; Date.now() < end && !(await wanted.isVisible());) {
    journey.network.chain.mine()
    await openTab('Order book')
    await openTab(list)
    // A miss here only leads to the next round; the wait after the loop is the one that may fail
    // the test.
    await wanted.waitFor({ timeout: 1500 }).catch(() => {})
  }
  await wanted.waitFor()
}

/**
 * The button that opens the choice bears the name of the coin chosen at present, so the caller has
 * to know it.
 */
const choosePriceCoin = async (current: string, name: string) => {
  await button(current).click()
  await text(name).first().click()
}

const chooseAccount = async (name: string) => {
  await page.getByLabel('Select account').filter({ visible: true }).click()
  await text(name).first().click()
}

/** Fills the form of a side in, and presses its button often, also under the dialog: the form stays filled. */
const place = async (side: 'Buy' | 'Sell', amount: string, price: string, outcome: string) => {
  const name = `Place ${side.toLowerCase()} order`
  // Takes hold of the element now, because the dialog will cover it after the order is placed.
  const submit = (await button(name).elementHandle())!
  await field('Amount').fill(amount)
  await field('Limit price').fill(price)
  await pressOften(name, outcome)
  // Clicks in the page itself, past Playwright's check that nothing lies on top. The form is still
  // filled, so an unguarded button would place a second order here.
  await submit.evaluate((element: HTMLElement) => element.click())
  await button('Keep trading').click()
}

/** The id of an order, as its details give it. */
const idOf = async (row: Locator) => {
  await row.getByText('Price').click()
  // The details show the id as "#" with 64 hex digits; `slice` removes the sign, as `fillOrder` is
  // given the bare id.
  const id = (await text(/^#[0-9a-f]{64}$/)
    .first()
    .textContent())!.slice(1)
  await back()
  return id
}

beforeAll(async () => {
  journey = await startJourney()
  // Set before the app is opened, so that its very first requests to the exchange fail. It lasts
  // until `heal` is called.
  journey.network.controls.fail({ path: '/exchange/', connection: 'refused', times: Infinity })
  page = await journey.open()
  await createFirstKey(page, 'Alice')
  await openKeychains(page)
  // A keychain's text joins name and address; without the name only the address remains.
  address = (await shownKeychains(page))[0]!.replace('Anon', '')
  await back()
  await createKeychain(page, 'Second')
  await openKeychains(page)
  second = (await shownKeychains(page))[1]!.replace('Second', '')
  await back()

  const { chain, controls } = journey.network
  controls.give(address, QIV, 100e9)
  controls.give(address, USDT, 50e6)
  // Each account that places orders in these tests is given a ticket besides its coins.
  controls.giveTicket(address)
  chain.mine()
})
afterAll(() => journey.stop())

test('with the exchange down from the start the tab stays usable, says so, and a pull brings the form back', async () => {
  const { controls } = journey.network
  await openTab('Trade')
  await button('Place buy order').waitFor()
  await text(/^No pool could be loaded/).waitFor()
  // Without a pool the button stays on the screen, but there is no field to type an amount into.
  expect(await field('Amount').count()).toBe(0)
  controls.heal()
  // Healing the exchange is not enough for the form to return; the pull makes the app ask again.
  await pullForm()
  await button('Place buy order').waitFor()
  // A limit price above zero shows that the form was filled from a loaded pool and is not just
  // drawn.
  await until(async () => Number(await field('Limit price').inputValue()) > 0)
})

test('two orders stand in the book; one is filled in part and cancelled, the other filled and claimed', async () => {
  const { chain, controls } = journey.network
  await chooseAccount('Anon')
  await choosePriceCoin('BTC', 'USDT')
  await wholeBalance('50 USDT').waitFor()
  await place('Buy', '20', '0.5', 'You placed an order to buy 20 QIV for 10 USDT')
  chain.mine()
  // The price is held back when the order is placed: 20 QIV at 0.5 take 10 of the 50 USDT, and the
  // fee is paid in QIV.
  expect(balances()).toEqual([100_000_000_000n - FEE, 40_000_000n])

  await openTab('Sell')
  await place('Sell', '10', '0.55', 'You placed an order to sell 10 QIV for 5.5 USDT')
  chain.mine()
  // Selling holds back the QIV instead: 100 less 10, and a second fee.
  expect(balances()).toEqual([90_000_000_000n - 2n * FEE, 40_000_000n])

  await pullForm()
  await page.getByTestId('order-book-buy').getByText('0.5', { exact: true }).waitFor()
  await page.getByTestId('order-book-sell').getByText('0.55', { exact: true }).waitFor()

  await reopenUntil('Open orders', button('Cancel', order('Sell')))
  expect(await orders().count()).toBe(2)
  // Fills 40 percent of the sell order, so 4 of its 10 QIV are sold and 6 can come back. The buy
  // order below is filled without a share and becomes ready to claim.
  controls.fillOrder(await idOf(order('Sell')), 40)
  chain.mine()
  controls.fillOrder(await idOf(order('Buy')))
  await reopenUntil('Open orders', button('Claim', order('Buy')))
  await order('Sell').getByText('40%').waitFor()

  await button('Cancel', order('Sell')).click()
  // Declining must leave the order as it is, so that it can still be cancelled right after.
  await button('Keep it').click()
  await button('Cancel', order('Sell')).click()
  await button('Yes, cancel').click()
  await order('Sell').getByText('Canceling').waitFor()
  await reopenUntil('History', order('Sell').getByText('Canceled'))
  // A claim pressed twice must be sent once; the fees counted below would give a second one away.
  await button('Claim', order('Buy')).dblclick()
  await order('Buy')
    .getByText(/^Claim(ing|ed)$/)
    .waitFor()
  await reopenUntil('History', order('Buy').getByText('Claimed'))
  // Settles the claim before the balances are read. Four fees are due in all: two orders, one
  // cancellation and one claim.
  chain.mine()
  // 6 QIV came back with 2.2 USDT for the other 4, and 20 QIV were bought.
  expect(balances()).toEqual([116_000_000_000n - 4n * FEE, 42_200_000n])

  await order('Sell').getByText('Price').click()
  await text('Response Tx:').waitFor()
  await page.getByLabel('Copy all').click()
  await text('Copied').waitFor()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain(
    'Sell: 10 QIV\nBuy: 5.5 USDT\nFill: 40%\nStatus: Canceled\nRate: 1 QIV = 0.55 USDT\nNetwork fee: 0.0000001 QIV\nResponse Tx: \n',
  )
  await back()
})

test('slow answers for the pool or the account before are not shown under the next', async () => {
  // Leaves the list, sets the hold, and only then opens the list again, so that this very request
  // is caught. It returns once the request is on its way, with the answer still held.
  const askSlowly = async () => {
    await openTab('Order book')
    const { asked, arrive } = await holdAnswer(page, /exchange\/orders$/)
    await openTab('History')
    await asked()
    return arrive
  }

  let lateAnswer = await askSlowly()
  await choosePriceCoin('USDT', 'BTC')
  // The new pair must be showing before the old answer is let go, or the test would not meet the
  // case it is about.
  await button('BTC').waitFor()
  await lateAnswer()
  // There are no orders for the BTC pair, so any row here would come from the late answer for
  // USDT.
  expect(await orders().count()).toBe(0)
  await choosePriceCoin('BTC', 'USDT')
  await order('Sell').waitFor()

  lateAnswer = await askSlowly()
  await chooseAccount('Second')
  // The second account has no coins yet; its zero balance proves that the change of account has
  // gone through.
  await wholeBalance('0 QIV').waitFor()
  await lateAnswer()
  expect(await orders().count()).toBe(0)
  await chooseAccount('Anon')
  await order('Sell').waitFor()
  // The first account holds 116 QIV less four fees, shown as 115.9999996, which the pattern
  // accepts.
  await wholeBalance(/^1\d\d[.\d]* QIV/).waitFor()
})

test('who comes back with the first QIV finds the form as it was, and the order is placed once', async () => {
  const { chain, controls } = journey.network
  // Gives USDT but no QIV: the order itself could be paid, the network fee could not, and so the
  // press leads to "Top up".
  controls.give(second, USDT, 5e6)
  controls.giveTicket(second)
  chain.mine()
  await openTab('Buy')
  await chooseAccount('Second')
  await wholeBalance('5 USDT').waitFor()
  await field('Amount').fill('2')
  await field('Limit price').fill('0.5')
  await button('Place buy order').click()
  await button('Top up').click()
  // The first QIV arrive while the form is out of sight, and are mined before the way back.
  controls.give(second, QIV, 100e9)
  chain.mine()
  await back()
  // Nothing is typed again: the outcome names 2 QIV for 1 USDT only if the form has kept both
  // fields.
  await pressOften('Place buy order', 'You placed an order to buy 2 QIV for 1 USDT')
  await button('Keep trading').click()
  chain.mine()
  // One order took 2 × 0.5 = 1 of the 5 USDT and a single fee, however often the button was
  // pressed.
  expect([QIV, USDT].map(coin => chain.balance(second, coin))).toEqual([100_000_000_000n - FEE, 4_000_000n])
})
