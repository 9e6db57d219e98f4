/*
 * Tests the radio options and the picker on the same two items. The first test is about how a
 * value is matched and which presses are reported, the second about the way through the opened
 * list.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import SelectOption from './SelectOption'
import SelectPicker from './SelectPicker'

const items = [
  { label: 'ETH', value: 1 },
  { label: 'BSC', value: 2 },
]
const chosen = () => screen.queryAllByRole('radio', { checked: true }).map(option => option.props.children)

test('marks the option of exactly the value and tells of every press', () => {
  const changed = jest.fn()
  render(<SelectOption<number | string> items={items} value={2} onChange={changed} />)
  expect(chosen()).toHaveLength(1)
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('BSC')
  fireEvent.press(screen.getByText('BSC'))
  // The pressed option was chosen already, and the press is reported all the same.
  expect(changed).toHaveBeenCalledWith(2)

  screen.rerender(<SelectOption<number | string> items={items} value="2" />)
  expect(chosen()).toHaveLength(0)
})

test('the picker shows the chosen label and gives the picked value', () => {
  const changed = jest.fn()
  render(<SelectPicker label="Network" items={items} value={1} onValueChange={changed} />)
  fireEvent.press(screen.getByText('ETH'))
  fireEvent.press(screen.getByText('BSC'))
  // The value is 2 and the index 1, as BSC is the second item.
  expect(changed).toHaveBeenCalledWith(2, 1)
})
