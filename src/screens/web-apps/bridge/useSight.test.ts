import { act, renderHook } from '@testing-library/react-native'
import { useSight } from './useSight'

const ask = (amount = '1') => ({ url: '', toAddress: 'bob', amount, pendingTxId: '', paymentInfos: [] })

test('a request is seen once it has shown for a moment: anew after another screen, not when it is only repeated', () => {
  jest.useFakeTimers()
  const shown = { request: ask(), isVisible: true }
  const useLook = ({ request, isVisible }: typeof shown) => useSight(request, isVisible, false)
  const { result, rerender } = renderHook(useLook, { initialProps: shown })
  const seenAfter = (ms: number, isVisible: boolean, amount?: string) => {
    rerender({ request: ask(amount), isVisible })
    act(() => jest.advanceTimersByTime(ms))
    return result.current.hasBeenSeen
  }
  expect([400, 400, 0].map(ms => seenAfter(ms, true))).toEqual([false, true, true])
  expect([seenAfter(1000, false), seenAfter(600, true), seenAfter(100, true)]).toEqual([false, false, true])
  expect(seenAfter(600, true, '7')).toBe(false)
  jest.useRealTimers()
})
