import { act, renderHook } from '@testing-library/react-native'
import { keyValueStore } from '@/platform/keyValueStore'
import { pressAlertButton, shownAlerts } from '@/platform/testing/alert'
import { moveAppTo } from '@/platform/testing/appState'
import { PAYMENTS_IN_DOUBT_KEY, payOnce } from '@/services/payOnce'
import { usePayGuard } from './usePayGuard'

test('a second press before the next drawing does nothing, and a failure frees the guard', async () => {
  const { result } = renderHook(usePayGuard)
  const work = jest.fn(() => Promise.reject(new Error('Refused')))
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
    await new Promise(next => setTimeout(next))
    return (await keyValueStore.getItem(PAYMENTS_IN_DOUBT_KEY))!
  }

  let atTheKill = ''
  await act(() =>
    result.current.guard(async () => {
      await pay()
      await pay()
      atTheKill = await stored()
      moveAppTo('background')
    }),
  )
  expect(await stored()).toBe(atTheKill)
  moveAppTo('active')
  expect(await stored()).toBe('{}')
  await pay()

  await keyValueStore.setItem(PAYMENTS_IN_DOUBT_KEY, atTheKill)
  const again = pay()
  while (!shownAlerts.length) await new Promise(next => setTimeout(next))
  expect(shownAlerts[0]!.message).toMatch(/^You have sent this already/)
  pressAlertButton('Send again')
  expect(await again).toBe('txId')
})
