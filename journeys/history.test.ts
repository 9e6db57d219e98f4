/*
 * Checks the wallet's transaction history in a real page against a local network. A second wallet
 * built from the same phrase makes the payments, while the page is used to read, resume and remove
 * entries. The tests share one network, page and pair of accounts, so what one test leaves behind
 * is there for the next. Coins are opened through push messages, and lists are refreshed by
 * pulling down.
 */
import type { Page } from 'playwright-core'
import { BurningRequestMeta, PortalV4UnshieldRequestMeta, type AccountWallet } from 'chain-sdk'
import { logIn } from 'devnet/src/testing/client'
import { BTC_ID, ETH_ID, QIV_ID, XMR_ID } from '@/constants/tokenIds'
import { entries, otherDevice, pullDown } from './history'
import { createFirstKey, createKeychain } from './keys'
import { comesToRest, onScreen } from './screen'
import { startJourney, swipeAside } from './wallet'

/**
 * Base units of one coin. A fee of 100 is therefore 100 / 1,000,000,000 = 0.0000001 QIV, while
 * bitcoin amounts count 100,000,000 to the coin.
 */
const COIN = 1_000_000_000
const BITCOIN = 100_000_000
const DAY = 24 * 60 * 60 * 1000

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let anon: AccountWallet
let second: AccountWallet

/**
 * Takes a function rather than the page, because `page` is not assigned until `beforeAll` has run.
 */
const { firstText: shown, button, back } = onScreen(() => page)

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  // The phrase made on the page is imported elsewhere, so both sides hold the same keys.
  const wallet = await otherDevice(journey.network, await createFirstKey(page, 'Alice'))
  await createKeychain(page, 'Second')
  anon = wallet.getAccountByName('Anon')!
  // Created on both sides, since the tests use this wallet's keys and addresses to refer to the
  // account on the page.
  await wallet.createNewAccount('Second')
  second = wallet.getAccountByName('Second')!
  journey.network.chain.give(anon.PaymentAddress, QIV_ID, 7 * COIN)
  journey.network.chain.mine()
})
afterAll(() => journey.stop())

/**
 * Keeps counting across tests, so no title repeats. The exact match matters too: 'Message 1' is
 * also the start of 'Message 12'.
 */
let messages = 0

/** A push message opens a coin of an account, whatever is on screen. */
const openCoin = async (TokenID: string, account = anon) => {
  const Title = `Message ${++messages}`
  const PublicKey = account.texts.PublicKeyCheckEncode
  // The public key tells which account the coin is to be opened for, so this can switch accounts
  // as well.
  journey.network.controls.push({ Title, TypeNotification: 'balance-update', TokenID, PublicKey })
  await page.getByText(Title, { exact: true }).click()
  await button('Receive or send').waitFor()
}

const api = async (path: string, body: object) => {
  const { result } = await (await logIn(journey.network)).post(`/api/${path}`, body)
  return result as Record<string, string>
}

const depositAddress = async (path: string, PrivacyTokenAddress: string, CurrencyType: number) =>
  (await api(path, { AddressType: 1, CurrencyType, PrivacyTokenAddress, WalletAddress: anon.PaymentAddress })).Address!

/** Pulls until the text is there. */
const pullUntil = async (text: string | RegExp, top = shown('Status:')) => {
  // At most 100 pulls, and none if the text is already visible. `top` has to be on the current
  // screen: the default suits a detail page, and the coin screen needs its first entry.
  for (let pulls = 0; pulls < 100 && !(await shown(text).isVisible()); pulls++) {
    await pullDown(page, top)
    // Running out of time here only means that another pull is due, so the error is dropped.
    await shown(text)
      .waitFor({ timeout: 300 })
      .catch(() => {})
  }
  // Fails the test if the text never came.
  await shown(text).waitFor()
}

const details = async (...texts: (string | RegExp)[]) => {
  // The heading is awaited first, so that the texts are looked for once the detail page is open.
  for (const text of ['Transaction detail', ...texts]) await shown(text).waitFor()
}

