/*
 * Checks the transaction report that the app exports as CSV, run against a local network with a
 * browser page. The tests run in order on one journey, page and account set up in beforeAll: an
 * empty account first, then one that has seen every balance change tried here, then reports made
 * while some requests fail. Actions come partly from the page and partly from a wallet object
 * outside it that holds the same account. pressExport starts each report, and the tests read the
 * downloaded file from disk.
 */
import { readFileSync } from 'node:fs'
import { parse } from 'csv-parse/sync'
import type { Page } from 'playwright-core'
import { QIVIDSTR, type AccountWallet } from 'chain-sdk'
import { newOutsideAddress } from 'devnet/src/seed/outsideAddress'
import { logIn, until } from 'devnet/src/testing/client'
import { provider } from 'devnet/src/testing/provider'
import { BTC_ID, ETH_ID } from '../src/constants/tokenIds'
import { copyShieldingAddress, openAssets, pickCoinToShield } from './assets'
import { otherDevice } from './history'
import { createFirstKey } from './keys'
import { openByPush } from './push'
import { fillSend, openSend, readReceipt } from './send'
import { startJourney } from './wallet'

/**
 * Units in one QIV: a gift of 100 * ONE has to appear in the report as 100.
 */
const ONE = 1_000_000_000
const ETHEREUM = 1

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let account: AccountWallet
let stranger: string

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  // What createFirstKey returns is handed to otherDevice, so the tests can trade, provide and read
  // balances for the page's account without going through its screens.
  const wallet = await otherDevice(journey.network, await createFirstKey(page, 'Alice'))
  account = wallet.getAccountByName('Anon')!
  stranger = (await wallet.createNewAccount('Other')).PaymentAddress
})
afterAll(() => journey.stop())

/**
 * Reloads first, so that each report starts from a fresh app, and waits for the tab bar before the
 * push, which needs a running app to open the screen.
 */
const pressExport = async () => {
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).waitFor()
  await openByPush(journey.network, page, 'ExportCSV')
  await page.getByRole('button', { name: 'Export' }).click()
}

/**
 * Mines only after the receipt is shown, when the payment has been sent; the next payment then
 * starts with this one in a block.
 */
const pay = async (symbol: string, amount: string, address: string) => {
  await openSend(page, symbol)
  await fillSend(page, amount, address)
  await page.getByTestId('submit-btn').click()
  await readReceipt(page)
  journey.network.chain.mine()
}

test('a new account has nothing to report', async () => {
  await pressExport()
  await page.getByText('Your account does not have any transaction history.').waitFor()
})

