import { act, renderHook } from '@testing-library/react-native'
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
