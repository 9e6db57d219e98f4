/*
 * Takes one account through the whole life of its provisions: a flexible one, a lock, one in USDT,
 * a migration, withdrawals, and the interruptions that could make the wallet pay twice. The page
 * does what a user does, while `user` reads the provider's records and `account` the coins. The
 * tests depend on their order, because each expected balance continues the sum of those before:
 * 100 QIV and 50 USDT at the start, less what was provided and one fee for each payment. Failures
 * set through the network's controls stand for a lost answer or a silent service.
 */
import type { Page } from 'playwright-core'
import { QIVIDSTR, type AccountWallet, type Wallet } from 'chain-sdk'
import { findTerm } from 'devnet/src/provide/terms'
import { until } from 'devnet/src/testing/client'
import { provider } from 'devnet/src/testing/provider'
import { otherDevice, pullDown } from './history'
import { createFirstKey, createKeychain } from './keys'
import { openByPush } from './push'
import { onScreen } from './screen'
import { playedPhone, startJourney } from './wallet'

// One user provides, migrates and withdraws. The same account on another device reads what became of the coins.

const ONE = 1_000_000_000
/**
 * In smallest units of QIV, so it shows as 0.0000001 QIV.
 */
const FEE = 100
const USDT = findTerm(7)!.coin
const DOLLAR = 10 ** USDT.shadeDecimals

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
/**
 * Kept beside the account, as a later test makes a second account with it.
 */
let wallet: Wallet
let account: AccountWallet
let user: Awaited<ReturnType<typeof provider>>

const { text, shownButton: button, part, back } = onScreen(() => page)
const field = () => page.getByLabel('Amount', { exact: true }).filter({ visible: true })
/**
 * An element's text has line breaks and runs of spaces between its parts. Each run becomes one
 * space, so a row can be compared as a sentence.
 */
const linesOf = async (testID: string) => (await part(testID).allInnerTexts()).map(row => row.replace(/\s+/g, ' '))

const balance = async (tokenID = QIVIDSTR) => Number(await account.getBalance({ tokenID, version: 2 }))

/** What the pool holds for the user, once nothing is pending. */
const provided = async () => {
  await user.settled()
  // The rows come in the order in which they were made, and tests pick theirs by position.
  // LockTime is in months and 0 for a flexible provision. Balance is in smallest units.
  return (await user.rows()).map(row => [row.TokenSymbol, row.LockTime, row.Balance])
}

const openHome = async () => {
  // The reload makes this work from any screen, and lets the wallet start again with what the
  // service knows now.
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).click()
  await text('Provide').click()
}

const chooseCoin = async (rate: string) => {
  // The button says "now" while the account has provided nothing, and "more" after that.
  await text(/^Provide (now|more)$/).click()
  // The rate tells the offers apart where the coin cannot: QIV is offered at 21.00% without a lock
  // and at 40.00% with one.
  await part('provide-coin').filter({ hasText: rate }).click()
}

const review = async (amount: string) => {
  await field().fill(amount)
  await button('Provide').click()
  await text('Deposit').waitFor()
}

/** From the dialog through the history to the home. */
const finish = async (title: string) => {
  await text(title).waitFor()
  await button('Sure thing').click()
  await part('provider-entry').first().waitFor()
  await back()
}

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  wallet = await otherDevice(journey.network, await createFirstKey(page, 'Provider'))
  account = wallet.getAccountByName('Anon')!
  user = await provider(journey.network, account)
  // Every balance expected below is counted from these two gifts.
  journey.network.controls.give(user.address, QIVIDSTR, 100 * ONE)
  journey.network.controls.give(user.address, USDT.tokenID, 50 * DOLLAR)
  journey.network.chain.mine()
})
afterAll(() => journey.stop())

test('a flexible provision is paid once at a double tap, and the verification never has the wallet’s origin', async () => {
  await openHome()
  await chooseCoin('21.00%')
  await review('10')
  expect(await linesOf('provide-confirmation')).toEqual(['Provide 10 QIV Deposit 10.0000001 QIV Fee 0.0000001 QIV'])
  // Only a browser takes the page's origin away.
  if (!playedPhone) expect(await page.frames()[1]!.evaluate('origin')).toBe('null')
  // A second payment would take another 10 QIV and another fee. The check below allows one of
  // each: 100 QIV less 10 QIV less 100 units. The "null" above is how a browser writes the origin
  // of a frame that is kept apart from the page's own.
  await button('Confirm').dblclick()
  await finish('You provided 10 QIV')
  expect([await provided(), await balance()]).toEqual([[['QIV', 0, 10 * ONE]], 90 * ONE - FEE])
})

