/*
 * Tests the labelled input and the search input through what a user finds on the screen: labels,
 * texts and placeholders. Focus and blur are fired by hand, since nothing moves a real focus here.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import BaseTextInputCustom from './BaseTextInputCustom'
import TextInput from './TextInput'

test('the clear icon shows while the input has the focus and empties it', () => {
  const changed = jest.fn()
  const blurred = jest.fn()
  render(<TextInput label="To" clearable value="abc" onChangeText={changed} onBlur={blurred} />)
  expect(screen.queryByLabelText('Clear')).toBeNull()
  fireEvent(screen.getByLabelText('To'), 'focus')
  fireEvent.press(screen.getByLabelText('Clear'))
  // Compares the whole list of calls, so a second report of the same emptying would fail.
  expect(changed.mock.calls).toEqual([['']])
  // The single call expected below comes from this event: pressing the cross hasn't reported a
  // blur.
  fireEvent(screen.getByLabelText('To'), 'blur')
  expect(blurred).toHaveBeenCalledTimes(1)
  expect(screen.queryByLabelText('Clear')).toBeNull()
})

test('a read-only input shows its default value as text', () => {
  render(<TextInput canEditable={false} value="1" defaultValue="0.0001" />)
  // No native input is drawn in this state, so the value is looked for as plain text.
  expect(screen.getByText('0.0001')).toBeTruthy()
  expect(screen.queryByDisplayValue('1')).toBeNull()
})

test("a test identifier stays the input's label", () => {
  render(
    <TextInput label="Amount" testID="amount-input" accessibilityLabel="amount-input" inputStyle={{ color: 'red' }} />,
  )
  const input = screen.getByLabelText('amount-input')
  // The input sets its own colour after `inputStyle`, and the later entry of a style array wins,
  // so red is lost.
  expect(StyleSheet.flatten(input.props.style).color).not.toBe('red')
})

test('a masked search box turns into the input for good, and its cross empties it', () => {
  const changed = jest.fn()
  const inputProps = { placeholder: 'Search', onChangeText: changed }
  render(<BaseTextInputCustom maskLabel inputProps={inputProps} />)
  expect(screen.queryByPlaceholderText('Search')).toBeNull()
  fireEvent.press(screen.getByText('Search'))
  expect(screen.getByPlaceholderText('Search')).toBeTruthy()

  // Drawing again keeps the state, so the mask needn't be pressed a second time although
  // `maskLabel` is still set.
  screen.rerender(<BaseTextInputCustom maskLabel value="qiv" inputProps={inputProps} />)
  fireEvent.press(screen.getByLabelText('Clear'))
  expect(changed).toHaveBeenCalledWith('')
})

test('what `onRef` gives back is not taken for a clean-up', () => {
  const handles: unknown[] = []
  // `push` returns the new length, here 1. If the input's effect returned that, React would try to
  // call the number as a function on unmounting and throw.
  render(<TextInput onRef={handle => handles.push(handle)} />)
  expect(() => screen.unmount()).not.toThrow()
  expect(handles).toHaveLength(1)
})
