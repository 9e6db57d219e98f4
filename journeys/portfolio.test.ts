/*
 * Drives the wallet through its portfolio on an exchange: rewards, contributions that lose one
 * half, a removal, and changes of account. What the screens show is compared with what `exchange`
 * reports for the same account, and with the balances on the chain. The tests share one page, one
 * account and its share in the pool, and run in order: several begin on the screen, and with the
 * coins, that the test before left behind. They mine the blocks themselves, so an action takes
 * effect on the chain only after mine().
 */
import type { Page } from 'playwright-core'
import { QIVIDSTR, type AccountWallet } from 'chain-sdk'
import { ShadeDexV3 } from 'chain-sdk/src/exchange/ShadeDexV3'
import { MemoryStorage } from 'chain-sdk/src/testing/memoryStorage'
import { until } from 'devnet/src/testing/client'
import { FEE, POOL, QIV, USD, USDT } from 'devnet/src/testing/exchangeNetwork'
import { otherDevice, pullDown } from './history'
import { createFirstKey, createKeychain } from './keys'
import { holdAnswer } from './lateAnswer'
import { openByPush } from './push'
import { onScreen } from './screen'
import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let anon: AccountWallet
/** The same account on another device: it makes the share, and tells what the exchange knows. */
const exchange = new ShadeDexV3()

/**
 * Takes a getter and not the page itself, because `page` has no value until beforeAll has run.
 */
const { firstText: shown, button, leave } = onScreen(() => page)
const openTab = (name: string) => page.getByRole('tab', { name, exact: true }).click()
const textOf = (testID: string) => page.getByTestId(testID).textContent()
const pull = (testID: string) => pullDown(page, page.getByTestId(testID).filter({ visible: true }))
/**
 * In smallest units, QIV first and USDT second. Tests take both before and after an action, and
 * account for the difference to the last unit.
 */
const balances = () => [QIVIDSTR, USDT].map(coin => Number(journey.network.chain.balance(anon.PaymentAddress, coin)))
const mine = () => [1, 2].forEach(() => journey.network.chain.mine())
/**
 * Turns smallest units into the text on the screen. With a unit of 1_000_000, 1_500_000 becomes
 * 1.500000 and then 1.5, and 2_000_000 becomes 2. The unit must be a power of ten above 1: without
 * decimals there is no point to stop at, and the pattern would cut the zero off a 10.
 */
const inCoins = (amount: number, unit: number) => (amount / unit).toFixed(Math.log10(unit)).replace(/\.?0+$/, '')

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  anon = (await otherDevice(journey.network, await createFirstKey(page, 'Alice'))).getAccountByName('Anon')!
  await createKeychain(page, 'Second')

  const { chain, url } = journey.network
  // The coins and the ticket are mined before the contribution draws on them. The second mine()
  // brings in the contribution itself, so the first test starts with a share that has earned
  // nothing yet.
  chain.give(anon.PaymentAddress, QIVIDSTR, 1000 * QIV)
  chain.give(anon.PaymentAddress, USDT, 1000 * USD)
  chain.giveTicket(anon.PaymentAddress)
  mine()
  exchange.setAccount(anon)
  exchange.setRPCTradeService(`${url}/coin`)
  exchange.setStorageServices(new MemoryStorage())
  // The contribution has to name the pool's own amp, so it is read from the pool and not written
  // down here.
  const { amp } = (await exchange.getListPoolsDetail([POOL]))[0]!
  const coins = { tokenId1: QIVIDSTR, tokenId2: USDT, amount1: 100 * QIV, amount2: 900 * USD }
  await exchange.createContributeTxs({ ...coins, fee: FEE, poolPairID: POOL, amp })
  mine()
})
afterAll(() => journey.stop())

const chooseAccount = async (name: string) => {
  await page.getByLabel('Select account').filter({ visible: true }).click()
  // Matches the start of the name only, as the label of the choice may go on after it.
  await page.getByRole('radio', { name: new RegExp(`^${name}`) }).click()
  // The choice of account has closed once this tab is gone. Without the wait, the next step could
  // still meet that screen.
  await page.getByRole('tab', { name: 'Master keys' }).waitFor({ state: 'detached' })
}

