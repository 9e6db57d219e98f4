/*
 * Plays a purchase from the shop's offer to the payment, against a local network whose services
 * can be told to fail. The tests run in order on one page and one wallet: a later test may use the
 * saved destination, the earlier orders, the coins left over or even the screen where the one
 * before ended. So most of them can't run alone, and a changed step can alter what the next one
 * meets.
 */
import type { Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk'
import type { Fault } from 'devnet/src/controls'
import { COINS } from 'devnet/src/seed/coins'
import { until } from 'devnet/src/testing/client'
import { otherDevice } from './history'
import { createFirstKey } from './keys'
import { openByPush } from './push'
import { onScreen } from './screen'
import { startJourney } from './wallet'

// One buyer orders node devices. The shop's books and the chain tell what became of the coins.

const ONE = 1_000_000_000
/**
 * In the smallest unit, like the balances: 100 / `ONE` is 0.0000001 QIV. It is charged in QIV even
 * when another coin pays for the order.
 */
const FEE = 100
const ETH = COINS.find(({ symbol }) => symbol === 'ETH')!.tokenID

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let address: string

/**
 * Takes a function because `page` is still unset here; `beforeAll` assigns it later.
 */
const { text, shownButton: button, part } = onScreen(() => page)
const field = (name: string) => page.getByPlaceholder(name, { exact: true }).filter({ visible: true })
const back = () => button('Back').last().click()

const orders = () => journey.network.controls.shopOrders()
const balance = (tokenID = QIVIDSTR) => Number(journey.network.chain.balance(address, tokenID))
const give = (tokenID: string, amount: number) => {
  journey.network.controls.give(address, tokenID, amount)
  journey.network.chain.mine()
}
const fail = (fault: Fault) => journey.network.controls.fail(fault)
/**
 * A reply that succeeds as HTTP but carries a wrong `Result`, so it is the wallet's check of the
 * content that must catch it.
 */
const nonsense = (Result: unknown) => ({ status: 200, body: { Result } })

const pushTo = (Screen: string) => openByPush(journey.network, page, Screen)

/**
 * The reload drops what the page held in memory, so this also stands for a restart of the wallet.
 */
const openShop = async () => {
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).click()
  await pushTo('BuyNodeScreen')
  await part('node-offer').waitFor()
}

/**
 * `shown` is the button's present label: "Country" before any choice, then the name of the chosen
 * country.
 */
const chooseCountry = async (shown: string, search: string, name: string) => {
  await button(shown).click()
  await field('Search country').fill(search)
  await button(name).click()
}

/** Orders what the screen shows, and gives the shop's record of it. */
const confirm = async () => {
  // Also the index of the order about to be made: after two orders it is 2, the third place in the
  // list.
  const before = orders().length
  // A trial waits until the button can be pressed but doesn't press it. The handle taken next
  // keeps hold of that element for the late touch, when the payment is already on screen.
  await button('Confirm purchase').click({ trial: true })
  const submit = (await button('Confirm purchase').elementHandle())!
  await button('Confirm purchase').dblclick()
  await part('order-payment').waitFor()
  // A touch that comes late. If it ordered again, `pay` would find the last order unpaid.
  await submit.evaluate((element: HTMLElement) => element.click())
  expect(orders()).toHaveLength(before + 1)
  return orders()[before]!
}

/**
 * Pays the latest order, so `confirm` comes first. The double press must send one payment, which
 * the callers check by the balance. The shop may record it after the wallet reports success, hence
 * the wait at the end.
 */
const pay = async () => {
  await button('Buy now').dblclick()
  await text('Payment successful.').waitFor()
  await button('OK').click()
  await part('order-payment').waitFor({ state: 'hidden' })
  await until(() => orders().at(-1)!.isPaid)
}

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  // Opens the page's key outside the page as well, to learn the payment address that `balance` and
  // `give` work with.
  const wallet = await otherDevice(journey.network, await createFirstKey(page, 'Buyer'))
  address = wallet.getAccountByName('Anon')!.PaymentAddress
  give(QIVIDSTR, 5000 * ONE)
})
afterAll(() => journey.stop())

test('two devices for Canada are ordered and paid in QIV, once, though every press is a double tap', async () => {
  await openShop()
  await button('One more').click()
  await button('Add').click()
  await chooseCountry('Country', ' CANAD ', 'Canada')
  await button('Alberta').click()
  await button('Ontario').click()
  // The space at the end makes this address invalid. It is filled in again without it below.
  await field('Email address').fill('ada@example.org ')
  await text('Email is invalid').waitFor()
  const typed = { Address: '1 Main St', Postcode: 'K1A 0B1', 'First name': 'Ada', 'Last name': 'Byron' }
  for (const [name, value] of Object.entries(typed)) await field(name).fill(value)
  await field('Email address').fill('ada@example.org')
  // The phone number is still missing. The city stays empty to the end and doesn't hold the form
  // back.
  expect(await button('Add destination').isDisabled()).toBe(true)
  await field('Phone').fill('5550100')
  await button('Add destination').dblclick()

  await text('1 Main St, , Ontario, Canada').waitFor()
  // Two devices at $414 each; the order's `price` is for one.
  await text('$828').waitFor()
  const order = await confirm()
  expect(order).toMatchObject({ quantity: 2, price: 414, tokenID: QIVIDSTR, isPaid: false })
  expect(order.shipTo).toEqual({
    FirstName: 'Ada',
    LastName: 'Byron',
    Email: 'ada@example.org',
    PhoneNumber: '5550100',
    AddressStreet: '1 Main St',
    AddressPostalCode: 'K1A 0B1',
    AddressCity: '',
    AddressRegion: 'Ontario',
    AddressCountry: 'CA',
  })
  await text(((Number(order.amount) + FEE) / ONE).toLocaleString('en-US', { maximumFractionDigits: 9 })).waitFor()
  await pay()
  // The shop received the exact amount, and the wallet lost that and one fee. A second payment
  // would show here.
  expect([orders()[0]!.received, balance()]).toEqual([order.amount, 5000 * ONE - Number(order.amount) - FEE])
})

