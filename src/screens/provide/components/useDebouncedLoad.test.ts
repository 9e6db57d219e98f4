/*
 * Checks which of several overlapping loads may show its result, clear `loading` or report a
 * failure. The work of each load hangs on a promise that the test settles by name, so answers can
 * come in any order.
 */
import { act, renderHook } from '@testing-library/react-native'
import { userMessages } from '@/errors/userMessages'
import { useDebouncedLoad } from './useDebouncedLoad'

const open = async () => {
  const shown: string[] = []
  const answers: Record<string, { resolve: () => void; reject: (error: Error) => void }> = {}
  const hook = await renderHook(
    (address: string) =>
      useDebouncedLoad<string>(address, 'Please refresh.', async (name, isWanted) => {
        await new Promise<void>((resolve, reject) => (answers[name] = { resolve, reject }))
        // A name gets into `shown` only if its load is still wanted once the answer has come.
        if (isWanted()) shown.push(name)
      }),
    { initialProps: 'first account' },
  )
  const load = (name: string) => act(async () => hook.result.current.load(name))
  const answer = (name: string) => act(async () => answers[name]!.resolve())
  return { ...hook, shown, answers, load, answer }
}

afterEach(() => jest.useRealTimers())

test('only the newest load shows its result and ends the loading', async () => {
  const { result, shown, load, answer } = await open()
  await load('old')
  await load('new')
  // The older answer comes while `new` is still out: its number is 1 and the newest is 2, so
  // nothing is shown and `loading` stays true.
  await answer('old')
  expect([shown, result.current.loading]).toEqual([[], true])
  await answer('new')
  expect([shown, result.current.loading]).toEqual([['new'], false])
})

test('an answer for an account that is no longer chosen is dropped', async () => {
  const { result, rerender, shown, load, answer } = await open()
  await load('late')
  // The address changes but no newer load begins, so the result is dropped while `loading` still
  // ends.
  await rerender('second account')
  await answer('late')
  expect([shown, result.current.loading]).toEqual([[], false])
})

test('quick requests make one load, whose failure is shown', async () => {
  jest.useFakeTimers()
  const showError = jest.spyOn(userMessages, 'showError').mockImplementation()
  const { result, answers } = await open()
  for (const name of ['a', 'b']) {
    result.current.loadSoon(name)
    // 150 ms is less than the delay of 200 ms, so `b` replaces `a` before it has started. After
    // the loop `b` has waited 150 ms, and the 50 ms below complete its delay.
    await act(() => jest.advanceTimersByTimeAsync(150))
  }
  await act(() => jest.advanceTimersByTimeAsync(50))
  expect(Object.keys(answers)).toEqual(['b'])
  await act(async () => answers.b!.reject(new Error('No.')))
  expect([showError.mock.calls, result.current.loading]).toEqual([[['Please refresh.\nNo.']], false])
})
