/*
 * Checks when a payment request counts as seen, with `useTerms` and `useSight` joined as a request
 * window would join them. Fake timers stand in for the waiting, so each step says how many
 * milliseconds pass and whether the request is visible meanwhile.
 */
import { act, renderHook } from '@testing-library/react-native'
import type { ShownRequest } from './RequestSendTx'
import { useSight, useTerms } from './useSight'

/**
 * Builds a new object on each call, so a repeated request differs in identity while its terms stay
 * equal.
 */
const ask = (change?: Partial<ShownRequest>): ShownRequest => {
  const coin = { tokenId: 'eth', isUnread: false }
  return { url: '', toAddress: 'bob', amount: '1', pendingTxId: '', paymentInfos: [], selectedPrivacy: coin, ...change }
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const open = () => {
  const shown = { request: ask(), isVisible: true }
  const useLook = ({ request, isVisible }: typeof shown) => useSight(useTerms(request, false).terms, isVisible)
  const { result, rerender } = renderHook(useLook, { initialProps: shown })
  // Renders first and lets the time pass afterwards, so a change of terms or visibility restarts
  // the wait before the given milliseconds count.
  return (ms: number, isVisible: boolean, change?: Partial<ShownRequest>) => {
    rerender({ request: ask(change), isVisible })
    act(() => jest.advanceTimersByTime(ms))
    return result.current.hasBeenSeen
  }
}

test('a request is seen once it has shown for a moment: anew after another screen, not when it is only repeated', () => {
  const seenAfter = open()
  // The wait is 700 ms and repeats don't restart it: 400 is too short, 800 in all is enough.
  expect([400, 400, 0].map(ms => seenAfter(ms, true))).toEqual([false, true, true])
  // Hiding forgets the sight. Back on screen, 600 ms is too short again and the next 100 complete
  // the 700.
  expect([seenAfter(1000, false), seenAfter(600, true), seenAfter(100, true)]).toEqual([false, false, true])
})

test.each<Partial<ShownRequest>>([
  { amount: '7' },
  { toAddress: 'eve' },
  { info: 'order 2' },
  { paymentInfos: [{ paymentAddressStr: 'eve', amount: '1' }] },
  { askerNote: 'Asked by another site' },
  { selectedPrivacy: { tokenId: 'btc', isUnread: false } },
])('a request that a page changes to %j under the finger must be seen anew', change => {
  const seenAfter = open()
  // The first terms are seen after exactly 700 ms. The changed ones start from zero, so they need
  // 600 + 100 of their own.
  expect([seenAfter(700, true), seenAfter(600, true, change), seenAfter(100, true, change)]).toEqual([
    true,
    false,
    true,
  ])
})
