/*
 * Checks which presses on a list's rows are refused, because the row may have come under the
 * finger a moment ago. Moves by a button go through `moveRow`, moves by new data through
 * `useMovingRows`, and `isStrayTap` answers for both. The module remembers its last move and its
 * marked rows from test to test, so the order of the tests and the clock matter.
 */
import { renderHook } from '@testing-library/react-native'
import type { GestureResponderEvent } from 'react-native'
import { isStrayTap, moveRow, useMovingRows } from './movingRows'

const at = (pageY: number) => ({ nativeEvent: { pageX: 0, pageY } }) as GestureResponderEvent

test('a key pressed on a row that is no button, of which a browser tells without a place, counts', () => {
  expect(isStrayTap('F', {} as GestureResponderEvent)).toBe(false)
})

// B is 10 from A's tap, within the slip of 30, and is refused without becoming the last move. C is
// 65 from A, and D 65 from C, so both go through. E has no place, can't be shown to be elsewhere,
// and is refused.
test('a second tap in the same place moves no other row, quick taps from row to row do', () => {
  const moved: string[] = []
  const tap = (row: string, y?: number) => moveRow(row, () => moved.push(row), y === undefined ? undefined : at(y))
  tap('A', 100)
  tap('B', 110)
  tap('C', 165)
  tap('D', 230)
  tap('E')
  expect(moved).toEqual(['A', 'C', 'D'])
})

// Each letter is a row: the list before, the list after, the rows that must be deaf, and
// `leaveToo`. From "abc" to "ac", c counts as moved only with `leaveToo`; otherwise b is first
// taken out of the old list, and c keeps its place.
test.each([
  ['shows for the first time', '', 'abc', ''],
  ['only has new figures', 'abc', 'abc', ''],
  ['is sorted anew', 'abcd', 'acbd', 'cb'],
  ['gets a row in between', 'abc', 'axbc', 'xbc'],
  ['loses a row by a press', 'abc', 'ac', ''],
  ['loses one by itself', 'abc', 'ac', 'c', true],
])('in a list that %s, only rows that moved by themselves take no tap for half a second', (...list) => {
  const [, before, after, moved, leaveToo] = list
  globalThis.pressesAtOnce = false
  // Ten seconds on from the current reading, marks left by earlier cases on the same letters have
  // run out.
  jest.useFakeTimers({ now: Date.now() + 10_000 })
  const { rerender } = renderHook((rows: string[]) => useMovingRows(rows, leaveToo), { initialProps: [...before] })
  rerender([...after])
  const deaf = () => [...after].filter(row => isStrayTap(row, at(300))).join('')
  expect(deaf()).toBe(moved)
  jest.advanceTimersByTime(400)
  expect(deaf()).toBe(moved)
  // This makes 500 ms in all, and at exactly that age a mark no longer counts.
  jest.advanceTimersByTime(100)
  expect(deaf()).toBe('')
  globalThis.pressesAtOnce = true
})
