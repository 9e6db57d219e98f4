/*
 * Searches the market, follows coins, adds them by hand and mints one, and checks after a restart
 * that the choices were kept. All tests share one wallet, whose address and small QIV balance are
 * set up first; the balance is there to pay for the mint. Each test starts from a fresh load of
 * the app, so whatever is still shown then was stored and not just held in memory.
 */
import type { Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk/src/constants'
import { createFirstKey, openKeychains, shownKeychains } from './keys'
import { mintCoin } from './mint'
import { openByPush } from './push'
import { onScreen } from './screen'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let address: string

const { text, button, back } = onScreen(() => page)
const restart = async () => {
  await page.reload()
  await text('Privacy Markets').waitFor()
}
const openAddCoin = async () => {
  await page.getByRole('tab', { name: 'Wallet' }).click()
  await page.getByLabel('Add a coin').click()
  await button('Add manually +').waitFor()
}
const rowOf = (name: string) => page.getByTestId('market-coin').filter({ has: text(name) })
const starOf = (name: string) => rowOf(name).getByLabel('Follow')
/**
 * Waits for the state instead of reading it once, as the star may change some time after the tap.
 */
const waitForStar = (name: string, isLit: boolean) => rowOf(name).getByRole('checkbox', { checked: isLit }).waitFor()

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  await createFirstKey(page, 'Alice')
  await openKeychains(page)
  // Name and address come as one string, so "Anonabc" becomes "abc". Just the first "Anon" goes;
  // the same letters later in an address would stay.
  address = (await shownKeychains(page))[0]!.replace('Anon', '')
  journey.network.chain.give(address, QIVIDSTR, 1000)
  journey.network.chain.mine()
})
beforeEach(restart)
afterAll(() => journey.stop())

test('the market is searched, and a match leads to the Trade tab', async () => {
  await page.getByLabel('Search', { exact: true }).click()
  await page.getByPlaceholder('Search privacy coins').fill('LANT')
  await text('Show unverified coins').waitFor()
  // `count` does not wait. The switch awaited above shows that the search has its result, without
  // which a count of 0 would prove nothing.
  expect(await text('Lantern').count()).toBe(0)
  await text('Show unverified coins').click()
  await text('Lantern').click()
  await page.getByRole('tab', { name: 'Trade', selected: true }).waitFor()
})

test('a coin tapped without a connection is the one that the Trade tab shows at the next try', async () => {
  await rowOf('Monero').waitFor()
  // Blocks scripts that are still to be loaded. The list has to be there first, and the Trade tab
  // then fails to get its code.
  await page.route('**/*.js', route => route.abort())
  await text('Monero').click()
  await text('This screen could not be loaded. Check your connection and try again.').waitFor()
  expect(await text(/Loading module/).count()).toBe(0)
  await page.unrouteAll()
  await button('Try again').click()
  await button('Place buy order').waitFor()
  // The tap on Monero came before the failure, so its symbol here shows that the choice outlived
  // it.
  await text('XMR').waitFor()
})

test('a followed coin is still followed after a restart, until it is unfollowed', async () => {
  const find = async () => {
    await openAddCoin()
    await text('Add a coin').click()
    await page.getByPlaceholder('Add a coin').fill('hrb')
  }
  await find()
  await waitForStar('Harbour', false)
  await text('Harbour').last().click()
  await waitForStar('Harbour', true)

  await restart()
  await find()
  await waitForStar('Harbour', true)
  await starOf('Harbour').click()
  await waitForStar('Harbour', false)
})

test.each([
  ['ERC20', '0x1c4F7E92A06Bd853E9f1d2c7b5a8036e4Fd9170B', 'AAVE', 'Aave Token'],
  ['BEP20', '0x77f2b8d60ea91c5f4d3e0b96a8c7152fe4d09a3b', 'CAKE', 'PancakeSwap Token'],
  ['BEP2', 'twt', 'TWT-8C2', 'Trust Wallet Token'],
])('a coin of type %s is added by hand', async (type, key, symbol, name) => {
  await openAddCoin()
  await button('Add manually +').click()
  // The button bears the type that is set at first and opens the choice of types, also in the run
  // that picks ERC20 again.
  await button('ERC20').click()
  await text('Select coin type').waitFor()
  await page.getByRole('radio', { name: type, exact: true }).click()
  // The placeholder follows the type, so finding it proves that the choice took effect. The space
  // after the type keeps BEP2 from matching BEP20.
  await page.getByPlaceholder(new RegExp(`^Search by ${type} `, 'i')).fill(key)
  await text(symbol).waitFor()
  await button('Add coin').last().click()
  await text('Success! You added a coin.').waitFor()

  await restart()
  await page.getByRole('tab', { name: 'Wallet' }).click()
  await text(name).first().waitFor()
})

test('"Add manually", opened by a push, leads back to the tab bar in two steps', async () => {
  await openByPush(journey.network, page, 'AddManually')
  await back()
  await button('Add manually +').waitFor()
  await back()
  await text('Privacy Markets').waitFor()
})

test('a coin is minted with its picture, for one fee, and shows in the wallet', async () => {
  const { chain } = journey.network
  // Begun before the mint and awaited after it, because the upload happens somewhere within
  // `mintCoin`.
  const saved = page.waitForResponse('**/storage/upload/token-info')
  await mintCoin(page, {
    name: 'Pebble',
    ticker: 'PBL',
    supply: '1e3',
    picture: 'src/assets/images/new-icons/quorlan.png',
  })
  const { TokenID, Image } = ((await (await saved).json()) as { Result: Record<string, string> }).Result
  chain.mine()

  // The supply typed as "1e3" has to arrive as 1000 units, and of the 1000 units of QIV one fee of
  // 100 is gone.
  expect(chain.balance(address, TokenID!)).toBe(1000n)
  expect(chain.balance(address, QIVIDSTR)).toBe(900n)
  expect((await fetch(Image!)).headers.get('content-type')).toBe('image/png')
  await page.getByRole('tab', { name: 'Wallet' }).click()
  await text('Pebble').first().waitFor()
})
