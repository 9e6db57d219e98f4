/*
 * Checks when a selector reuses an answer and when it must compute again, by identity of results
 * and by calls of an input selector.
 */
import { createSelector } from './createSelector'

interface State {
  amounts: number[]
}

test('a state is read once, and each state gets its own answer', () => {
  const read = jest.fn((state: State) => state.amounts)
  const doubled = createSelector([read], amounts => amounts.map(amount => amount * 2))
  const [one, other] = [{ amounts: [1] }, { amounts: [2] }]

  const first = doubled(one)
  expect(doubled(one)).toBe(first)
  expect(doubled(other)).toEqual([4])
  // Drops the calls made so far, so that only the repeated question is counted.
  read.mockClear()
  doubled(other)
  expect(read).not.toHaveBeenCalled()
  // Only the last state is remembered, so `one` is read again; its unchanged `amounts` array then
  // finds the earlier result.
  expect(doubled(one)).toBe(first)
})

test('further arguments count', () => {
  const amountAt = createSelector(
    [(state: State) => state.amounts, (_state: State, at: number) => at],
    (amounts, at) => amounts[at],
  )
  // A second argument bypasses the memory for the last state, which would answer 1 twice.
  const state = { amounts: [1, 2] }
  expect([amountAt(state, 0), amountAt(state, 1)]).toEqual([1, 2])
})

test('a selector that failed does not answer with what it gave for the state before', () => {
  const first = createSelector([(state: State) => state.amounts], amounts => amounts[0]!.toFixed())
  const empty = { amounts: [] }
  first({ amounts: [1] })
  expect(() => first(empty)).toThrow()
  // A state marked as answered before the failure would return '1' here.
  expect(() => first(empty)).toThrow()
})
