import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { Provider } from 'react-redux'
import { createAppStore } from '@/store/testing/createAppStore'
import { uncheckedRoute } from '@/utils/navigation/routeParams'
import { useNavigation } from '@/utils/navigation/useNavigation'
import GlobalModal from './GlobalModal'
import GlobalModalWindow from './GlobalModalWindow'
import { actionToggleModal } from './modalSlice'

const Stack = createNativeStackNavigator()

const Sheet = () => {
  const { navigate } = useNavigation()
  return <Text onPress={() => navigate(...uncheckedRoute('Receive'))}>A sheet</Text>
}

const Home = () => {
  const [hosts, setHosts] = useState(2)
  return (
    <>
      <Text onPress={() => setHosts(hosts - 1)}>Leave a screen</Text>
      {Array.from({ length: hosts }, (_, i) => (
        <GlobalModal key={i} />
      ))}
    </>
  )
}

test('the app’s one modal', () => {
  const store = createAppStore()
  const show = (payload?: object) =>
    act(() => void store.dispatch(actionToggleModal({ visible: true, data: <Sheet />, ...payload })))
  const isShown = () => screen.queryAllByText('A sheet').length === 1

  // As in the app, the window stands beside the navigators.
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={Home} />
          <Stack.Screen name="Receive">{() => <Text>An address</Text>}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
      <GlobalModalWindow />
    </Provider>,
  )

  // Several hosts draw it once, and the backdrop closes it only when it may.
  show()
  fireEvent.press(screen.getByLabelText('Close'))
  expect(isShown()).toBe(true)
  show({ shouldCloseModalWhenTapOverlay: true })
  fireEvent.press(screen.getByLabelText('Close'))
  expect(isShown()).toBe(false)

  // Content that can't be drawn closes it.
  jest.spyOn(console, 'error').mockImplementation()
  show({ data: { no: 'element' } })
  expect(screen.queryByLabelText('Close')).toBeNull()

  // Any screen that is left hides it.
  show()
  fireEvent.press(screen.getByText('Leave a screen'))
  expect(isShown()).toBe(false)

  // Its content moves between the screens.
  show()
  fireEvent.press(screen.getByText('A sheet'))
  screen.getByText('An address')

  // Without a host it waits.
  fireEvent.press(screen.getByText('Leave a screen', { includeHiddenElements: true }))
  show()
  expect(isShown()).toBe(false)
})
