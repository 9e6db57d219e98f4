/*
 * Plays accounts against a freshly started devnet and checks the Provide service by its answers,
 * its rows and history, and the balances on the chain. The tests hold back or release blocks with
 * the controls, move the chain's clock, wait until the service has settled, and then compare. One
 * test does without HTTP and opens the service itself over the devnet's chain, to step it by hand.
 * The last group closes the devnet and starts it again on the same folder and port, so what it
 * checks has to come from what was kept there.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { runInNewContext } from 'node:vm'
import { MetadataType } from 'chain-sdk/protocol'
import { startDevnet, type Devnet } from '../index'
import { QIV } from '../seed/coins'
import { openRecords } from '../store/records'
import { exchangeUser } from '../testing/exchangeUser'
import { killableDevnet } from '../testing/killableDevnet'
import { provider } from '../testing/provider'
import { createSpender } from '../testing/spender'
import { createPayouts } from './payouts'
import { openProvide } from './provide'
import { findTerm, PROVIDE_ADDRESS, QIV_TERM } from './terms'

const ONE = 1_000_000_000
const HOUR = 3_600_000
const DAY = 24 * HOUR
/**
 * Ids from TERMS: 1 is flexible QIV, 2 and 4 are QIV locked for 3 and 12 months, 7 is flexible
 * USDT. The checks below rest on the rates and minimums of these terms.
 */
const [FLEXIBLE, THREE_MONTHS, TWELVE_MONTHS, DOLLARS] = [1, 2, 4, 7]
const USDT = findTerm(DOLLARS)!.coin

let folder: string
let devnet: Devnet

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'provide-'))
  // Port 0 lets the system pick a free one, and the new folder keeps tests from seeing each
  // other's records.
  devnet = await startDevnet({ port: 0, folder, blockTime: 0 })
})
afterEach(async () => {
  await devnet.close()
  rmSync(folder, { recursive: true })
})

const newProvider = async () => {
  const { account } = await exchangeUser(devnet, 1000 * ONE)
  const held = (tokenID = QIV) => Number(devnet.chain.balance(account.PaymentAddress, tokenID))
  return { ...(await provider(devnet, account)), account, held }
}

/** Long enough for the service to take several steps. */
const aWhile = () => new Promise(resolve => setTimeout(resolve, 60))

