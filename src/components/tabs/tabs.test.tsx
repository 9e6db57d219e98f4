import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useEffect, type ReactElement } from 'react'
import { Provider } from 'react-redux'
import { Text, View } from 'react-native'
import { combineReducers, legacy_createStore } from 'redux'
import { setToastHost } from '@/services/toast'
import type { RootState } from '@/utils/state'
import Tabs from './Tabs'
import { actionChangeTab, activedTabSelector, tabReducer } from './tabsSlice'

const createStore = () => legacy_createStore(combineReducers({ tabs: tabReducer }))
const activeTab = (store: ReturnType<typeof createStore>) =>
  activedTabSelector(store.getState() as unknown as RootState)('group')

const Stack = createNativeStackNavigator()
const show = (store: ReturnType<typeof createStore>, group: ReactElement) =>
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Some screen">{() => group}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  )

const Page = ({ name, onMount }: { name: string; onMount: (name: string) => void }) => {
  useEffect(() => onMount(name), [name, onMount])
  return <Text>{`page ${name}`}</Text>
}

const tab = (name: string) => screen.getByRole('tab', { name })
const tap = (name: string) => act(async () => fireEvent.press(tab(name)))

test('starts on the default tab, whatever an earlier visit left, and runs a tab’s work after the change', async () => {
  const store = createStore()
  store.dispatch(actionChangeTab({ rootTabID: 'group', tabID: 'c' }))
  const mounted = jest.fn()
  const calls: string[] = []
  const work = (name: string) => () => calls.push(`${name}, active ${activeTab(store)}`)
  show(
    store,
    <Tabs rootTabID="group" defaultTabIndex={1}>
      <View {...{ tabID: 'a', label: 'A', onChangeTab: work('a') }}>
        <Page name="a" onMount={mounted} />
      </View>
      <View {...{ tabID: 'b', label: 'B', onChangeTab: work('b') }}>
        <Page name="b" onMount={mounted} />
      </View>
      {false}
      <View {...{ tabID: 'c', label: 'C' }}>
        <Page name="c" onMount={mounted} />
      </View>
    </Tabs>,
  )
  expect(calls).toEqual(['b, active b'])
  expect(mounted.mock.calls).toEqual([['b']])

  await tap('B')
  expect(calls).toHaveLength(1)
  fireEvent.press(tab('A'))
  expect(activeTab(store)).toBe('a')
  expect(calls).toHaveLength(1)
  await act(() => new Promise(resolve => setTimeout(resolve, 5)))
  expect(calls).toEqual(['b, active b', 'a, active a'])
  expect(screen.queryByText('page b')).toBeNull()

  act(() => void store.dispatch(actionChangeTab({ rootTabID: 'group', tabID: 'c' })))
  screen.getByText('page c')
  expect(calls).toHaveLength(2)
})

test('a tab whose work fails is shown all the same, with an error', async () => {
  const toast = jest.fn()
  const off = setToastHost(toast)
  const store = createStore()
  const fail = () => {
    throw new Error('No pools')
  }
  show(
    store,
    <Tabs rootTabID="group">
      <View {...{ tabID: 'a', label: 'A' }} />
      <View {...{ tabID: 'b', label: 'B', onChangeTab: fail }}>
        <Text>page b</Text>
      </View>
    </Tabs>,
  )
  await tap('B')
  await act(() => new Promise(resolve => setTimeout(resolve, 5)))
  screen.getByText('page b')
  expect(toast).toHaveBeenCalledWith(expect.objectContaining({ kind: 'error' }))
  off()
})