test('what was received and sent shows with its details, and Receive gives the address', async () => {
  // Sends 2 of the 7 coins with an encrypted note, which must be readable on both the sender's and
  // the receiver's detail page.
  await anon.createAndSendNativeToken({
    transfer: { fee: 100, qivPayments: [{ PaymentAddress: second.PaymentAddress, Amount: 2 * COIN, Message: 'Rent' }] },
    extra: { isEncryptMessage: true },
  })
  journey.network.chain.mine()
  await openCoin(QIV_ID)
  await entries(page, /^Receive, 7, .*Success/).waitFor()
  await entries(page, /^Send, 2, .*Success/).click()
  await details('2 QIV', '0.0000001 QIV', second.PaymentAddress, 'Rent')
  await openCoin(QIV_ID, second)
  await entries(page, /^Receive, 2,/).click()
  await details('2 QIV', 'Rent')
  await back()

  await button('Receive or send').click()
  await button('Receive').click()
  await button('Copy').click()
  await button('Copied').waitFor()
  // The address comes from the other wallet, so this also shows that both sides derived the same
  // account.
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(second.PaymentAddress)
  await back()
  await button('Sell').click()
  await page.getByRole('tab', { name: 'Trade', selected: true }).waitFor()
})

test('ETH comes in and goes out through the bridge', async () => {
  const { controls } = journey.network
  // Holds back confirmation, so that the unfinished state can be read before it is released below.
  controls.confirm(false)
  controls.deposit(await depositAddress('eta/generate', ETH_ID, 1), '0.5')
  await openCoin(ETH_ID)
  // The row's amount starts with 0.4 although 0.5 was deposited; the detail page shows the full
  // 0.5.
  await entries(page, /^Shield, 0\.4.*Processing/).click()
  await button('Show more').click()
  await details('0.5 ETH', 'Your deposit has arrived and is being confirmed.', 'Shielding address')
  controls.confirm(true)
  await pullUntil('Success')
  // `count` does not wait, so this relies on Success having been seen first.
  expect(await shown('Shielding address').count()).toBe(0)
  await back()

  const remoteAddress = `0x${'ab'.repeat(20)}`
  const coin = { TokenID: ETH_ID, PrivacyTokenAddress: ETH_ID, CurrencyType: 1, AddressType: 2 }
  // 250000000 / 1,000,000,000 is the 0.25 ETH expected in the history.
  const request = { QuorlanAmount: '250000000', PaymentAddress: remoteAddress, WalletAddress: anon.PaymentAddress }
  // The ID ties the steps together: it goes into the transaction's `info` and is sent again with
  // the transaction's id afterwards.
  const { ID, FeeAddress } = await api('eta/estimate-fees', { ...coin, ...request })
  const qivPayments = [{ paymentAddress: FeeAddress!, amount: COIN }]
  const { txId } = await anon.createAndSendBurningRequestTx({
    transfer: { fee: 100, tokenID: ETH_ID, info: String(ID), qivPayments },
    extra: { burnAmount: request.QuorlanAmount, remoteAddress, burningType: BurningRequestMeta },
  })
  await api('eta/add-tx-withdraw', { ID, QuorlanTx: txId })
  await pullUntil('Unshield', entries(page).first())
  // One shield and one unshield: the withdrawal is known to both the chain and the service, yet
  // must take up a single row.
  expect(await entries(page).count()).toBe(2)
  // A load that began earlier may know the chain's half alone.
  await pullDown(page, entries(page).first())
  // Clicks only when the list has settled, as a late refresh could still replace the row.
  await comesToRest(page)
  await entries(page, /^Unshield, 0\.25,/).click()
  await details('0.25 ETH', remoteAddress)
  await pullUntil('Success')
})

test('BTC comes in and goes out through the portal', async () => {
  const { controls } = journey.network
  const qlnAddress = anon.PaymentAddress
  // Unlike the ETH deposit, the wallet generates this address itself and then registers it with
  // the portal.
  const address = await anon.handleGenerateShieldingAddress({ tokenID: BTC_ID, qlnAddress, chainName: 'mainnet' })
  await anon.handleAddPortalShieldingAddresss({ qlnAddress, shieldingAddress: address })
  controls.confirm(false)
  controls.deposit(address, '0.75')
  await openCoin(BTC_ID)
  await entries(page, /^Shield, 0\.75, .*Pending/).click()
  await button('Show more').click()
  await details('0.75 BTC', 'The shielding transaction is waiting for confirmation.')
  controls.confirm(true)
  // Accepts any single digit, since the count may have moved on between two pulls.
  await pullUntil(/has \d\/6 block confirmations/)
  await pullUntil('Success')
  await details('Inchain TxID:', 'Outchain TxID:')
  await back()

  // BITCOIN / 10 is 10,000,000 units, shown as 0.1 BTC. It goes to the same address that took the
  // deposit.
  await anon.createAndSendUnshieldPortalV4RequestTx({
    transfer: { fee: 100, tokenID: BTC_ID },
    extra: { unshieldAmount: BITCOIN / 10, remoteAddress: address, burningType: PortalV4UnshieldRequestMeta },
  })
  journey.network.chain.mine()
  await pullUntil('Unshield', entries(page).first())
  await entries(page, /^Unshield, 0\.1,/).click()
  await details('0.1 BTC', address)
  await pullUntil('Complete')
})

