/*
 * Drives the send form through unshields of ETH, BNB and QIV, then through runs that are cut off
 * between the burn on the chain and the report to the bridge. One wallet, page and network serve
 * all tests, so balances and reports are compared with values taken at a test's start. A response
 * listener collects the accepted reports, and paidOut borrows the authorization of the latest one
 * to ask the bridge for its record. Faults are set on the network before the press and mostly
 * healed before the app returns.
 */
import type { Page, Request } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk/src/constants'
import { newOutsideAddress } from 'devnet/src/seed/outsideAddress'
import { until } from 'devnet/src/testing/client'
import { BNB_ID, ETH_ID } from '../src/constants/tokenIds'
import { openAssets } from './assets'
import { entries } from './history'
import { onScreen } from './screen'
import { createWallet, fillSend, openSend, readReceipt } from './send'
import { readEntry } from './storage'
import { startJourney } from './wallet'

const COIN = 1_000_000_000n
const [ETHEREUM, BINANCE] = [1, 4]

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let own: string
/** The reports that the bridge has accepted. */
const reports: Request[] = []

const { leave } = onScreen(() => page)
const submit = () => page.getByTestId('submit-btn')

const balance = (coin: string) => {
  // Mining comes first, so that a transaction sent just before counts in the result. A call
  // therefore moves the chain on and isn't a mere read.
  journey.network.chain.mine()
  return journey.network.chain.balance(own, coin)
}

/** The bridge's own record of the unshield to an address, once it has paid out. */
const paidOut = async (coin: string, address: string) => {
  // Asks again while the first record for the address is PROCESSING. No record at all ends the
  // loop too, with an empty list, so the report must have been accepted before the call. The full
  // list is returned, and because toMatchObject compares array lengths, a second payout to the
  // same address would fail a test that expects one.
  for (;;) {
    const answer = await fetch(`${journey.network.url}/api/eta/history`, {
      method: 'POST',
      headers: { Authorization: reports.at(-1)!.headers()['authorization']!, 'Content-Type': 'application/json' },
      body: JSON.stringify({ WalletAddress: own, PrivacyTokenAddress: coin }),
    })
    const { Result } = (await answer.json()) as { Result: { UserPaymentAddress: string; StatusMessage: string }[] }
    const items = Result.filter(item => item.UserPaymentAddress === address)
    if (items[0]?.StatusMessage !== 'PROCESSING') return items
    await page.waitForTimeout(200)
  }
}

/** Whether the next start would find a burn to report. */
const isBurnQueued = async () => String(await readEntry(page, 'persist:unShield')).includes('burningTxId')

/** From another screen to the Wallet tab, which reports what waits. */
const untilNoneIsQueued = async (toWalletTab: () => Promise<void>) => {
  // Without this check an empty queue would satisfy the wait below at once, and the test would
  // pass without a burn ever having waited.
  expect(await isBurnQueued()).toBe(true)
  await toWalletTab()
  await until(async () => !(await isBurnQueued()))
}

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  // The listener belongs to the page object, so it outlives the trips to about:blank. Failed or
  // unanswered requests don't get in, which lets the length of reports stand for the number of
  // reports accepted.
  page.on('response', answer => {
    if (answer.ok() && /add-tx-withdraw|update-fee/.test(answer.url())) reports.push(answer.request())
  })
  own = await createWallet(page, 'Alice')
  for (const coin of [QIVIDSTR, ETH_ID, BNB_ID]) journey.network.controls.give(own, coin, String(100n * COIN))
  journey.network.chain.mine()
})
afterAll(() => journey.stop())