describe('a provision', () => {
  test('is pending from its report, which may come first, and is credited once, with its block', async () => {
    const user = await newProvider()
    const isPending = async () => (await user.post('check-provision-pending', { TokenID: QIV })).result
    devnet.controls.confirm(false)
    // The callback gets the report before the payment is sent, so the service hears of the
    // transaction before the chain does. Until a block takes it, the amount shows only as pending.
    const report = await user.pay(FLEXIBLE, 10 * ONE, built => user.post('submit-rawdata', built))
    await aWhile()
    expect(await user.rows()).toMatchObject([{ Balance: 0, PendingBalance: 10 * ONE }])
    expect(await isPending()).toBe(true)

    devnet.controls.confirm(true)
    await user.settled()
    // The entry keeps its transaction after it is credited, so the same report is refused as
    // already made and the balance stays at 10 QIV.
    expect((await user.post('submit-rawdata', report)).error?.Code).toBe(-80002)
    expect(await user.rows()).toMatchObject([{ Balance: 10 * ONE, PendingBalance: 0, Active: 1 }])
    expect(await isPending()).toBe(false)
    expect((await user.history()).Items).toMatchObject([{ Type: 1, Status: 2, QuorlanTx: report.QuorlanTx }])
  })

  test('earns nothing while the chain has its transaction in no block, however long', () => {
    const { chain, controls } = devnet
    const options = { chain, records: openRecords(), payouts: createPayouts(), now: chain.now, onPaid: jest.fn() }
    const service = openProvide(options)
    const payer = createSpender(chain)
    const payment = { tokenID: QIV, amount: BigInt(ONE) }
    chain.give(payer.address, QIV, 2 * ONE)
    controls.confirm(false)
    const tx = payer.pay({ to: PROVIDE_ADDRESS, ...payment })
    // With validUntil at the present time, the provision is past it once the clock has moved a
    // day. It still doesn't fail, because advance gives up only on a transaction that the chain
    // doesn't know, and this one is known but in no block.
    service.report('payer', { tx, term: QIV_TERM, amount: payment.amount, validUntil: chain.now() })
    controls.moveClock(DAY)
    service.advance()
    expect(service.stakerOf('payer').rows).toMatchObject([{ balance: '0' }])
    controls.confirm(true)
    service.advance()
    // The reward is 0 although the row is a day old: the first credit to an empty row moves the
    // start of its rewards to that moment.
    expect(service.stakerOf('payer').rows).toMatchObject([{ balance: String(ONE), reward: '0' }])
  })

  test('that is reported and never sent is not sent by the service, and fails', async () => {
    const user = await newProvider()
    const reportOnly = async (report: Record<string, unknown>) => {
      await user.post('submit-rawdata', report)
      throw new Error('killed')
    }
    // The throw stops the payment after its report was taken, as if the wallet had ended between
    // the two.
    await expect(user.pay(THREE_MONTHS, 10 * ONE, reportOnly)).rejects.toThrow()
    await aWhile()
    expect(await user.rows()).toMatchObject([{ Balance: 0, PendingBalance: 10 * ONE, Active: 0 }])

    devnet.controls.moveClock(HOUR)
    await user.settled()
    expect((await user.history()).Items).toMatchObject([{ Status: 3 }])
    // A failed lock takes its empty row with it, so no row is left. The next check shows that not
    // even a fee was paid.
    expect(await user.rows()).toEqual([])
    expect(user.held()).toBe(1000 * ONE)
  })

  test('is refused with a wrong report, which leaves the way open for the right one', async () => {
    const [user, thief] = [await newProvider(), await newProvider()]
    const report = await user.pay(FLEXIBLE, 2 * ONE)
    const asThief = { ShadeStakeAddress: thief.address, SignPublicKeyEncode: thief.account.getSignPublicKeyEncode() }
    const unsigned = JSON.stringify({ ...JSON.parse(report.RawData as string), signature: '00'.repeat(64) })
    // Each case replaces some fields of a report that is otherwise right. With the twelve-month
    // term, for example, the 2 QIV lie below its minimum of 5, which gives the code for amounts,
    // -80003.
    const cases = [
      [{ Amount: 2 * ONE + 1 }, -80003],
      [{ TokenID: USDT.tokenID, TermID: DOLLARS }, -80003],
      [{ TermID: TWELVE_MONTHS, Locked: true }, -80003],
      [{ TermID: DOLLARS }, -9000],
      [{ Locked: true }, -9000],
      [{ QuorlanTx: 'a'.repeat(64) }, -9000],
      [{ RawData: '{}' }, -9000],
      [{ RawData: unsigned }, -9000],
      [asThief, -9000],
      [{ SignPublicKeyEncode: asThief.SignPublicKeyEncode }, -9000],
      [{ 'g-recaptcha-response': 'made up' }, -80020],
    ] as const
    for (const [wrong, code] of cases)
      expect([wrong, (await user.post('submit-rawdata', { ...report, ...wrong })).error?.Code]).toEqual([wrong, code])
    // A refusal throws before the account's record is stored. So none of the cases leaves a row or
    // marks the transaction as reported, and the unchanged report still passes.
    expect([await user.rows(), await thief.rows()]).toEqual([[], []])
    expect((await user.post('submit-rawdata', report)).result).toBe(true)
  })

  test('counts by the older report only when the report with a term has had its time', async () => {
    const user = await newProvider()
    const { QuorlanTx, SignPublicKeyEncode, Amount } = await user.pay(FLEXIBLE, ONE)
    // This report names no term and carries no captcha token. It is refused at first, so that it
    // can't turn a lock whose own report is still on its way into a flexible provision.
    const resend = () =>
      user.post('create-stake', { QuorlanTx, SignPublicKeyEncode, Amount, 'g-recaptcha-response': undefined })
    expect((await resend()).error?.Code).toBe(-80006)
    devnet.controls.moveClock(HOUR)
    expect([(await resend()).result, (await resend()).error?.Code]).toEqual([true, -80002])
    await user.settled()
    expect(await user.rows()).toMatchObject([{ Balance: ONE, Locked: false }])
  })
})

