/*
 * Takes stakes through their life on the Staking screens: made, rewarded, withdrawn, and withdrawn
 * again after a failure halfway. The page acts as the user, while an exchange object outside it
 * holds the same account, to read stakes and histories and to prepare stakes without the screens.
 * Both tests share one account and one chain, so the second measures from the balances it finds.
 * Buttons that pay are pressed twice on purpose, and exact balances with a known number of fees
 * show that only one payment was made.
 */
import type { Page } from 'playwright-core'
import { QIVIDSTR, STAKING_POOLS_ADDRESS } from 'chain-sdk/protocol'
import { ShadeDexV3 } from 'chain-sdk/src/exchange/ShadeDexV3'
import { MemoryStorage } from 'chain-sdk/src/testing/memoryStorage'
import { BTC_ID } from '../src/constants/tokenIds'
import { otherDevice, pullDown } from './history'
import { createFirstKey } from './keys'
import { openByPush } from './push'
import { onScreen } from './screen'
import { startJourney } from './wallet'

const FEE = 100n
/**
 * In milliseconds, the unit in which the clock is moved.
 */
const YEAR = 365 * 24 * 60 * 60_000

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let address: string
/** The same account on another device. */
const exchange = new ShadeDexV3()

/**
 * Reads without mining, so a block must have been mined before the balance is compared;
 * acknowledge sees to that.
 */
const balance = (tokenID: string) => journey.network.chain.balance(address, tokenID)
const { text, lastButton: button, leave, pressOften } = onScreen(() => page)
/**
 * Goes by the exchange object's own view of the account, independent of what the page shows.
 */
const stakesOf = async (tokenID: string) =>
  (await exchange.getStakingData()).filter(({ tokenId }) => tokenId === tokenID).map(({ amount }) => amount)

/**
 * Two presses in one turn of the page, before anything is drawn anew. A screen takes none while it reloads, so they
 * are repeated until `sign` is there.
 */
const tapTwice = async (name: string, sign = '[aria-modal="true"]') => {
  // Presses nothing; it only waits until the button could take a press.
  await button(name).click({ trial: true })
  // The function runs in the page every 200 ms until it returns true. It looks for the sign before
  // pressing, so no press follows once the dialog is there. Both clicks happen in one call, which
  // gives the app no time to disable the button between them.
  await page.waitForFunction(
    ({ element, selector }) => {
      if (document.querySelector(selector)) return true
      for (let press = 0; press < 2; press++) (element as HTMLElement).click()
      return false
    },
    { element: await button(name).elementHandle(), selector: sign },
    { polling: 200 },
  )
}

/**
 * Opens a form and not a dialog, so the sign to wait for is the form's amount field.
 */
const openUnstakeForm = () => tapTwice('Withdraw stake', '[aria-label="Amount to withdraw"]')

/** Lets the block come before the dialog's button reloads. */
const acknowledge = async (title: RegExp, name: string) => {
  await text(title).waitFor()
  journey.network.chain.mine()
  await page.getByRole('dialog').getByRole('button', { name }).click()
}

beforeAll(async () => {
  journey = await startJourney()
  const { network } = journey
  page = await journey.open()
  const account = (await otherDevice(network, await createFirstKey(page, 'Alice'))).getAccountByName('Anon')!
  address = account.PaymentAddress
  exchange.setAccount(account)
  exchange.setRPCTradeService(`${network.url}/coin`)
  exchange.setStorageServices(new MemoryStorage())
  // 10 QIV at a billion units each, and below it 2 BTC at a hundred million units each, the same 2
  // that the coin's button shows.
  network.chain.give(address, QIVIDSTR, 10e9)
  network.chain.give(address, BTC_ID, 200_000_000)
  network.chain.giveTicket(address)
  network.chain.mine()
  await openByPush(network, page, 'Staking')
})
afterAll(() => journey.stop())