test('ETH is burnt once and paid out, at the fast level', async () => {
  const address = newOutsideAddress(ETHEREUM)
  const qiv = balance(QIVIDSTR)
  await openSend(page, 'ETH')
  await fillSend(page, '0.29', address)
  await page.getByRole('switch', { name: 'Fast' }).click()
  // The second press of the double click must not burn again: that would leave 99.42 ETH, not
  // 99.71.
  await submit().dblclick()
  expect(await readReceipt(page)).toContain('Amount:0.29 ETHFee:3.0000002 QIV')
  expect(await paidOut(ETH_ID, address)).toMatchObject([
    { StatusMessage: 'SUCCESS', RequestedAmount: '0.29', OutChainPrivacyFee: 3_000_000_000 },
  ])
  // 100 − 0.29 = 99.71 ETH, which is 99_710_000_000 units. The QIV side loses 3 coins and 100
  // units, while the receipt's 0.0000002 stands for 200.
  expect([balance(ETH_ID), balance(QIVIDSTR)]).toEqual([99_710_000_000n, qiv - 3n * COIN - 100n])
})

test('BNB goes through a temporary address, with the memo and to the address last entered', async () => {
  const address = newOutsideAddress(BINANCE)
  const qiv = balance(QIVIDSTR)
  await openSend(page, 'BNB')
  await fillSend(page, '2', newOutsideAddress(BINANCE))
  await page.getByText('Required', { exact: true }).last().waitFor()
  await page.getByText('For withdrawals to wallets on exchanges').waitFor()
  await page.getByLabel('Memo', { exact: true }).fill('4711')
  // A trial click waits until the button could be pressed, but doesn't press it. The form has thus
  // accepted the first address before it is replaced, and a send that still held on to that one
  // would leave paidOut without a record.
  await submit().click({ trial: true })
  await page.getByTestId('address-input').fill(address)
  await submit().click()
  expect(await readReceipt(page)).toContain('Amount:2 BNBFee:0.5000002 QIV')
  expect(await paidOut(BNB_ID, address)).toMatchObject([
    { StatusMessage: 'SUCCESS', RequestedAmount: '2', Memo: '4711' },
  ])
  // Here the 200 units of the receipt's 0.5000002 QIV are all spent, twice what the ETH unshield
  // took beyond its bridge fee.
  expect(balance(QIVIDSTR)).toBe(qiv - 500_000_200n)
})

test('QIV leaves for the network that was chosen', async () => {
  const address = newOutsideAddress(ETHEREUM)
  const qiv = balance(QIVIDSTR)
  await openSend(page, 'QIV')
  await fillSend(page, '20', address)
  await page.getByRole('radio', { name: 'BSC' }).click()
  await submit().click({ trial: true })
  await submit().click()
  await readReceipt(page)
  expect(await paidOut(QIVIDSTR, address)).toMatchObject([{ StatusMessage: 'SUCCESS', CurrencyType: 8 }])
  // The 20 QIV sent, 0.2 QIV and 100 units leave the same balance, as coin and fee are both QIV.
  expect(balance(QIVIDSTR)).toBe(qiv - 20_200_000_100n)
})

test('when the answer to the report is lost, the way back shows the unshield and makes the report, once', async () => {
  const address = newOutsideAddress(ETHEREUM)
  const [eth, reported] = [balance(ETH_ID), reports.length]
  await openSend(page, 'ETH')
  await fillSend(page, '0.7', address)
  // Ten failures leave room for repeated attempts, so that a retry can't get through before heal
  // is called.
  journey.network.controls.fail({ path: 'add-tx-withdraw', times: 10, connection: 'lost' })
  await submit().click()
  await page.getByText('Your coins have been sent, but the bridge could not be told yet.').waitFor()
  // An emptied amount keeps a further press from sending the same coins again.
  expect(await page.getByTestId('amount-input').inputValue()).toBe('')
  journey.network.controls.heal()
  expect(reports).toHaveLength(reported)

  // The first step back must show the entry while the burn is still queued, as untilNoneIsQueued
  // checks that before it takes the second step. A report made too soon fails there.
  await leave()
  await entries(page, /^Unshield, 0\.7,/).waitFor()
  await untilNoneIsQueued(leave)
  expect(reports).toHaveLength(reported + 1)
  expect(await paidOut(ETH_ID, address)).toMatchObject([{ StatusMessage: 'SUCCESS', RequestedAmount: '0.7' }])
  expect(balance(ETH_ID)).toBe(eth - 700_000_000n)
})