test('a withdrawal needs the signature, a fresh token and the balance, and is paid from the pool', async () => {
  const [user, thief] = [await newProvider(), await newProvider()]
  await user.provide(FLEXIBLE, 10 * ONE)
  const before = { user: user.held(), pool: devnet.chain.balance(PROVIDE_ADDRESS, QIV) }
  const withdraw = async (amount: number, fields = {}) =>
    (await user.signed('create-unstake', amount, { TokenID: QIV, ...fields })).error?.Code

  const old = await user.token()
  devnet.controls.moveClock(3 * 60_000)
  // The balance is 10 QIV. One base unit more than that is refused, as is 0, because a withdrawal
  // has to be at least 1 base unit. The USDT case fails for want of a USDT row, not for its
  // signature, which is made over the amount alone.
  const cases = [
    [ONE, { 'g-recaptcha-response': undefined }, -80020],
    [ONE, { SignEncode: thief.account.signPoolWithdraw({ amount: String(ONE) }) }, -80021],
    [ONE, { Amount: 2 * ONE }, -80021],
    [ONE, { PaymentAddress: thief.address }, -9000],
    [ONE, { TokenID: USDT.tokenID }, -80003],
    [10 * ONE + 1, {}, -80003],
    [0, {}, -80003],
  ] as const
  expect(await withdraw(ONE, { 'g-recaptcha-response': old })).toBe(-80020)
  for (const [amount, wrong, code] of cases) expect([wrong, await withdraw(amount, wrong)]).toEqual([wrong, code])

  devnet.controls.confirm(false)
  const once = { 'g-recaptcha-response': await user.token() }
  // Token and signature are fixed here because the whole body has to be equal for a request to
  // count as a repeat. The same token with another amount is refused below.
  const same = { ...once, SignEncode: user.account.signPoolWithdraw({ amount: String(4 * ONE) }) }
  // A repeat of the same request is answered as the first, and does nothing.
  expect([await withdraw(4 * ONE, same), await withdraw(4 * ONE, same)]).toEqual([undefined, undefined])
  expect(await withdraw(ONE, once)).toBe(-80020)
  // The 4 QIV have left the balance before any block holds the payment, so they can't be asked for
  // twice.
  expect(await user.rows()).toMatchObject([{ Balance: 6 * ONE, UnstakePendingBalance: 4 * ONE }])
  devnet.controls.confirm(true)
  await user.settled()
  expect(await user.rows()).toMatchObject([{ Balance: 6 * ONE, UnstakePendingBalance: 0 }])
  expect(user.held()).toBe(before.user + 4 * ONE)
  expect(devnet.chain.balance(PROVIDE_ADDRESS, QIV)).toBe(before.pool - BigInt(4 * ONE))
})

test('nobody but the service orders a payout', () => {
  const thief = createSpender(devnet.chain)
  devnet.chain.give(thief.address, QIV, ONE)
  const metadata = { Type: MetadataType.PROVIDE_PAYOUT, Name: 'mine', To: thief.address, TokenID: QIV, Amount: '5' }
  expect(() => thief.send([], metadata)).toThrow('Only the Provide service')
})

test('rewards grow by the hour, in QIV, and those of flexible provisions are paid once', async () => {
  const user = await newProvider()
  devnet.chain.give(user.address, USDT.tokenID, 100 * 10 ** USDT.shadeDecimals)
  await user.provide(FLEXIBLE, 100 * ONE)
  await user.provide(DOLLARS, 100 * 10 ** USDT.shadeDecimals)
  await user.provide(TWELVE_MONTHS, 100 * ONE)
  const rewards = async () => (await user.rows()).map(({ RewardBalance }) => RewardBalance)
  devnet.controls.moveClock(HOUR / 2)
  // Half an hour contains no full hour, and rewards are counted in full hours.
  expect(await rewards()).toEqual([0, 0, 0])

  // A fifth of a year.
  devnet.controls.moveClock(73 * DAY)
  const [qiv, dollars, lock] = (await rewards()) as [number, number, number]
  // 73 days are 0.2 years. Flexible QIV at 21 percent compounds: 100 * (1.21 ^ 0.2 - 1) = 3.886.
  // The dollars at 9.5 percent give 100 * (1.095 ^ 0.2 - 1) = 1.832, paid in QIV of that worth.
  // The lock at 40 percent grows in a straight line: 100 * 0.4 * 0.2 = 8.
  expect(qiv / ONE).toBeCloseTo(3.886, 3)
  expect((dollars / ONE) * QIV_TERM.coin.usd).toBeCloseTo(1.832, 3)
  expect(lock).toBe(8 * ONE)

  const before = user.held()
  await user.signed('withdraw-reward', 0)
  // The first request has set the flexible rewards to 0 in the books, even if its payment is still
  // open, so nothing is left for a second.
  expect((await user.signed('withdraw-reward', 0)).error?.Code).toBe(-80003)
  await user.settled()
  expect(user.held()).toBe(before + qiv + dollars)
  expect(await rewards()).toEqual([0, 0, lock])
})