test('every kind of balance change has its row', async () => {
  const { controls, chain } = journey.network
  const own = account.PaymentAddress
  controls.give(own, QIVIDSTR, 100 * ONE)
  chain.mine()

  await page.reload()
  await openAssets(page)
  await page.getByRole('button', { name: 'Shield a coin', exact: true }).click()
  await pickCoinToShield(page, 'Ethereum', { hasChoice: true })
  // The fee comes off the deposit: of 2.0003 ETH paid in, the report must show 2 ETH, as a Shield
  // row and as the Receive row of the coins themselves.
  controls.deposit(await copyShieldingAddress(page), '2.0003')
  // The ETH payments below spend this deposit, so they can't start before it has arrived.
  await until(async () => chain.balance(own, ETH_ID) > 0n)

  await pay('QIV', '2.5', stranger)
  await pay('ETH', '0.25', stranger)
  await pay('ETH', '0.5', newOutsideAddress(ETHEREUM))
  await (await provider(journey.network, account)).provide(1, 10 * ONE)
  await account.createAndSendTradeRequestTx({
    transfer: { fee: 100 },
    extra: {
      tokenIDToSell: QIVIDSTR,
      tokenIDToBuy: BTC_ID,
      sellAmount: 3 * ONE,
      minAcceptableAmount: 1,
      tradingFee: 0,
      version: 2,
    },
  })
  await until(async () => chain.balance(own, BTC_ID) > 0n)
  // The trade's price isn't fixed here, so the expected amount is read from the chain and written
  // as the report writes it: 12,000 units become 0.00012000, then 0.00012.
  const bought = (Number(chain.balance(own, BTC_ID)) / 1e8).toFixed(8).replace(/0+$/, '')

  const service = await logIn(journey.network)
  const node = { QRCode: 'QN-2400-100001', ProductID: 'node', ValidatorKey: 'key', PaymentAddress: own }
  await service.post('/api/pool/request-stake', node)
  // The reward grows with the time between stake and withdrawal, so the network's clock is moved
  // on; the report then lists 0.05 QIV.
  controls.moveClock(5.2 * 60_000)
  const before = chain.balance(own, QIVIDSTR)
  await service.post('/api/pool/request-withdraw', node)
  await until(() => chain.balance(own, QIVIDSTR) > before)
  // The report is compared with final rows, so the ETH history must have settled first.
  await until(async () => {
    const { result } = await service.post('/api/eta/history', { WalletAddress: own, PrivacyTokenAddress: ETH_ID })
    return (result as { StatusMessage: string }[]).every(({ StatusMessage }) => StatusMessage === 'SUCCESS')
  })

  // Listens before the click, since a download that starts earlier than the listener would be
  // missed.
  const download = page.waitForEvent('download')
  await pressExport()
  expect((await download).suggestedFilename()).toMatch(/^quorlan(_\d+){5}\.csv$/)
  const [, ...rows] = parse(readFileSync(await (await download).path(), 'utf8'))
  // A row has seven fields after its first: amount and coin received, amount and coin sent, fee
  // and its coin, and a tag. The fee of 100 units is 100 / 1,000,000,000 = 0.0000001 QIV.
  const sent = (amount: string) => `||${amount}|0.0000001|QIV|Send`
  const received = (amount: string, tag = 'Receive') => `${amount}|||||${tag}`
  // The first column is left out of the comparison, and both sides are sorted, so order doesn't
  // matter, but a missing, extra or doubled row still fails.
  expect(rows.map(([, ...fields]) => fields.join('|')).sort()).toEqual(
    [
      [received('100|QIV')],
      [received('2|ETH', 'Shield'), received('2|ETH')],
      [sent('2.5|QIV'), sent('0.25|ETH')],
      // The bridge takes its fee in QIV.
      [received('0.5|ETH', 'Unshield'), sent('0.5|ETH'), sent('1.5|QIV')],
      [received('10|QIV', 'Provide'), sent('10|QIV')],
      [`${bought}|BTC|3|QIV|0.0000001|QIV|Trade`, sent('3|QIV'), received(`${bought}|BTC`)],
      [received('0.05|QIV', 'Withdraw reward (shadeNode)'), received('0.05|QIV')],
    ]
      .flat()
      .sort(),
  )
})

// Each case breaks one kind of request, picked out by a piece of its body, and names text that
// must survive: received coins when payments can't be read, sent amounts when receipts can't.
test.each([
  ['payments', { body: `"TokenID":"${ETH_ID}","From"`, connection: 'refused' as const }, '100,QIV,,,,,Receive'],
  ['receipts', { body: 'gettransactionbyreceiverv2', answer: { status: 502, body: {} } }, ',2.5,QIV,'],
])('a report that lacks %s says so', async (_, fault, rest) => {
  const { controls } = journey.network
  // The fault lasts until heal, so retries can't complete the report; it is lifted only once the
  // notice is on screen.
  controls.fail({ path: '/node', times: Infinity, ...fault })
  const download = page.waitForEvent('download')
  await pressExport()
  await page.getByText(/^This report is incomplete/).waitFor()
  controls.heal()
  expect(readFileSync(await (await download).path(), 'utf8')).toContain(rest)
})