/** From any page of the Wallet tab. */
const openHistories = async () => {
  await openTab('Rewards')
  await page.getByLabel('History', { exact: true }).click()
}

test('others trade, and the reward that the share shows is what its withdrawal brings', async () => {
  await openTab('Wallet')
  await chooseAccount('Anon')
  await openTab('Rewards')
  await shown('Join a pool to start earning rewards.').waitFor()
  // One trade in each direction, so that the share earns fees in both coins.
  journey.network.controls.trade(POOL, USDT, 1000 * USD)
  journey.network.controls.trade(POOL, QIVIDSTR, 1000 * QIV)
  mine()
  // Read before the withdrawal, since these amounts are what the screen and later the balances
  // have to match.
  const { rewards } = (await exchange.getListShare())[0]!
  const [qivReward, usdReward] = [rewards[QIVIDSTR]!, rewards[USDT]!]
  await pull('reward-list')
  await button(/QIV \/ USDT/).click()
  expect(await textOf('share-detail')).toContain(`Fees collected:${inCoins(usdReward, USD)} USDT`)
  expect(await textOf('share-detail')).toContain(`Fees collected:${inCoins(qivReward, QIV)} QIV`)

  const [qiv, usdt] = balances()
  await button('Withdraw rewards').click()
  // Each round mines again, because the withdrawal needs further blocks before its status can
  // become Completed.
  await until(async () => {
    mine()
    return (await exchange.getWithdrawFeeLPHistories())[0]?.statusStr === 'Completed'
  })
  // The network fee is paid in QIV, so the USDT reward arrives whole.
  expect(balances()).toEqual([qiv! + qivReward - FEE, usdt! + usdReward])

  await openHistories()
  await openTab('Rewards')
  await button('Completed').click()
  await shown(inCoins(usdReward, USD)).waitFor()
  await page.mouse.click(200, 100)
  await button(/^Withdraw/).click()
  // The text of the rows runs together without spaces, which is why Completed is followed directly
  // by Time.
  expect(await textOf('liquidity-detail')).toMatch(/^PoolID:.+TicketID:.+TxID:.+Status:CompletedTime:.+Response:/)
  expect(await textOf('liquidity-detail')).toContain(`:${inCoins(qivReward, QIV)} QIV`)
  await leave()
  await leave()
})

/** Contributes QIV and their worth in USDT, of which the node refuses the second. Ends on the entry's details. */
const loseSecondHalf = async (amount: string) => {
  const { controls } = journey.network
  await openTab('Pools')
  await pull('share-list')
  await button(/QIV \/ USDT/).click()
  await button('Contribute more').click()
  await page.getByLabel('QIV amount').fill(amount)
  const sending = { path: '/node', body: 'sendtransaction' }
  // The refusal comes with status 200. Only the Error in the body tells that the node did not take
  // the transaction.
  const refusal = { Error: { Code: -1, Reason: '-1100', Message: 'Not now.' } }
  controls.fail(sending)
  controls.fail({ ...sending, answer: { status: 200, body: refusal } })
  await button('Contribute liquidity').click()
  await shown(/^Only one of the two coins was sent/).waitFor()
  // The half that was sent must be in a block before the histories are opened, where its entry is
  // then found as Waiting.
  mine()
  await leave()
  await openHistories()
  await button(`Contribute ${amount} QIV Waiting`).click()
}

/** Presses the button twice, and ends on the histories. */
const settle = async (title: string) => {
  // If the second press sent another transaction, it would cost another fee, and the balances that
  // the callers check would not add up.
  await button(title).dblclick()
  await shown('Liquidity contributed').waitFor()
  mine()
  await button('OK').click()
  await page.getByTestId('liquidity-detail').waitFor({ state: 'detached' })
}

test('a lone half comes back with a refund', async () => {
  const [qiv, usdt] = balances()
  await loseSecondHalf('10')
  await settle('Refund')
  await button(/Refunded$/).click()
  expect(await textOf('liquidity-detail')).toMatch(/RefundTxID1:.+Refund 1:10 QIV/)
  // The 10 QIV went out and came back. What is gone is one fee for the contribution and one for
  // the refund. USDT never left the account.
  expect(balances()).toEqual([qiv! - 2 * FEE, usdt])
  await leave()
  await leave()
})

