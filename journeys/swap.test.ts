/*
 * Swaps coins through the form and checks the result on the local chain, where balances are read
 * directly and blocks come when the test mines them. All tests share one page, one phrase and the
 * address that belongs to it, and they run in order: balances and the chosen pair carry over from
 * one to the next. The core is swapAsShown, which takes the amounts that the form shows, sends the
 * swap and holds chain and screen to them. Failures, delays and price moves are arranged through
 * the network's controls.
 */
import type { Page } from 'playwright-core'
import { COINS, CurrencyType, QIV } from 'devnet/src/seed/coins'
import { DOLLAR, POOLS } from 'devnet/src/seed/pools'
import { until } from 'devnet/src/testing/client'
import { coinRow, openAssets } from './assets'
import { otherDevice } from './history'
import { createFirstKey } from './keys'
import { switchNetwork } from './network'
import { onScreen } from './screen'
import { amountField, formRests, openSwap, pickCoin, typeAmount, type Side } from './swap'
import { startJourney } from './wallet'

/**
 * In the smallest units of QIV, like the balances it is compared with, and taken once for each
 * transaction.
 */
const NETWORK_FEE = 100
/**
 * The type decides between coins that share a symbol. The entry of COINS itself is returned, not a
 * copy, and swapAsShown relies on that when it compares coins with ===.
 */
const coinOf = (symbol: string, type?: number) =>
  COINS.find(coin => coin.symbol === symbol && (!type || coin.currencyType === type))!
type Coin = ReturnType<typeof coinOf>
const qiv = coinOf('QIV')

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let phrase: string
let address: string

/**
 * Takes a function because `page` has no value until beforeAll has run.
 */
const { lastText: text, lastButton: button } = onScreen(() => page)
const pressSwap = () => page.getByTestId('swap-button').click()
const balance = ({ tokenID }: Coin) => Number(journey.network.chain.balance(address, tokenID))
/**
 * Several blocks at a time, so that a request and the answer to it can both settle in one call;
 * the refund test mines once after its press and expects the money back.
 */
const mine = () => [1, 2, 3].forEach(() => journey.network.chain.mine())

const give = (coin: Coin, whole: number) => {
  journey.network.controls.give(address, coin.tokenID, whole * 10 ** coin.shadeDecimals)
  mine()
}

/**
 * Works on the text to avoid rounding errors. With 9 decimals "1.5" splits into "1" and "5", the
 * fraction is padded to "500000000", and the result is 1500000000. A fraction longer than the
 * coin's decimals would come out too large, and a thousands separator would give NaN.
 */
const unitsOf = (typed: string, { shadeDecimals }: Coin) => {
  const [whole, fraction = ''] = typed.split('.')
  return Number(whole + fraction.padEnd(shadeDecimals, '0'))
}

const quote = async (side: Side, amount: string) => {
  await typeAmount(page, side, amount)
  await formRests(page)
}