test('a new address outlasts a silent shop, and ETH that came after the order pays it, with the fee in QIV', async () => {
  const qiv = balance()
  await openShop()
  await text('$414').waitFor()
  await button('Change').click()
  await chooseCountry('Canada', 'united states', 'United States')
  // Holds two answers back for ten minutes, so the new destination must appear without waiting for
  // them. Both faults have to be used up before the test goes on, or a later request could meet
  // one.
  fail({ path: '/order/shipping-fee', delay: 600_000, times: 2 })
  await button('Add destination').click()
  await text('1 Main St, , Alabama, United States').waitFor()
  await until(() => !journey.network.controls.hasFaults())

  await button(/^Coin to pay with/).click()
  await text('Ethereum').click()
  await text('FREE').waitFor()
  await part('order-summary').getByText('$379').waitFor()
  await text('1 year warranty').waitFor()
  const order = await confirm()
  await text('QIV balance').waitFor()
  give(ETH, ONE)
  await pay()
  expect(order).toMatchObject({ price: 379, shipTo: { AddressCountry: 'US' } })
  // ETH pays the order's amount, and QIV falls by the fee alone.
  expect([balance(ETH), balance()]).toEqual([ONE - Number(order.amount), qiv - FEE])
})

test('a shop that refuses or talks nonsense leaves the order as it was, and nothing is paid', async () => {
  // No price, a text in place of the coins, and a negative fee.
  fail({ path: '/order/price', answer: nonsense({}) })
  fail({ path: '/order/tokens-support', answer: nonsense('coins'), times: 2 })
  fail({ path: '/order/shipping-fee', answer: nonsense({ ShippingFee: -5 }) })
  await openShop()
  await text(/^Could not get device's price/).waitFor()
  await part('node-offer').getByText('—').waitFor()
  expect(await button('Confirm purchase').isDisabled()).toBe(true)
  journey.network.controls.heal()
  // There is no reload after `heal`: going to another screen and back must be enough to make the
  // purchase possible again, which the loop below needs.
  await button('Returns & warranty policy').click()
  await back()

  // A valid answer. Two of the cases below spoil one field each, so the refusal can only be due to
  // that field.
  const good = { OrderID: 'ND-1', Address: orders()[0]!.address, TotalPrice: 399, TotalAmount: 1 }
  const answers: [Partial<Fault>, RegExp][] = [
    [{ answer: { status: 400, body: { Error: { Code: -77, Message: 'Sold out.' } } } }, /order Sold out/],
    [{ answer: nonsense({ ...good, Address: 'nowhere' }) }, /order The service gave an answer/],
    [{ connection: 'refused', times: 9 }, /order Please make sure/],
    [{ answer: nonsense({ ...good, TotalAmount: -1 }) }, /order The service gave an answer/],
  ]
  for (const [fault, words] of answers) {
    fail({ path: '/checkout', ...fault })
    await button('Confirm purchase').click()
    await text(words).waitFor()
    // Clears refusals that weren't used up, which would otherwise spoil the next case.
    journey.network.controls.heal()
  }

  // From one device, four presses make five, the most that the screen allows. The next test orders
  // these five without opening the shop again.
  for (let more = 0; more < 4; more++) await button('One more').click()
  expect(await button('One more').isDisabled()).toBe(true)
})

test('an order that the balance doesn’t cover is paid once it does, though the node failed meanwhile', async () => {
  await confirm()
  await button('Buy now').click()
  await text('Insufficient balance.').waitFor()
  give(QIVIDSTR, 5000 * ONE)
  // The coins have arrived by now, but every call to the node is refused until `heal`. The wallet
  // must say that it couldn't load the balance, not that it is too low.
  fail({ path: '/node', connection: 'refused', times: Infinity })
  await button('Buy now').click()
  await text(/^Your balance could not be loaded/).waitFor()
  journey.network.controls.heal()
  await button('Try again').click()
  await pay()
})

test('killed over a payment whose answer was lost, the wallet doesn’t pay a new order as well', async () => {
  const qiv = balance()
  await openShop()
  const order = await confirm()
  fail({ path: '', body: 'sendtransaction', connection: 'lost', times: 100 })
  await button('Buy now').click()
  // The wallet got no answer, yet the coins are gone: the payment did reach the chain. Reopening
  // the shop before this would prove nothing.
  await until(() => balance() < qiv)
  await openShop()
  journey.network.controls.heal()

  await confirm()
  await button('Buy now').click()
  await text(/may have been sent/).waitFor()
  // One amount and one fee are missing, those of the first order. The second stays unpaid.
  expect(balance()).toBe(qiv - Number(order.amount) - FEE)
})

test('a push opens the other routes without parameters, and there is a way back', async () => {
  // Leaves the payment screen on which the test before ended.
  await back()
  await pushTo('PaymentBuyNodeScreen')
  await pushTo('NodeReturnPolicy')
  await text('30-day trial (United States only)').waitFor()
  await back()
  await pushTo('DestinationBuyNode')
  await button('Country').waitFor()
  await back()
  await pushTo('ItemSelectScreen')
  await field('Placeholder').fill('a')
  await back()
  await part('node-offer').waitFor()
})
