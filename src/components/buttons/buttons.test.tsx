/*
 * Checks what presses do on several buttons of this folder, and which styles and content win. The
 * coin button is drawn in a small Redux store that records action types, with navigation replaced
 * by a spy, so its effects can be counted.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { Provider } from 'react-redux'
import { legacy_createStore, type UnknownAction } from 'redux'
import { navigationService } from '@/services/navigationService'
import { BtnDefault, BtnFast, BtnInfo, BtnNotification, ButtonBasic, ButtonTrade } from '.'

// The pink is lost to the disabled grey, but the width of 90 from the same list and the height of
// 50 from `ButtonTrade` stay.
test('a disabled call to action looks so whatever its style says, and still tells of presses', () => {
  const press = jest.fn()
  render(<ButtonTrade title="Swap" disabled btnStyle={[{ backgroundColor: 'pink' }, { width: 90 }]} onPress={press} />)
  // This fires `onPress` without a press-in before it, so `ButtonBasic` doesn't take the press for
  // one overtaken by disabling.
  fireEvent.press(screen.getByText('Swap'))
  expect(press).toHaveBeenCalledTimes(1)
  expect(StyleSheet.flatten(screen.getByRole('button').props.style)).toMatchObject({
    backgroundColor: '#404040',
    width: 90,
    height: 50,
  })
})

test('a disabled BtnDefault takes no presses', () => {
  const press = jest.fn()
  render(<BtnDefault title="Next" disabled onPress={press} />)
  fireEvent.press(screen.getByText('Next'))
  expect(press).not.toHaveBeenCalled()
})

test('own content stands in place of title and spinner', () => {
  // An empty fragment draws nothing but isn't null, so it still counts as own content.
  render(<ButtonBasic title="Title" loading customContent={<></>} />)
  expect(screen.queryByText('Title')).toBeNull()
})

test('BtnFast starts from its default and gives the new value', () => {
  const press = jest.fn()
  render(<BtnFast defaultValue onPress={press} />)
  fireEvent.press(screen.getByLabelText('Fast'))
  fireEvent.press(screen.getByLabelText('Fast'))
  // Starting from true, the first press reports false and the second true.
  expect(press.mock.calls).toEqual([[false], [true]])
})

test('a press on the bell reaches the button around it', () => {
  const press = jest.fn()
  render(<BtnNotification onPress={press} />)
  fireEvent.press(screen.UNSAFE_getByType(require('@/components/icons/Picture').Picture))
  expect(press).toHaveBeenCalledTimes(1)
})

// Each row holds the name, the properties, the action types expected in the store and the number
// of navigations.
test.each([
  ['selects its coin and opens the details', { tokenId: 'a1' }, ['SELECTED_PRIVACY/SET'], 1],
  ['opens the details of the selected coin', {}, [], 1],
  ["leaves all to the caller's handler", { tokenId: 'a1', onPress: jest.fn() }, [], 0],
])('BtnInfo %s', (_, props, actions, opened) => {
  const seen: string[] = []
  const store = legacy_createStore((state: object = {}, action: UnknownAction) => {
    seen.push(action.type)
    return state
  })
  // Redux sends an action of its own when the store is created; it is dropped here so that only
  // those of the button are compared.
  seen.length = 0
  // The mocked return value keeps the press from really navigating.
  const navigate = jest.spyOn(navigationService, 'navigate').mockReturnValue(undefined)
  render(
    <Provider store={store}>
      <BtnInfo {...props} />
    </Provider>,
  )
  fireEvent.press(screen.getByLabelText('Coin info'))
  expect(seen).toEqual(actions)
  expect(navigate).toHaveBeenCalledTimes(opened)
  navigate.mockRestore()
})
