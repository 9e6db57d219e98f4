/*
 * Makes payments whose `send` succeeds, fails or loses its answer, and checks whether the next
 * equal one is sent, refused or asked about. A `MaybeSentError` leaves a mark in the store, and a
 * mocked `Date.now` then makes that mark look older or newer. The store is emptied before each
 * test; the clock and the count of sends are reset after it.
 */
import { isMaybeSent, MaybeSentError, TX_VALIDITY } from 'chain-sdk'
import { keyValueStore } from '@/platform/keyValueStore'
import { pressAlertButton, shownAlerts } from '@/platform/testing/alert'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { sleep } from '@/utils/async/wait'
import { beginPress, claimOnce, payOnce, payPart, UNDECIDED_FOR } from './payOnce'
import { mayRestart } from './restartHold'

const toBob = ['send', 'alice', 'QIV', 'bob', 5]
const paid = jest.fn(async () => 'txId')
const failing = (error: Error) => payOnce(toBob, () => Promise.reject(error)).catch(() => undefined)
/**
 * True if the payment failed as "may have been sent", false if it went out. A failure of another
 * kind reads as false too.
 */
const isHeldBack = (payment = toBob) => payOnce(payment, paid).then(() => false, isMaybeSent)

const answer = async (button: string) => {
  // The question comes only after `ASK_AFTER`, so this polls with timers until it is there.
  while (!shownAlerts.length) await new Promise(next => setTimeout(next))
  pressAlertButton(button)
}
const answering = async (button: string) => {
  // Not awaited yet: the payment itself waits for the button.
  const held = isHeldBack()
  await answer(button)
  return held
}

beforeEach(() => keyValueStore.clear())
afterEach(() => {
  jest.restoreAllMocks()
  paid.mockClear()
})

test('a payment that ended, well or badly, can be made again', async () => {
  await failing(new Error('Refused'))
  expect([await isHeldBack(), await isHeldBack()]).toEqual([false, false])
})

test('two at once are one', async () => {
  // `pay` notes the payment as under way before it first awaits, so the second call is refused
  // before any mark is read.
  expect(await Promise.all([isHeldBack(), isHeldBack()])).toEqual([false, true])
  expect(paid).toHaveBeenCalledTimes(1)
})

// The distance in time counts, not its sign: at exactly `UNDECIDED_FOR`, or twice that into the
// past, the mark is no longer undecided, and the question takes the place of the refusal.
test.each([
  ['later', UNDECIDED_FOR],
  ['once the clock was set to another month', 40 * 24 * 60 * 60_000],
  ['once the clock was set back', -2 * UNDECIDED_FOR],
])('after a lost answer only that payment is held back, and %s the user must insist', async (_, passed) => {
  await failing(new MaybeSentError('txId'))
  // Minutes are rounded up, so the few milliseconds since the mark don't shorten the wait that is
  // shown.
  await expect(payOnce(toBob, paid)).rejects.toThrow(/^Nothing was sent now.* in 6 minutes, you can send it again/)
  expect(paid).not.toHaveBeenCalled()
  expect(await isHeldBack(['send', 'alice', 'QIV', 'carol', 5])).toBe(false)

  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + passed)
  // A refusal leaves the mark untouched, which is why the same question comes again on the next
  // line.
  expect(await answering('Cancel')).toBe(true)
  expect(await answering('Send again')).toBe(false)
})

test('while the chain may still take a payment in doubt, nobody is asked whether to repeat it', async () => {
  await failing(new MaybeSentError('txId'))
  // `UNDECIDED_FOR` is a minute longer than `TX_VALIDITY`, so at most 60 seconds are left, which
  // round up to one minute.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + TX_VALIDITY * 1000)
  await expect(payOnce(toBob, paid)).rejects.toThrow(/ in a minute, you can send it again/)
})

test.each([
  ['payment', payOnce, /^Nothing was sent now/],
  ['part, beside which others may have been sent', payPart, /^This transaction was not sent now/],
])('who declines to repeat a %s reads what that means, and of no silent network', async (_, pay, sentence) => {
  await failing(new MaybeSentError('txId'))
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + UNDECIDED_FOR)
  // The expectation is attached before the answer, so that the rejection finds a handler.
  const declined = expect(pay(toBob, paid)).rejects.toThrow(sentence)
  await answer('Cancel')
  await declined
})

test('once the chain has decided about a claim in doubt, the next one is made without a question', async () => {
  const claim = () => claimOnce(toBob, paid)
  await claimOnce(toBob, () => Promise.reject(new MaybeSentError('txId'))).catch(() => undefined)
  // A claim skips the question, not the wait: within `UNDECIDED_FOR` it is refused like any
  // payment.
  await expect(claim()).rejects.toThrow(/^This transaction was not sent now/)
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + UNDECIDED_FOR)
  expect(await claim()).toBe('txId')
})

test('the second tap of a double tap finds no question to answer', async () => {
  await failing(new MaybeSentError('txId'))
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + UNDECIDED_FOR)
  const held = isHeldBack()
  // Less than the 500 ms of `ASK_AFTER`, so the question must still be absent.
  await sleep(300)
  expect(shownAlerts).toEqual([])
  await answer('Cancel')
  expect(await held).toBe(true)
})

test('nothing is sent that can’t be marked first, and a full device puts nothing in doubt', async () => {
  // With a press open, the payment that ends well stays marked with a negative time and is held in
  // `untold`. A failed write must put it back there, or the last payment here would meet a
  // question.
  const end = beginPress()
  await payOnce(toBob, paid)
  memoryStore.failAtWrite(1)
  await expect(payOnce(toBob, paid)).rejects.toThrow(/^Nothing was sent.* free some space/)
  memoryStore.failAtWrite(1)
  await expect(payPart(toBob, paid)).rejects.toThrow(/^This transaction was not sent/) // earlier parts may have been
  expect(paid).toHaveBeenCalledTimes(1)
  expect(await isHeldBack()).toBe(false)
  end()
})

test('while a payment runs no update restarts the app, unless it never ends', async () => {
  await payOnce(toBob, async () => {
    expect(mayRestart()).toBe(false)
    jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 31 * 60_000)
    expect(mayRestart()).toBe(true)
    // With the real clock back, the last check can pass only because the hold has ended, not
    // because it looks old.
    jest.restoreAllMocks()
  })
  expect(mayRestart()).toBe(true)
})

test('a kill in the middle of sending leaves the payment in doubt, with no receiver in the store', async () => {
  // Read from within `send`, when the mark is written and the outcome isn't. The payment then ends
  // and removes its mark, so the text is put back below to stand for what a killed app leaves.
  const atTheKill = await payOnce(toBob, async () => (await keyValueStore.getItem('$payments-in-doubt'))!)
  expect(atTheKill).not.toContain('bob')
  await keyValueStore.setItem('$payments-in-doubt', atTheKill)
  expect(await isHeldBack()).toBe(true)
})