test('a stake earns, comes back with its rewards, and each double tap pays once', async () => {
  await text(/^You aren't staking any coins right now/).waitFor()
  await button('Stake now').click()
  await button('BTC 2').click()
  await page.getByLabel('Amount to stake').fill('1.50000001')
  await tapTwice('Stake')
  await acknowledge(/^You staked\s1\.50000001 BTC$/, 'Stake more')
  // 200,000,000 less 150,000,001 leaves 49,999,999 units, and one fee is gone. A second stake from
  // the double tap would have cost another.
  expect([balance(BTC_ID), balance(QIVIDSTR)]).toEqual([49_999_999n, 10_000_000_000n - FEE])
  // The rest of 0.49999999 BTC must be cut off, not rounded up to 0.5, which couldn't be staked.
  await text('0.4999').waitFor()

  journey.network.controls.moveClock(YEAR)
  await leave()
  await leave()
  await text('Bitcoin').click()
  await tapTwice('Withdraw reward')
  await acknowledge(/^Withdrawal reward\ssuccessfully$/, 'Back to dashboard')
  const [{ rewardTokens = {} } = {}] = await exchange.getStakingHistories({})
  const [inBTC, inQIV] = [BigInt(rewardTokens[BTC_ID]!), BigInt(rewardTokens[QIVIDSTR]!)]
  // Half of the 6% comes in the coin itself.
  expect(Number(inBTC)).toBeCloseTo(4_500_000, -2)
  // Two fees by now: one for the stake, one for taking the reward.
  expect([balance(BTC_ID), balance(QIVIDSTR)]).toEqual([49_999_999n + inBTC, 10_000_000_000n + inQIV - 2n * FEE])

  await openUnstakeForm()
  await button('MAX').click()
  await tapTwice('Withdraw')
  await acknowledge(/^Withdraw successfully$/, 'Back to dashboard')
  await page.getByLabel('Amount to withdraw').waitFor({ state: 'detached' })
  // The stake is back in full, with no more reward than was already taken, and a third fee is
  // paid.
  expect([balance(BTC_ID), balance(QIVIDSTR)]).toEqual([200_000_000n + inBTC, 10_000_000_000n + inQIV - 3n * FEE])

  await leave()
  await button('History').click()
  await button(/^BTC 1\.50000001 Stake Success/).waitFor()
  await button(/^BTC 1\.50000001 Unstake Success/).waitFor()
  await text('Withdraw reward').click()
  await text(`${Number(inBTC) / 1e8} BTC`).waitFor()
  await text('Reward 2:').waitFor()
  await leave()
  await leave()
})

test('a withdrawal of several stakes that fails halfway says what was sent, and the rest can follow', async () => {
  const { chain, controls } = journey.network
  // Noted before the stakes are made, so that the end of the test can check that the pool gave
  // back exactly what it took.
  const pooled = chain.balance(STAKING_POOLS_ADDRESS, QIVIDSTR)
  for (const tokenAmount of [2e9, 1e9, 3e9]) {
    // Each stake gets a ticket of its own, mined before use, which keeps the three apart and makes
    // the withdrawal take several transactions.
    const nftID = chain.giveTicket(address)
    chain.mine()
    await exchange.stakeCreateRequestTx({ fee: 100, tokenID: QIVIDSTR, tokenAmount, nftID })
  }
  chain.mine()
  // Taken after the stakes are in a block, so their amounts and fees don't enter the sums below.
  const before = balance(QIVIDSTR)
  await pullDown(page, text('Total rewards').locator('../../following-sibling::*').locator('div').first())
  await text('Privacy').click()
  await openUnstakeForm()
  await page.getByLabel('Amount to withdraw').fill('5')

  const broadcast = { path: '/node', body: 'sendtransaction' }
  const refusal = { Id: 1, Result: null, Error: { Code: -1, Message: 'No.', Reason: '-6008' } }
  controls.fail(broadcast)
  // The faults are never healed, yet the rest is withdrawn later, so they have to be used up by
  // then.
  controls.fail({ ...broadcast, answer: { status: 200, body: refusal } })
  await pressOften('Withdraw', /^1 of 3 withdrawals was sent\. It looks like your transaction didn't go through/)
  expect(await button('Withdraw').isDisabled()).toBe(true)
  chain.mine()
  expect(await stakesOf(QIVIDSTR)).toEqual(expect.arrayContaining([2e9, 3e9]))
  // What got through is the stake of 1 QIV, for one fee; those of 2 and 3 QIV are still there.
  expect(balance(QIVIDSTR)).toBe(before + 1_000_000_000n - FEE)

  await leave()
  await text('5').last().waitFor()
  await openUnstakeForm()
  // The 5 QIV left lie in two stakes, so this takes two more transactions. With the first that
  // makes 6 QIV back for three fees.
  await button('MAX').click()
  await tapTwice('Withdraw')
  await acknowledge(/^Withdraw successfully$/, 'Back to dashboard')
  expect(balance(QIVIDSTR)).toBe(before + 6_000_000_000n - 3n * FEE)
  expect(chain.balance(STAKING_POOLS_ADDRESS, QIVIDSTR)).toBe(pooled)
})