test('an expired shield is resumed, and one that waits is removed', async () => {
  await depositAddress('ota/generate', XMR_ID, 11)
  // One second more than a day, counted from the address made just before. Nothing here moves the
  // clock back, so the next test runs at the later time.
  journey.network.controls.moveClock(DAY + 1000)
  await openCoin(XMR_ID)
  await entries(page, /^Shield, .*Expired/).click()
  await button('Resume').click()
  await shown(/^Your request has been sent/).waitFor()
  await pullUntil('Pending', entries(page).first())

  await swipeAside(page, entries(page))
  await button('Remove').click()
  // This text takes the place of the list, which shows that the removed entry was the last one.
  await shown(/^Trade some XMR to start/).waitFor()
})

test('while answers are slow, no coin or account ever shows another one’s history', async () => {
  const { chain, controls } = journey.network
  const coins = { Ethereum: ETH_ID, Bitcoin: BTC_ID, Monero: XMR_ID }
  // Gives each visit an amount of its own: Ethereum 101 and 102, Bitcoin 111 and 112, Monero 121
  // and 122. All are above 100, which sets them apart from the small amounts of the earlier tests.
  const visits = Object.entries(coins).flatMap(([name, tokenID], place) =>
    [anon, second].map((account, which) => ({ name, tokenID, account, amount: 101 + 10 * place + which })),
  )
  for (const { account, tokenID, amount } of visits)
    chain.give(account.PaymentAddress, tokenID, amount * (tokenID === BTC_ID ? BITCOIN : COIN))
  await openCoin(QIV_ID)

  // The first visit's answer comes last, and each lands while another history is open.
  visits.forEach((_, place) => controls.fail({ path: '/api/eta/history', delay: 6000 - 700 * place }))
  // The six delays run from 6000 down to 2500 ms in steps of 700. Failed requests are caught, so
  // that waiting for all the answers can't reject.
  const answers: Promise<unknown>[] = []
  page.on('request', request => {
    if (request.url().includes('/api/eta/history')) answers.push(request.response().catch(() => {}))
  })
  // Looks at the page on every frame and records each title with the amounts below it, so even a
  // brief flash of a wrong row is caught. Writing `!(… < 100)` instead of `>= 100` also keeps text
  // that is not a number, which then fails the comparison at the end.
  await page.evaluate(`{
    globalThis.seen = new Set()
    const look = () => {
      const title = document.querySelector('[aria-label="Coin info"]')?.parentElement.textContent
      for (const { textContent } of document.querySelectorAll('[data-testid=transaction-content]'))
        if (!(textContent < 100)) seen.add(title + ' ' + textContent)
      requestAnimationFrame(look)
    }
    look()
  }`)
  for (const { tokenID, account } of visits) await openCoin(tokenID, account)
  // 122 belongs to the last visit, Monero in the second account.
  await entries(page, /^Receive, 122,/).waitFor()
  await Promise.all(answers)
  // Gives the app time to handle the last answers and draw them before the next round begins.
  await page.evaluate(() => new Promise(done => requestIdleCallback(() => requestAnimationFrame(done))))
  // Answers that come at once leave the rows of one visit in the store for the next.
  for (const { tokenID, account, amount } of visits) {
    await openCoin(tokenID, account)
    await entries(page, RegExp(`^Receive, ${amount},`)).waitFor()
  }
  const right = visits.map(({ name, amount }) => `${name} ${amount}`)
  // Waits one more frame, so that the last row can be recorded too.
  await page.evaluate('new Promise(requestAnimationFrame)')
  // Equality works both ways: a foreign pair would be one too many, and a history that never
  // showed would be missing.
  expect((await page.evaluate<string[]>('[...seen]')).sort()).toEqual(right.sort())
})