test('a lock whose token fails is reported at the next try, and not paid again', async () => {
  await chooseCoin('40.00%')
  // What the first provision left: 100 less 10 less the fee of 0.0000001.
  await text('89.9999999 QIV').waitFor()
  await field().fill('2')
  // The smallest amount depends on the term. 2 is too little for the term chosen at first, and
  // enough for 6 months.
  await text('Please enter a number greater than or equal to 5.').waitFor()
  await text('6 Months').click()
  await review('2')
  // A trial click waits until the button can be pressed, but does not press it. The failure set
  // next therefore meets the real press and not the loading of the screen.
  await button('Confirm').click({ trial: true })
  journey.network.controls.fail({ path: '/captcha/token', answer: { status: 500, body: {} } })
  await button('Confirm').click()
  await text(/Your coins were sent/).waitFor()
  await text('Completing this action...').waitFor({ state: 'hidden' })
  await pullDown(page, part('provide-confirmation'))
  // The coins have left already, so this press may only report them. The balance shows it: 2 QIV
  // and one more fee are gone, not two payments.
  await button('Confirm').click()
  await finish('You provided 2 QIV')
  expect([(await provided()).slice(1), await balance()]).toEqual([[['QIV', 6, 2 * ONE]], 88 * ONE - 2 * FEE])
})

test('killed between the payment and its report, a provision is credited once after the next visit', async () => {
  await chooseCoin('9.50%')
  // All 50 USDT can go, because the fee is paid in QIV.
  await page.getByLabel('Maximum amount').click()
  await button('Provide').click()
  await button('Confirm').click({ trial: true })
  // Holds the token back for ten minutes, far longer than the test waits, so the wallet stays
  // between payment and report until the reload ends it.
  journey.network.controls.fail({ path: '/captcha/token', delay: 600_000 })
  await button('Confirm').click()
  // Reloading any earlier could stop the payment itself, and the test would miss the state it is
  // about.
  await until(async () => (await balance(USDT.tokenID)) === 0)
  await page.reload()
  journey.network.controls.heal()
  // Only the first two provisions are recorded. The third is paid, but the service has not heard
  // of it.
  expect((await user.history()).Total).toBe(2)

  await openHome()
  await part('provide-row').filter({ hasText: 'USDT' }).waitFor()
  expect([(await provided()).slice(2), await balance()]).toEqual([[['USDT', 0, 50 * DOLLAR]], 88 * ONE - 3 * FEE])
})

test('a migration moves its amount once, though every token comes twice', async () => {
  await text('Migrate').click()
  await text(/\(12 months\) to get 40.00% APR/).waitFor()
  await field().fill('6')
  await button('Migrate').last().click()
  await button('Confirm').click({ trial: true })
  // Wraps the function by which the verification hands over its answer, so that each answer is
  // delivered twice. The braces keep `once` out of the frame's global names.
  await page.frames()[1]!.evaluate('{ const once = tell; tell = (...answer) => (once(...answer), once(...answer)) }')
  await button('Confirm').click()
  await finish('You migrated 6 QIV')
  // The 6 QIV leave the flexible 10 and form a new lock of 12 months. The lock of 6 months is
  // untouched. A second run would have left nothing like 4.
  expect(await provided()).toEqual([
    ['QIV', 0, 4 * ONE],
    ['QIV', 6, 2 * ONE],
    ['USDT', 0, 50 * DOLLAR],
    ['QIV', 12, 6 * ONE],
  ])
})