/** Sends what the form shows. What leaves must be just that, and what arrives at least the amount to buy. */
const swapAsShown = async (sold: Coin, bought: Coin, feeCoin: Coin) => {
  const sell = unitsOf(await amountField(page, 'selltoken').inputValue(), sold)
  const minimum = unitsOf(await amountField(page, 'buytoken').inputValue(), bought)
  const fee = unitsOf(await page.getByLabel('Trading fee').inputValue(), feeCoin)
  // One coin can play several parts, so the costs add up. Selling 1000 units of QIV with a trading
  // fee of 10 in QIV costs 1000 + 10 + 100 = 1110; with the fee in the sold dollar, QIV loses just
  // the 100.
  const cost = (coin: Coin) =>
    (coin === sold ? sell : 0) + (coin === feeCoin ? fee : 0) + (coin === qiv ? NETWORK_FEE : 0)
  const left = (coin: Coin) => balance(coin) - cost(coin)
  const [soldLeft, boughtLeft, qivLeft] = [left(sold), left(bought), left(qiv)]
  // An empty or zero field would let the comparisons below pass without a real swap.
  expect([sell, minimum, fee]).not.toContain(0)

  // The second press must not send a second swap; the exact balance of the sold coin would betray
  // it.
  await page.getByTestId('swap-button').dblclick()
  await text('Swap initiated!').waitFor()
  // boughtLeft + cost(bought) is the balance before the swap, so this mines until more than that
  // is there. After a minute it gives up, and the checks below report what is wrong.
  for (const end = Date.now() + 60_000; balance(bought) <= boughtLeft + cost(bought) && Date.now() < end; mine())
    await page.waitForTimeout(200)
  expect(balance(sold)).toBe(soldLeft)
  // The costs are already taken off boughtLeft, so the difference is what arrived, also when the
  // fee was paid in the bought coin.
  expect(balance(bought) - boughtLeft).toBeGreaterThanOrEqual(minimum)
  // When QIV is bought, its balance contains the purchase and can't equal the remainder; the line
  // above has covered that case.
  if (bought !== qiv) expect(balance(qiv)).toBe(qivLeft)
  // Behind the dialog, before anything has asked for it.
  const row = text(`${sold.symbol} Balance`).locator('../..')
  // The amount is the last line of the row. Everything but digits and the point is removed, so
  // "1,234.56" is read as 1234.56.
  const shown = async () =>
    Number(
      (await row.innerText())
        .split('\n')
        .at(-1)!
        .replace(/[^\d.]/g, ''),
    )
  // Leaves room for an amount cut to two decimals: 12.34 shown for 12.349 is off by 0.009 and
  // passes, while a difference of 0.02 does not.
  const isShown = async () => Math.abs((await shown()) - soldLeft / 10 ** sold.shadeDecimals) < 0.011
  for (const end = Date.now() + 60_000; !(await isShown()) && Date.now() < end;) await page.waitForTimeout(100)
  expect(await isShown()).toBe(true)
  await button('Keep trading').click()
  await formRests(page)
}

const reloadForm = async () => {
  await page.reload()
  await openSwap(page)
}

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  phrase = await createFirstKey(page, 'Alice')
  // Derived from the phrase on a second device instead of being read off the screen. Gifts go to
  // this address, and balances are read from it.
  address = (await otherDevice(journey.network, phrase)).getAccountByName('Anon')!.PaymentAddress
  give(qiv, 1000)
  await page.reload()
})
afterAll(() => journey.stop())

test('a ticket is minted once, and listed', async () => {
  await page.getByRole('tab', { name: 'More' }).click()
  await button('Settings').click()
  await text('Tickets').click()
  const before = balance(qiv)
  // Pressed twice on purpose: the balance below may be lower by one network fee, not two.
  await button('Mint').dblclick()
  await text('Network fee').waitFor({ state: 'hidden' })
  mine()
  expect(balance(qiv)).toBe(before - NETWORK_FEE)
  await text('Tickets').click()
  await page
    .getByRole('button', { name: /^[\da-f]{8}/ })
    .last()
    .click()
  await text('Copied').waitFor()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^{"nftToken":"\w{64}","amount":"?1"?}$/)
})

test('QIV is swapped by the amount to sell, and by the amount to buy, though the coins’ details come late', async () => {
  const { controls } = journey.network
  // Lasts until heal(), so the form has to open, complain about the empty amount and explain
  // itself while the details are missing.
  controls.fail({ path: 'coins/tokenlist', connection: 'refused', times: Infinity })
  await reloadForm()
  await pressSwap()
  await text('Required').waitFor()
  await text(/^The details of these coins could not be loaded/).waitFor()
  controls.heal()
  await quote('selltoken', '1')
  expect(Number(await amountField(page, 'buytoken').inputValue())).toBeGreaterThan(0)
  // pickCoin needs a coin that isn't on that side yet, so it is skipped when the form already
  // offers the dollar.
  if (!(await button(DOLLAR.symbol).isVisible())) await pickCoin(page, 'buytoken', DOLLAR)
  await quote('selltoken', '100')
  await swapAsShown(qiv, DOLLAR, qiv)
  await quote('buytoken', '5')
  await swapAsShown(qiv, DOLLAR, qiv)
})