test('a lock holds stake and reward until its term ends, and then makes both flexible', async () => {
  const user = await newProvider()
  await user.provide(FLEXIBLE, 10 * ONE)
  const migrate = async (amount: number, TermID: number) =>
    (await user.signed('migrate-to-qiv-lock', amount, { TermID })).error?.Code
  const withdrawAll = async () => (await user.signed('create-unstake', 10 * ONE, { TokenID: QIV })).error?.Code
  // A flexible term is no lock, which makes the request itself wrong. The next two fail on
  // amounts: 1 QIV is below the twelve-month minimum of 5, and 11 is more than the balance of 10.
  expect(await migrate(ONE, FLEXIBLE)).toBe(-9000)
  expect(await migrate(ONE, TWELVE_MONTHS)).toBe(-80003)
  expect(await migrate(11 * ONE, THREE_MONTHS)).toBe(-80003)
  expect(await migrate(10 * ONE, THREE_MONTHS)).toBeUndefined()

  // The flexible row stays in first place with a balance of 0, and the lock is the second row.
  const [, lock] = await user.rows()
  expect(lock).toMatchObject({ Balance: 10 * ONE, Locked: true, LockTime: 3, Active: 1 })
  const { Items, Total } = await user.history('page=1&limit=1')
  expect([Total, JSON.parse(Items[0]!.LockData as string).DaturityDate]).toEqual([2, lock!.DaturityDate])
  expect((await user.history('page=2&limit=1')).Items).toMatchObject([{ Type: 1, LockData: '' }])

  const term = Date.parse(lock!.DaturityDate as string) - devnet.chain.now()
  devnet.controls.moveClock(term - 60_000)
  // One minute before the end the flexible row is still empty. The next move of the clock leads to
  // one minute after it.
  expect(await withdrawAll()).toBe(-80003)
  devnet.controls.moveClock(120_000)
  const [flexible, ...others] = await user.rows()
  expect([flexible!.Balance, others]).toEqual([10 * ONE, []])
  // Simple interest at 25 percent: a term of 91 days would give 10 * 0.25 * 91 / 365 = 0.623 QIV.
  expect(flexible!.RewardBalance / ONE).toBeCloseTo((10 * 0.25 * term) / (365 * DAY), 4)
  expect(await withdrawAll()).toBeUndefined()
})

test('the played script gives tokens that the service takes', async () => {
  const user = await newProvider()
  const window: { grecaptcha?: { execute: (key: string) => Promise<string> } } = {}
  runInNewContext(await (await fetch(`${devnet.url}/captcha/api.js?render=key`)).text(), { window, fetch })
  const token = { 'g-recaptcha-response': await window.grecaptcha!.execute('key') }
  expect((await user.post('submit-rawdata', { ...(await user.pay(FLEXIBLE, ONE)), ...token })).result).toBe(true)
})

describe('after an end without warning', () => {
  const restart = async (meanwhile: () => unknown, blockTime = 0) => {
    await devnet.close()
    await meanwhile()
    // The port stays the same because the users made before the restart go on calling the old
    // address.
    devnet = await startDevnet({ port: Number(new URL(devnet.url).port), folder, blockTime })
    // Takes the connection that led to the one before.
    await fetch(devnet.url).catch(() => undefined)
  }

  test('a withdrawal that was paid and not yet noted is not paid again', async () => {
    const user = await newProvider()
    await user.provide(FLEXIBLE, 10 * ONE)
    const before = user.held()
    devnet.controls.confirm(false)
    await user.signed('create-unstake', 4 * ONE, { TokenID: QIV })
    const file = join(folder, 'services.jsonl')
    // At this point the file holds the order, with the 4 QIV taken from the balance, but no note
    // of a payment.
    const unpaid = readFileSync(file)
    // With blocks that take their time, the service looks at the order while that waits.
    await restart(() => {}, 40)
    await user.settled()

    // Putting back the earlier file makes the service forget that it paid, as a kill between
    // payment and note would. It orders the payment again under the same name, and the balance
    // shows that only one was made.
    await restart(() => writeFileSync(file, unpaid))
    await user.settled()
    expect(user.held()).toBe(before + 4 * ONE)
  })

  test('what was reported is credited, and what was asked for is paid', async () => {
    const user = await newProvider()
    await user.provide(FLEXIBLE, 10 * ONE)
    const before = user.held()
    const { control, successor, kill } = killableDevnet(devnet.url, folder)
    await restart(async () => {
      try {
        const [start, replace] = await Promise.all([successor(), successor()])
        await start()
        await control('confirm', false)
        await user.post('submit-rawdata', await user.pay(FLEXIBLE, 3 * ONE))
        await user.signed('create-unstake', 4 * ONE, { TokenID: QIV })
        await replace()
        await control('heal')
      } finally {
        // The other processes use the same address and folder, so they have to be gone before
        // restart opens both again, even when a step above failed.
        await kill()
      }
    })
    await user.settled()
    // 10 QIV provided before, 3 reported and 4 withdrawn around the kill leave 9.
    expect(await user.rows()).toMatchObject([{ Balance: 9 * ONE, PendingBalance: 0, UnstakePendingBalance: 0 }])
    expect(user.held()).toBe(before - 3 * ONE - 100 + 4 * ONE)
  })
})