test('a lone half becomes a contribution with a retry', async () => {
  const [qiv, usdt] = balances()
  const before = (await exchange.getListShare())[0]!
  await loseSecondHalf('20')
  await settle('Retry')
  await button(/^Contribute 20 QIV \+ [\d.]+ USDT Completed/).waitFor()

  const { contributeAmount, returnTokens, returnAmount } = (await exchange.getContributeHistories())[0]!
  // The exchange gives back what does not fit the pool's rate. A coin that is not among the
  // returned ones has index -1, which finds no amount and counts as 0.
  const back = (coin: string) => returnAmount[returnTokens.indexOf(coin)] ?? 0
  expect(balances()).toEqual([qiv! - 20 * QIV - 2 * FEE + back(QIVIDSTR), usdt! - contributeAmount[1]! + back(USDT)])
  // The balances alone would not show that the coins reached the pool. The grown share does.
  expect((await exchange.getListShare())[0]!.share).toBeGreaterThan(before.share)
})

test('a pull brings a removal into the histories', async () => {
  await openTab('Remove')
  await shown('Your history is empty').waitFor()
  const { nftId, share } = (await exchange.getListShare())[0]!
  const ofShare = { fee: FEE, poolPairID: POOL, nftID: nftId, poolTokenIDs: [QIVIDSTR, USDT] }
  // Made by the other device, so the wallet can learn of it only by asking again. Half the share
  // stays, because later tests still look for it under Anon.
  await exchange.createAndSendWithdrawContributeRequestTx({ ...ofShare, shareAmount: Math.floor(share / 2) })
  mine()
  await pull('liquidity-histories')
  await button(/^Remove .+ QIV \+ .+ USDT Completed/).click()
  expect(await textOf('liquidity-detail')).toMatch(/Response:.+Amount 1:[\d.]+ QIVAmount 2:[\d.]+ USDT$/)
  await leave()
  await leave()
})

test('slow answers for one account never show under the next', async () => {
  // Both answers are held before anything asks for them. Waiting for asked() below makes sure that
  // the requests were made for Anon, before the account changes.
  const late = [await holdAnswer(page, /exchange\/shares$/), await holdAnswer(page, /exchange\/contributions$/)]
  await pull('reward-list')
  await openHistories()
  for (const { asked } of late) await asked()
  await leave()
  await chooseAccount('Second')
  await openHistories()
  await shown('Your history is empty').waitFor()
  await Promise.all(late.map(({ arrive }) => arrive()))
  // Second has neither a share nor a history, so any row that appears after the late answers would
  // be Anon's.
  expect(await textOf('liquidity-histories')).toBe('Your history is empty')
  await leave()
  await openTab('Pools')
  await shown('$0').waitFor()
  expect(await textOf('share-list')).toBe('Join a pool to contribute liquidity and earn rewards.')
})

test('the exchange’s home follows the account, and its pools lead to a contribution', async () => {
  await openByPush(journey.network, page, 'HomeShadeDexV3')
  await page.getByRole('tab', { name: 'Portfolio', selected: true }).waitFor()
  await chooseAccount('Anon')
  await button(/QIV \/ USDT/).waitFor()
  await button('History').waitFor()
  // These are the pools of the exchange's home. The page that the last click opens is where the
  // next test begins.
  await openTab('Pools')
  await page.getByTestId('pool').first().click()
  await button('Contribute liquidity').waitFor()
})

test('amounts typed for one account are not left for the next to send', async () => {
  await shown('Pool size:').waitFor()
  // The locator looks the field up anew at each use, so after the change of account it reads the
  // field that is there then. Fields that cannot be typed in are left out.
  const amount = page.locator('input:not([readonly])[aria-label$=amount]').first()
  await amount.fill('1')
  // The message opens the choice of account on top of the typed amount, without the selector that
  // chooseAccount presses first.
  await openByPush(journey.network, page, 'SelectAccount')
  await page.getByRole('radio', { name: /^Second/ }).click()
  await page.getByRole('tab', { name: 'Master keys' }).waitFor({ state: 'detached' })
  await until(async () => (await amount.inputValue()) === '')
})