test('a coin bought for the first time shows on the Wallet tab, and at a return its amount and the end of the swap', async () => {
  const { chain, controls } = journey.network
  const litecoin = coinOf('LTC')
  await reloadForm()
  await pickCoin(page, 'buytoken', litecoin)
  await quote('selltoken', '10')
  // While confirmations are held back, the coin must already be listed with an amount of 0; the
  // purchase arrives after they are allowed again.
  controls.confirm(false)
  await pressSwap()
  await button('Keep trading').click()
  await openAssets(page)
  await coinRow(page, 'LTC').getByText('0 LTC', { exact: true }).waitFor()

  controls.confirm(true)
  await until(async () => {
    chain.mine()
    return balance(litecoin) > 0
  })
  await openSwap(page)
  await page.getByTestId('swap-order').first().getByText('Completed').waitFor()
  await openAssets(page)
  await coinRow(page, 'LTC')
    .getByText(/^0\.\d+ LTC$/)
    .waitFor()
  // Leaves the form at QIV against the dollar, which the next test quotes without choosing a pair.
  await reloadForm()
  await pickCoin(page, 'buytoken', DOLLAR)
})

test('a wrong setting in the closed panel opens it; a swap whose price has run away is refunded', async () => {
  await quote('selltoken', '50')
  await button('Advanced').click()
  await page.getByLabel('Slippage tolerance').fill('101')
  await button('Advanced').click()
  await pressSwap()
  await text(/^Enter a number from 0 to/).waitFor()
  const atOnePercent = Number(await amountField(page, 'buytoken').inputValue())
  await page.getByLabel('Slippage tolerance').fill('0')
  await page.getByLabel('Slippage tolerance').blur()
  // The amount to buy is the least that is accepted. At one percent it is 0.99 of the quoted
  // amount, so 9.9 becomes 9.9 / 0.99 = 10 when the tolerance is 0. The 101 typed before was
  // refused and has not changed it.
  expect(Number(await amountField(page, 'buytoken').inputValue())).toBeCloseTo(atOnePercent / 0.99, 4)

  // Whichever route was quoted, it begins in one of these.
  for (const { poolID, token1, token2 } of POOLS)
    if ([token1, token2].includes(qiv)) journey.network.controls.trade(poolID, QIV, 1000e9)
  mine()
  // With no tolerance left, the moved price makes the swap fail. The amount and the trading fee
  // come back, and the network fee is all that is lost.
  const before = [balance(qiv) - NETWORK_FEE, balance(DOLLAR)]
  await pressSwap()
  await text('Swap initiated!').waitFor()
  mine()
  expect([balance(qiv), balance(DOLLAR)]).toEqual(before)
  await button('Keep trading').click()
  await page.getByTestId('swap-order').first().getByText('Refunded').click()
  await text(/^Response Tx/).waitFor()
  await page.getByLabel('Copy all').click()
  await text('Copied').waitFor()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/Sell: 50 QIV\n[^]*Status: Refunded/)
  await page.getByLabel('Back', { exact: true }).last().click()
})

