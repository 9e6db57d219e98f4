/*
 * Sends BTC out of a wallet through the portal, and checks the screens against what the local
 * network has recorded. The tests build on each other: the first saves an address as Cold, the
 * second renames it to Vault, the third sends the rest of the balance there, and a later one
 * removes it. Between them the app is reloaded as a restart, or a push opens a screen directly.
 */
import type { Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk/src/constants'
import { COINS } from 'devnet/src/seed/coins'
import { bitcoinAddress } from 'devnet/src/seed/outsideAddress'
import { openByPush } from './push'
import { onScreen } from './screen'
import { createWallet, fillSend, openSend } from './send'
import { startJourney, swipeAside } from './wallet'

const idOf = (symbol: string) => COINS.find(coin => coin.symbol === symbol)!.tokenID
const BTC = idOf('BTC')
/**
 * Fixed bytes give the same address in every run. With false as the second argument, the form
 * takes an address for one of the test network.
 */
const OUTSIDE = bitcoinAddress(new Uint8Array(20).fill(7), true)

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let own: string

const { lastText: text, lastButton: button, back } = onScreen(() => page)
/**
 * Takes the last match, since several screens can hold a field with the same id.
 */
const field = (id: string) => page.getByTestId(id).last()
const restart = async () => {
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).click()
}

const pushTo = (Screen: string, TokenID = '') => openByPush(journey.network, page, Screen, { TokenID })

const acceptConditions = async () => {
  await page.getByRole('checkbox').click()
  // The checkbox alone isn't enough: Continue stays disabled until one of the radio buttons is
  // chosen too.
  expect(await button('Continue').isDisabled()).toBe(true)
  await page.getByRole('radio').first().click()
  await button('Continue').click()
}

/**
 * Asks the network itself, not the app, what has left the wallet. The newest entry comes first,
 * and amounts are whole numbers of the coin's smallest unit.
 */
const unshields = async () => {
  const answer = await fetch(`${journey.network.url}/portal/unshields?PaymentAddress=${own}&TokenID=${BTC}`)
  return ((await answer.json()) as { Result: { amount: number; status: string; externalAddress: string }[] }).Result
}

const openSettings = async () => {
  await restart()
  await button('Settings').click()
}

const openBook = async () => {
  await openSettings()
  await text('Address Book').click()
  await text('External addresses').click()
}

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  own = await createWallet(page, 'Alice')
  // With eight decimals this is 1235.00000001 BTC, so the last digit shows whether an amount gets
  // rounded on its way.
  journey.network.controls.give(own, BTC, 123_500_000_001)
  journey.network.chain.mine()
})
afterAll(() => journey.stop())

test('BTC leaves through the portal, once, with a fee that came meanwhile, and the receipt saves the address', async () => {
  // The first answer for the fee is a word instead of a number, which makes the form offer another
  // try.
  journey.network.controls.fail({ path: '/portal/unshield-fee', answer: { status: 200, body: { Result: 'soon' } } })
  await openSend(page, 'BTC')
  // The QIV arrives only after the form has opened, so the form has to take in a balance that
  // changes under it.
  journey.network.controls.give(own, QIVIDSTR, 1000)
  journey.network.chain.mine()
  await fillSend(page, '0.5', OUTSIDE)
  await button('Try again').click()
  // 0.5 BTC less a fee of 0.000025.
  await text('0.499975').waitFor()

  // The first amount lies one smallest unit below the minimum, the second above the whole balance,
  // and the third is no number at all.
  for (const [amount, error] of [
    ['0.00014999', 'Amount must be greater than 0.00015 BTC'],
    ['1236', 'Max amount you can withdraw is 1235.00000001 BTC'],
    ['half', 'Must be a number'],
  ] as const) {
    await field('amount-input').fill(amount)
    await text(error).waitFor()
  }
  await field('amount-input').fill('0.29')
  // The amount is valid now, but nothing can be sent before the conditions are accepted.
  expect(await field('submit-btn').isDisabled()).toBe(true)
  await acceptConditions()

  await field('address-input').fill(bitcoinAddress(new Uint8Array(20), false))
  await field('submit-btn').click()
  await text('This address belongs to the Bitcoin test network.').waitFor()
  await field('address-input').fill(OUTSIDE)
  // Two quick presses must lead to one withdrawal; the list compared below may hold a single entry
  // only.
  await field('submit-btn').dblclick()
  await text('Unshield.').waitFor()
  await text('0.29 BTC').waitFor()
  await text('0.0000001 QIV').waitFor()
  // The list can still be empty at first, hence the optional access.
  while ((await unshields())[0]?.status !== 'COMPLETE') await page.waitForTimeout(200)
  expect(await unshields()).toMatchObject([{ amount: 29_000_000, externalAddress: OUTSIDE }])

  await button('Save this address').click()
  await page.getByPlaceholder('Name', { exact: true }).fill('Cold')
  await button('Save to address book').click()
  await text('Saved!').waitFor()
})

