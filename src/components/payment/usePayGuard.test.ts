/*
 * Checks that a press is taken once, and when a payment stops being in doubt. `payOnce` leaves a
 * mark in the key-value store, which may go only after the outcome could be seen in the
 * foreground. The later tests go away at different moments, through the background, `leaveRoot` or
 * marks put back into the store, and then make the same payment again. An alert means that the
 * mark still stood.
 */
import { act, renderHook } from '@testing-library/react-native'
import { keyValueStore } from '@/platform/keyValueStore'
import { pressAlertButton, shownAlerts } from '@/platform/testing/alert'
import { moveAppTo } from '@/platform/testing/appState'
import { leaveRoot, PAYMENTS_IN_DOUBT_KEY, payOnce } from '@/services/payOnce'
import { usePayGuard } from './usePayGuard'

type Guard = ReturnType<typeof usePayGuard>['guard']
type Pay = (meanwhile?: () => void) => Promise<unknown>

/** The marks are written meanwhile. */
const settled = () => new Promise<void>(next => setTimeout(next))

test('a second press before the next drawing does nothing, and a failure frees the guard', async () => {
  const { result } = renderHook(usePayGuard)
  const work = jest.fn(() => Promise.reject(new Error('Refused')))
  // Both presses come from the same drawing, where `isPaying` is still false, so only the ref in
  // the guard can stop the second. `allSettled` keeps the rejection from ending the test.
  await act(() => Promise.allSettled([result.current.guard(work), result.current.guard(work)]))
  expect(work).toHaveBeenCalledTimes(1)
  await act(() => Promise.allSettled([result.current.guard(work)]))
  expect(work).toHaveBeenCalledTimes(2)
  expect(result.current.isPaying).toBe(false)
})

test('a kill before the success was seen has the next start ask at once, and only that', async () => {
  const { result } = renderHook(usePayGuard)
  const pay = () => payOnce(['unstake', 'alice', 'QIV', 5], async () => 'txId')
  const stored = async () => {
    await settled()
    return (await keyValueStore.getItem(PAYMENTS_IN_DOUBT_KEY))!
  }

  let atTheKill = ''
  await act(() =>
    result.current.guard(async () => {
      await pay()
      // Nothing presses an alert here, so this also shows that a repeat within the same press goes
      // through without a question.
      await pay()
      atTheKill = await stored()
      moveAppTo('background')
    }),
  )
  // The guard has ended, but in the background. The marks must stay unchanged until the app is in
  // front again, and only then are they emptied.
  expect(await stored()).toBe(atTheKill)
  moveAppTo('active')
  expect(await stored()).toBe('{}')
  await pay()

  // Puts the saved marks back, as a start after a kill would find them.
  await keyValueStore.setItem(PAYMENTS_IN_DOUBT_KEY, atTheKill)
  const again = pay()
  while (!shownAlerts.length) await settled()
  expect(shownAlerts[0]!.message).toMatch(/^You have sent this already/)
  pressAlertButton('Send again')
  expect(await again).toBe('txId')
})

test.each<[when: string, isAsked: boolean, press: (guard: Guard, pay: Pay) => Promise<void>]>([
  ['while it is sent', true, (guard, pay) => guard(() => pay(leaveRoot))],
  ['before its outcome shows', true, (guard, pay) => guard(() => pay().then(leaveRoot))],
  [
    'before who was away comes back',
    true,
    async (guard, pay) => {
      // The app is already in the background when the guard ends, so the end of the work does not
      // yet count as an outcome seen.
      await guard(() => pay().then(() => moveAppTo('background')))
      leaveRoot()
      moveAppTo('active')
    },
  ],
  [
    'just after who left half a second after its outcome is back',
    true,
    async (guard, pay) => {
      globalThis.pressesAtOnce = false
      jest.useFakeTimers()
      await guard(pay)
      // In front for 500 ms, away for 10 s, back for 50 ms: this must not count as having seen the
      // outcome, so the payment still asks.
      await jest.advanceTimersByTimeAsync(500)
      moveAppTo('background')
      await jest.advanceTimersByTimeAsync(10_000)
      moveAppTo('active')
      await jest.advanceTimersByTimeAsync(50)
      leaveRoot()
      jest.useRealTimers()
      globalThis.pressesAtOnce = true
    },
  ],
  ['once its outcome was seen', false, (guard, pay) => guard(pay).then(settled).then(leaveRoot)],
])('where all screens are made anew %s, the same payment asks: %s', async (when, isAsked, press) => {
  const { result } = renderHook(usePayGuard)
  // `when` is part of the payment's key, so a mark left by one case can't make another one ask.
  // `meanwhile` runs inside the sending itself.
  const pay: Pay = meanwhile => payOnce(['send', 'alice', 'QIV', when], async () => meanwhile?.())
  await act(() => press(result.current.guard, pay))
  await settled()

  let isPaid = false
  const again = pay().then(() => (isPaid = true))
  // Ends at whichever comes first, the payment or the question. Awaiting `again` here would hang
  // in the cases that ask, as their button is pressed only below.
  while (!isPaid && !shownAlerts.length) await settled()
  expect(shownAlerts.map(({ title }) => title)).toEqual(isAsked ? ['Send this again?'] : [])
  if (isAsked) pressAlertButton('Send again')
  await again
})