test('when the app is killed between burn and report, the Wallet tab makes the report, once', async () => {
  const address = newOutsideAddress(ETHEREUM)
  const [eth, reported] = [balance(ETH_ID), reports.length]
  await openSend(page, 'ETH')
  await fillSend(page, '1', address)
  // The delay holds the request open for five seconds, which leaves time to kill the app before it
  // learns that the report failed.
  journey.network.controls.fail({ path: 'add-tx-withdraw', times: 10, delay: 5000, connection: 'refused' })
  await Promise.all([page.waitForRequest(/add-tx-withdraw/), submit().click()])
  // Leaving for a blank page ends the app's scripts but keeps the browser context, and with it the
  // stored queue that the next start reads.
  await page.goto('about:blank')
  journey.network.controls.heal()
  expect(reports).toHaveLength(reported)

  await page.goto(journey.network.url)
  await untilNoneIsQueued(() => openAssets(page))
  expect(reports).toHaveLength(reported + 1)
  expect(await paidOut(ETH_ID, address)).toMatchObject([{ StatusMessage: 'SUCCESS', RequestedAmount: '1' }])
  // The user never saw an outcome, and tries again.
  await openSend(page, 'ETH')
  await fillSend(page, '1', address)
  await submit().click()
  await page.getByText(/may have been sent/).waitFor()
  // One coin is gone, not two: the second attempt met the warning and burnt nothing.
  expect(balance(ETH_ID)).toBe(eth - COIN)
})

test('a burn that the node took is reported though the app was killed before its answer', async () => {
  const address = newOutsideAddress(ETHEREUM)
  const eth = balance(ETH_ID)
  await openSend(page, 'ETH')
  await fillSend(page, '1', address)
  // The send is passed on to the node, but its answer is never given to the page, so the app keeps
  // waiting while the chain already has the burn. The promise resolves once the node has answered.
  const taken = new Promise(resolve => {
    void page.route('**', route =>
      route.request().postData()?.includes('"sendtransaction"') ? route.fetch().then(resolve) : route.continue(),
    )
  })
  await submit().click()
  await taken
  await page.goto('about:blank')
  // The route would also hold back sends of the restarted app, so it goes before the wallet is
  // opened again.
  await page.unrouteAll()
  expect(balance(ETH_ID)).toBe(eth - COIN)

  await page.goto(journey.network.url)
  // The wait is set up before the tab opens; a quick answer could otherwise pass unseen.
  await Promise.all([page.waitForResponse(/add-tx-withdraw/), openAssets(page)])
  expect(await paidOut(ETH_ID, address)).toMatchObject([{ StatusMessage: 'SUCCESS', RequestedAmount: '1' }])
})

test('a burn that never reached the chain leaves the queue once the chain can’t take it any more', async () => {
  const [eth, reported] = [balance(ETH_ID), reports.length]
  await openSend(page, 'ETH')
  await fillSend(page, '3', newOutsideAddress(ETHEREUM))
  journey.network.controls.fail({ path: '', body: '"sendtransaction"', connection: 'refused', times: 100 })
  await Promise.all([page.waitForRequest(sent => !!sent.postData()?.includes('"sendtransaction"')), submit().click()])
  await page.goto('about:blank')
  // Six minutes go by on the network's clock while the app is closed. The balance below shows that
  // the refused burn took nothing.
  journey.network.controls.moveClock(6 * 60_000)
  expect(balance(ETH_ID)).toBe(eth)

  await page.goto(journey.network.url)
  await untilNoneIsQueued(() => openAssets(page))
  // The queue was emptied without a report, since the bridge has nothing to pay out for a burn
  // that didn't happen.
  expect(reports).toHaveLength(reported)
})
