import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useEffect } from 'react'
import { Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { answerRequests } from '@/platform/testing/http'
import { navigationService } from '@/services/navigationService'
import { sessionHttp } from '@/services/sessionHttp'
import { createAppStore } from '@/store/testing/createAppStore'
import { uncheckedRoute } from '@/utils/navigation/routeParams'
import { useNavigation } from '@/utils/navigation/useNavigation'
import AppNavigatorHost from './AppNavigatorHost'

const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }
const mockLeft = jest.fn()

const MockGetStarted = () => {
  const { navigate } = useNavigation()
  useEffect(() => mockLeft, [])
  return <Text onPress={() => navigate('MainTabBar')}>First run</Text>
}

jest.useFakeTimers()
const settle = () => act(() => jest.advanceTimersByTimeAsync(60))

jest.mock('@/screens/shell/get-started/GetStartedScreen', () => ({
  __esModule: true,
  default: function GetStarted() {
    return <MockGetStarted />
  },
}))

test('the road through the navigators', async () => {
  answerRequests(sessionHttp, () => ({ data: { Result: [] } }))
  const store = createAppStore()
  const setCurrentScreen = jest.fn()
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Provider store={store}>
        <AppNavigatorHost setCurrentScreen={setCurrentScreen} />
      </Provider>
    </SafeAreaProvider>,
  )
  await settle()
  const recorded = () => store.getState().navigation
  const go = async (name: string, params?: object) => {
    act(() => navigationService.navigate(...uncheckedRoute(name, params)))
    await settle()
    return recorded().currentScreen
  }
  expect(recorded()).toEqual({ currentScreen: '', prevScreen: '' })

  // Out of the first run, for good: its screens must not lock or load anything any more.
  fireEvent.press(screen.getByText('First run'))
  await settle()
  expect(mockLeft).toHaveBeenCalledTimes(1)
  expect(recorded().currentScreen).toBe('Market')

  // A name that nobody knows opens nothing; names of the first run are unknown by now.
  expect(await go('Dex')).toBe('Market')
  expect(await go('InitMasterKey', { init: true })).toBe('Market')

  // Tabs answer to their names from any screen.
  expect(await go('Helper', { title: 'Fee' })).toBe('Helper')
  expect(recorded().prevScreen).toBe('Market')
  expect(await go('More')).toBe('More')
  expect(await go('Assets')).toBe('Assets')

  // A screen that is open already is returned to, with the new parameters over its own.
  await go('Helper', { title: 'Fee', contents: [{ content: 'Stays' }] })
  await go('WhySend')
  expect(await go('Helper', { title: 'Pool' })).toBe('Helper')
  screen.getByText('Pool')
  screen.getByText('Stays')
  act(() => navigationService.goBack())
  await settle()
  expect(recorded()).toEqual({ currentScreen: 'Assets', prevScreen: 'Helper' })
})