test('the saved address is there after a restart and can be renamed', async () => {
  await openBook()
  await text('Cold').click()
  // There is nothing to save until the name differs from the stored one.
  expect(await button('Save changes').isDisabled()).toBe(true)
  await page.getByPlaceholder('Name', { exact: true }).fill('Vault')
  await button('Save changes').click()
  await text('Vault').waitFor()
})

test('with a decimal comma, Max sends all to the picked address; a lost answer invites no second try', async () => {
  await openSettings()
  // The switch reloads the app, so the wait for the load has to start before the click, or the
  // event could be missed.
  await Promise.all([page.waitForEvent('load'), page.getByRole('switch', { name: 'Decimal Separator' }).click()])
  await page.getByRole('tab', { name: 'More' }).click()
  await pushTo('UnshieldPortal', BTC)
  await field('address-book-icon').click()
  await text('External addresses').click()
  await text('Vault').click()
  await field('max-button').click()
  // 1235.00000001 less the 0.29 sent before, written with a comma.
  expect(await field('amount-input').inputValue()).toBe('1234,71000001')
  await acceptConditions()

  // The connection breaks on each try, so the app can't learn whether the transaction has arrived.
  journey.network.controls.fail({ path: '', body: 'sendtransaction', connection: 'lost', times: 100 })
  await field('submit-btn').click()
  await page.getByText(/may have been sent/).waitFor({ timeout: 60_000 })
  journey.network.controls.heal()
  // The amount is emptied, so that pressing the button again doesn't send it a second time.
  expect(await field('amount-input').inputValue()).toBe('')
  // The withdrawal did arrive although the app never got an answer, so the network comes to list a
  // second one.
  while ((await unshields()).length < 2) await page.waitForTimeout(200)
  // 123,500,000,001 less 29,000,000 units, which leaves nothing in the wallet.
  expect((await unshields())[0]).toMatchObject({ amount: 123_471_000_001, externalAddress: OUTSIDE })
  expect(journey.network.chain.balance(own, BTC)).toBe(0n)
})

test('an address inside the chain leads to the Send form', async () => {
  await restart()
  await pushTo('UnshieldPortal', BTC)
  await field('amount-input').fill('3')
  await field('address-input').fill(own)
  await text('Send anonymously').waitFor()
  // What was typed into the portal's form has to come along to the Send form.
  expect(await field('address-input').inputValue()).toBe(own)
  expect(await field('amount-input').inputValue()).toBe('3')
})

test('a removed address stays removed', async () => {
  await openBook()
  await swipeAside(page, text('Vault'))
  await button('Remove').click()
  await text('Vault').waitFor({ state: 'detached' })
  // Opening the book restarts the app, so this reads what was stored and not what the screen still
  // remembered.
  await openBook()
  expect(await text('Vault').count()).toBe(0)
})

test.each([
  ['Receipt', 'There is no receipt to show.'],
  ['FrequentReceivers', 'Quorlan addresses'],
  ['FrequentReceiversForm', 'Save to address book'],
  ['SelectNetworkName', 'TOMOCHAIN'],
  ['WhyUnshield', 'What is Unshield?'],
  ['UnShieldModal', 'Search coins'],
])('a push opens %s without parameters, and there is a way back', async (route, words) => {
  await restart()
  await pushTo(route)
  await text(words).waitFor()
  await back()
  // The push came while this tab was open, so going back has to end there.
  await page.getByRole('tab', { name: 'More' }).waitFor()
})

test('the picker opens the Send form of the coin that was searched for', async () => {
  // There is no restart here; the push starts from the tab where the test before ended.
  await pushTo('UnShieldModal')
  await text('Search coins').click()
  await page.getByPlaceholder('Search coins').fill('MONE')
  await text('Bitcoin').waitFor({ state: 'hidden' })
  await text('Monero').click()
  await text('Send XMR (Monero)').waitFor()
})

test.each([
  ['QIV', ''],
  ['USDT', idOf('USDT')],
])('the portal takes no other coin: a push for %s ends in an empty Send form', async (_, tokenId) => {
  await openSend(page, 'BTC')
  // Fills the portal's form first, so that an amount carried over by mistake would show up in the
  // Send form.
  await fillSend(page, '2', OUTSIDE)
  await text('Bitcoin network (est.)').waitFor()
  await pushTo('UnshieldPortal', tokenId)
  await text('Send anonymously').waitFor()
  expect(await field('amount-input').inputValue()).toBe('')
})
