/*
 * Takes a virtual node through its whole life, from adding and staking to rewards and unstaking,
 * then links a device owned by another wallet and opens node screens by push message. Screen texts
 * are checked together with exact chain balances, while the tests mine blocks and move the
 * network's clock themselves. The tests share a page and an account, and the second counts on the
 * node row that the first leaves in the list.
 */
import type { Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk/src/constants'
import { otherDevice, pullDown } from './history'
import { createFirstKey } from './keys'
import { openByPush } from './push'
import { onScreen } from './screen'
import { startJourney } from './wallet'

/**
 * One coin in base units, as a bigint because the chain's balances are compared without rounding.
 */
const QIV = 1_000_000_000n
const DAY = 86_400_000

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let account: Awaited<ReturnType<typeof firstAccount>>

/**
 * Restores the wallet from its phrase on a second client, which gives the tests the account's
 * address and keys without reading them off the screen.
 */
const firstAccount = async (phrase: string) =>
  (await otherDevice(journey.network, phrase)).getAccountByName('Anon')!.getDeserializeInformation()
const { lastText: text, lastButton: button, back } = onScreen(() => page)
const balance = () => journey.network.chain.balance(account.PaymentAddress, QIVIDSTR)

const openDetail = async () => {
  await page.getByTestId('node-status').first().click()
  await text('Node details').waitFor()
}
/** Pulls the detail screen down until it shows the words. */
const refreshUntil = async (words: string | RegExp) => {
  // Looks before it pulls, so words already on the screen cost no pull. After 60 seconds the wait
  // below turns the miss into a failure.
  for (const end = Date.now() + 60_000; Date.now() < end && !(await text(words).isVisible());) {
    await pullDown(page, text('Master key'))
    await page.waitForTimeout(700)
  }
  await text(words).waitFor({ timeout: 2000 })
}
const push = (Screen: string) => openByPush(journey.network, page, Screen)

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  account = await firstAccount(await createFirstKey(page, 'Alice'))
})
afterAll(() => journey.stop())

test('a virtual node is added, staked, paid its rewards and unstaked, and its stake comes back', async () => {
  const { url, chain, controls } = journey.network
  const post = (path: string, form: Record<string, string>) =>
    fetch(url + path, { method: 'POST', body: new URLSearchParams(form) })
  // The node is given the validator key of the account that is going to stake it.
  await post('/virtual-node', { validatorKey: account.ValidatorKey })

  // Starts listening before the clicks that cause the request; a wait begun afterwards could miss
  // the answer and hang.
  const signedIn = page.waitForResponse(/vendor\/v4/)
  await page.getByRole('tab', { name: 'More' }).click()
  await button('Node').click()
  await signedIn
  await text('Add Node Virtual').click()
  await page.getByLabel('IP address or domain').fill(new URL(url).host)
  await button('Add').click()

  // The wallet is still empty here, so staking has to lead to buying coins first.
  await button('Stake').click()
  await button('Buy QIV').waitFor()
  await back()
  await post(`/faucet/address=${account.PaymentAddress}`, { purpose: 'node' })
  chain.mine()
  await openDetail()
  await page.waitForTimeout(1000) // a press on "Stake" so soon after the last counts as a double tap
  await button('Stake required').click()
  await button('Stake 1000 QIV').waitFor()
  // The double click must stake only once. From 1001 QIV one stake of 1000 and one fee of 100 base
  // units leave `QIV - 100n`, as checked below.
  await button('Stake 1000 QIV').dblclick()
  await text('You staked successfully.').waitFor()
  chain.mine()
  expect(balance()).toBe(QIV - 100n)

  // Moves the network a minute beyond a full day, so that the node is in a committee and has
  // earned something.
  controls.moveClock(DAY + 60_000)
  await openDetail()
  await refreshUntil('Creating')
  await text('Creating').click()
  await text('Learn about the validator lifecycle').waitFor()
  await page.getByLabel('Monitor').click()
  await page.frameLocator('iframe').getByText('In a committee, creating blocks.').waitFor()
  await back()
  await button('Withdraw rewards').click()
  await text(/^Withdrawal initiated!/).waitFor()
  await button('Withdrawing rewards...').waitFor()
  chain.mine()
  // The reward is read from the chain instead of being computed, with a lower bound of 0.864 QIV.
  // The balance then shows it beside a second fee.
  const reward = chain.transactionsOf(account.PaymentAddress)[0]!.outputs[0]!.amount
  expect(reward).toBeGreaterThan(864_000_000n)
  expect(balance()).toBe(QIV - 200n + reward)

  await text('Unstake this Node').click()
  await text('Are you sure you want to unstake this Node?').waitFor()
  await button('Unstake').click()
  await text('Unstaking complete.').waitFor()
  chain.mine()
  await openDetail()
  await refreshUntil('Unstaking')

  // With the node stopped, the detail screen has to change to its instructions for a server that
  // does not answer.
  controls.stopVirtualNode()
  await refreshUntil(/^1\. Make sure your VPS at IP 127\.0\.0\.1 is running/)
  controls.moveClock(60_000)
  await refreshUntil(/^Stake( required)?$/)
  // The 1000 staked coins are back beside the one that was left, less three fees for staking,
  // withdrawing and unstaking.
  expect(balance()).toBe(1001n * QIV - 300n + reward)
  await back()
})

test('a device that another wallet has set up is linked by its code', async () => {
  const qrCode = 'QN-2400-100001'
  // A fixed phrase gives an owner whose keys differ from those of the wallet on the phone.
  const owner = await firstAccount(`${'abandon '.repeat(11)}about`)
  const { PaymentAddress: paymentAddress, ValidatorKey: validatorKey } = owner
  // Registers the device for that owner before its code is typed; the unknown code below has no
  // such entry.
  journey.network.controls.fundDevice({ qrCode, productId: 'product-1', paymentAddress, validatorKey })

  await push('LinkDevice')
  await page.getByLabel('QR Code', { exact: true }).fill('QN-unknown')
  await text(/This QR code is unfamiliar/).waitFor()
  await page.getByLabel('QR Code', { exact: true }).fill(qrCode)
  await button('Add').click()
  // A second row can only appear once the linked device has joined the virtual node of the test
  // before.
  await page.getByTestId('node-row').nth(1).waitFor()
  await page
    .getByTestId('node-row')
    .first()
    .click({ position: { x: 60, y: 10 } })
  await button('Import a keychain').waitFor()
  await text('Version').waitFor()
  await back()
})

// Each row pairs a screen with words it must show although the push brings it no node to work on.
test.each([
  ['AddStake', 'Please choose a Node in your list of Nodes first.'],
  ['Unstake', 'Unstake'],
  ['MonitorDetail', 'Monitor Detail'],
  ['AddNode', 'Plug in and connect'],
  ['AddSelfNode', 'IP address or domain'],
  ['NodeItemDetail', 'Import a keychain'],
])('a push message opens %s without parameters', async (Screen, words) => {
  await push(Screen)
  await text(words).waitFor()
  await back()
  // Waits for the screen beneath, so that the next push does not start while this one is still
  // closing.
  await text('Power').waitFor()
})