test('rewards and a provision come back to the last unit, and the history tells it all', async () => {
  // Thirty days pass, so that there is a reward to withdraw.
  journey.network.controls.moveClock(30 * 24 * 3_600_000)
  await openHome()
  await text('Withdraw').click()
  await text('Rewards').click()
  await button('Withdraw rewards').click()
  await text(/QIV in provider rewards has been withdrawn to Anon/).waitFor()
  await button('Back to dashboard').click()

  await text('Withdraw').click()
  await part('withdraw-choice').filter({ hasText: 'USDT' }).click()
  await field().fill('20.000001')
  await button('Withdraw provisions').click()
  await text('20.000001 USDT is being withdrawn to Anon.').waitFor()
  await button('Back to dashboard').click()

  // 50 less 20.000001 leaves 29.999999. The odd last digit would reveal any rounding on the way.
  expect((await provided())[2]).toEqual(['USDT', 0, 30 * DOLLAR - DOLLAR / 1e6])
  // The history has the newest entry first: the withdrawn provision at 0, the reward at 1.
  const reward = Number((await user.history()).Items[1]!.Amount)
  expect(reward).toBeGreaterThan(0)
  await until(async () => (await balance(USDT.tokenID)) > 0)
  // Still three fees, those of the three payments. The migration and the withdrawals cost the
  // account none.
  expect([await balance(), await balance(USDT.tokenID)]).toEqual([
    88 * ONE - 3 * FEE + reward,
    20 * DOLLAR + DOLLAR / 1e6,
  ])

  await page.getByLabel('Provider history').click()
  await part('provider-entry').first().waitFor()
  // Keeps the words before the first digit, without the status, which leaves the kind of each
  // entry.
  expect((await linesOf('provider-entry')).map(line => /^\D+/.exec(line)![0].replace('Successful', '').trim())).toEqual(
    ['Withdraw provision', 'Withdraw reward', 'Migrate lock', 'Provide', 'Provide lock', 'Provide'],
  )
})

test('a withdrawal whose answer is lost leaves the field, leads back to the home, and is not made again', async () => {
  const withdraw = async () => {
    await text('Withdraw').click()
    await part('withdraw-choice').filter({ hasText: 'USDT' }).click()
    await field().fill('1')
    await button('Withdraw provisions').click()
    await text(/may have been sent/).waitFor()
  }
  await openHome()
  // More than once: the browser repeats the request by itself on each connection that it has open.
  journey.network.controls.fail({ path: 'create-unstake', connection: 'lost', times: 100 })
  // The service takes this request, though the wallet never hears of it. The second run, after
  // heal(), must end on the same notice without another withdrawal, so that 30 becomes 29 and not
  // 28.
  await withdraw()
  journey.network.controls.heal()
  expect([await field().inputValue(), await field().isEditable()]).toEqual(['', false])
  await back()
  await withdraw()
  expect((await provided())[2]).toEqual(['USDT', 0, 29 * DOLLAR - DOLLAR / 1e6])
})

test('a confirmation gives way to the home when a notification chooses another account', async () => {
  await page.reload()
  await createKeychain(page, 'Second')
  await openHome()
  await page.getByLabel('Select account').filter({ visible: true }).click()
  await text('Second').first().click()
  await text('Provide now').waitFor()
  await page.getByLabel('Select account').filter({ visible: true }).click()
  await text('Anon').first().click()
  await chooseCoin('40.00%')
  await review('5')
  // The message names its account by public key. The other device gets that key by making an
  // account of the same name.
  const PublicKey = (await wallet.createNewAccount('Second')).texts.PublicKeyCheckEncode
  await openByPush(journey.network, page, 'PoolV2Help', { PublicKey })
  await text('Compounding Rewards').waitFor()
  // The way back leads to the home of Second, which has provided nothing. The confirmation held an
  // amount meant for Anon and must not return.
  await back()
  await text('Provide now').waitFor()
  await page.getByLabel('Select account').filter({ visible: true }).click()
  await text('Anon').first().click()
  await text('Provide more').waitFor()
})

test('a push message opens every screen without parameters, with a way back', async () => {
  const screens = [
    ['PoolV2ProvideSelectCoin', 'Select coin'],
    ['PoolV2ProvideInput', 'Provide'],
    ['PoolV2ProvideConfirm', 'Confirmation'],
    ['PoolV2ProvideMigrateInput', 'Migrate'],
    ['PoolV2ProvideMigrateConfirm', 'Confirmation'],
    ['PoolV2WithdrawSelectCoin', 'Rewards'],
    ['PoolV2WithdrawRewards', 'Amount'],
    ['PoolV2WithdrawProvision', 'Withdraw provision'],
  ] as const
  // A new start, or the notices of the withdrawals would cover the back arrow.
  await openHome()
  await page.getByLabel('Provider history').click()
  await part('provider-history').waitFor()
  for (const [Screen, words] of screens) {
    await openByPush(journey.network, page, Screen)
    // The history has words such as "Withdraw provision" in its own entries. It must be hidden
    // first, or the next line could be content with those.
    await part('provider-history').waitFor({ state: 'hidden' })
    await text(words).waitFor()
    await back()
    await part('provider-history').waitFor()
  }
})
