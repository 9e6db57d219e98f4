/*
 * Checks who hears a press when the same option is shown both in the input and in the list.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import SelectOptionInput from './SelectOptionInput'
import SelectOptionModal from './SelectOptionModal'

test('a listed option answers for itself; the chosen one in the input answers to the caller', async () => {
  const [pick, open] = [jest.fn(), jest.fn()]
  const quorlan = { id: 'quorlan', title: 'Quorlan', desc: 'Own exchange' }
  const options = [quorlan, { id: 'pancake', title: 'Pancake', desc: 'Outside', onPressItem: pick }]
  await renderInScreen(
    <>
      <SelectOptionInput actived={options[1]!} options={options} isSelectItem={false} onPressItem={open} />
      <SelectOptionModal options={options} />
    </>,
  )
  for (const row of screen.getAllByRole('button')) await fireEvent.press(row)
  // The first option has no handler, so pressing it adds no call. In the input the caller's
  // handler must win over the option's own, which depends on the order in which the two are
  // spread.
  expect([open.mock.calls, pick.mock.calls]).toEqual([[['pancake']], [['pancake']]])
})
