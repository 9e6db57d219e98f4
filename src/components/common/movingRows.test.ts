import type { GestureResponderEvent } from 'react-native'
import { moveRow } from './movingRows'

const at = (pageY: number) => ({ nativeEvent: { pageY } }) as GestureResponderEvent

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