test('another coin pays its fee in itself or in QIV, and Max leaves nothing of it', async () => {
  const sellDollars = async (feeCoin: Coin, ask: () => Promise<void>) => {
    // A new start, since no payment of this wallet announces the gift.
    await reloadForm()
    await pickCoin(page, 'buytoken', DOLLAR)
    // Turns the pair round, so that the dollar is sold for QIV.
    await page.getByLabel('Swap', { exact: true }).click()
    // Waits for a balance of at least 1, since Max can't fill in a gift that the wallet hasn't
    // seen yet.
    await text(new RegExp(`^[1-9][.\\d]* ${DOLLAR.symbol}$`)).waitFor()
    await ask()
    await formRests(page)
    await button('Advanced').click()
    // QIV is the fee coin unless another is picked, so a tap is needed for the dollar alone.
    if (feeCoin === DOLLAR) await page.getByTestId('swap-advanced').getByText(DOLLAR.symbol).click()
    await swapAsShown(DOLLAR, qiv, feeCoin)
  }
  for (const feeCoin of [qiv, DOLLAR]) {
    give(DOLLAR, 5)
    await sellDollars(feeCoin, () => typeAmount(page, 'selltoken', '2'))
    // Max takes all that the first swap left. If the fee is in dollars too, the amount must be
    // smaller by exactly that fee, or the balance would not end at 0.
    await sellDollars(feeCoin, () => amountField(page, 'selltoken').locator('..').getByRole('button').first().click())
    expect(balance(DOLLAR)).toBe(0)
  }
})

test('a late quote never fills the form of another pair, and after a failed one a press only asks again', async () => {
  const { controls } = journey.network
  controls.fail({ path: '/quote', delay: 1500 })
  // Set up before the typing, so that the answer can't slip by. The pair is turned round while it
  // is still under way, and the field must stay empty once it has come.
  const late = page.waitForResponse(/\/quote/)
  await typeAmount(page, 'selltoken', '7')
  await text('Calculating...').waitFor()
  await page.getByLabel('Swap', { exact: true }).click()
  await late
  await formRests(page)
  expect(await amountField(page, 'buytoken').inputValue()).toBe('')

  // A good quote first, so that the failed one has an amount to replace: the field must show 0,
  // not the old number.
  await quote('selltoken', '1')
  controls.fail({ path: '/quote', connection: 'refused', times: 9 })
  await quote('selltoken', '100')
  controls.heal()
  expect(await amountField(page, 'buytoken').inputValue()).toBe('0')
  await text(/^No price was found/).waitFor()
  const before = balance(qiv)
  // The form has no valid price, so this press may fetch one but not send anything. Mining
  // afterwards would bring a swap to light in the balance.
  await pressSwap()
  await until(async () => Number(await amountField(page, 'buytoken').inputValue()))
  mine()
  expect(balance(qiv)).toBe(before)
})

test('on the test network a swap goes by PancakeSwap where that gives more', async () => {
  const [bnb, busd] = [coinOf('BNB', CurrencyType.bscBnb), coinOf('BUSD', CurrencyType.bep20)]
  await page.reload()
  await switchNetwork(page, 'Testnet')
  // Test networks have keychains of their own; who makes none can still leave.
  await Promise.all([page.waitForEvent('load'), text('Back to Mainnet').click()])
  await switchNetwork(page, 'Testnet')
  await button('Restore from phrase').click()
  await page.getByLabel('Master key name').fill('Tester')
  // The same phrase as on the main network, so `address` stays right for gifts and balances.
  await page.getByLabel('Recovery phrase').fill(phrase)
  await button('Import').click()
  await page.getByRole('tab', { name: 'More' }).waitFor()
  give(bnb, 2)
  await reloadForm()
  await pickCoin(page, 'selltoken', bnb)
  await pickCoin(page, 'buytoken', busd)
  await quote('selltoken', '1')
  await button('Advanced').click()
  // Goes over to Quorlan and back, so that the swap is sent with an exchange chosen by hand.
  await text('Pancake').click()
  await text('Quorlan').click()
  await page.getByTestId('swap-advanced').getByText('Quorlan').click()
  await text('Pancake').click()
  await swapAsShown(bnb, busd, qiv)
  await page.getByTestId('swap-order').getByText('pancake').waitFor()

  // The same from the Apps tab, where no other exchange is offered.
  give(bnb, 1)
  await page.reload()
  await page.getByRole('tab', { name: 'Apps' }).click()
  await text('shadePancake').click()
  await text('BNB Balance').waitFor()
  await formRests(page)
  await quote('selltoken', '1')
  await button('Advanced').click()
  await swapAsShown(bnb, busd, qiv)
})
