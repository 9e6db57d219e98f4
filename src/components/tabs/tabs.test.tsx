/*
 * Exercises `withTabs`, and `Tabs` built on it, mostly through presses on tabs. The active tab
 * lives in the store under `rootTabID` and changes within the press, while a page's `onChangeTab`
 * runs a little later. So the tests press, wait with `nextTick` and then look; the fake timers
 * make that wait exact.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { useEffect, useState } from 'react'
import { TextInput } from 'react-native'
import Text from '@/components/core/Text'
import View from '@/components/core/View'
import { createKitStore, renderInScreen } from '@/components/testing/renderInScreen'
import { setToastHost } from '@/services/toast'
import Tabs from './Tabs'
import { actionChangeTab, activedTabSelector } from './tabsSlice'
import type { TabHeaderProps } from './tabTypes'
import { withTabs } from './withTabs'

const tab = (name: string) => screen.getByRole('tab', { name })
jest.useFakeTimers()
const nextTick = () => act(() => jest.advanceTimersByTimeAsync(5))

/**
 * Reports its own mounting, so a test can tell which pages were ever mounted and not just which
 * one shows now.
 */
const Page = ({ name, onMount }: { name: string; onMount: (name: string) => void }) => {
  useEffect(() => onMount(name), [name, onMount])
  return <Text>{`page ${name}`}</Text>
}

test('starts on the default tab, whatever an earlier visit left, and runs a tab’s work after the change', async () => {
  const store = createKitStore()
  const activeTab = () => activedTabSelector(store.getState())('group')
  // Makes `c` active before the group appears; `defaultTabIndex` 1 must still win and start on
  // `b`.
  store.dispatch(actionChangeTab({ rootTabID: 'group', tabID: 'c' }))
  const mounted = jest.fn()
  const calls: string[] = []
  // Notes the active tab at the moment of the call, so the entry itself shows that the store had
  // changed by then.
  const work = (name: string) => () => calls.push(`${name}, active ${activeTab()}`)
  renderInScreen(
    <Tabs rootTabID="group" defaultTabIndex={1}>
      <View tabID="a" label="A" onChangeTab={work('a')}>
        <Page name="a" onMount={mounted} />
      </View>
      <View tabID="b" label="B" onChangeTab={work('b')}>
        <Page name="b" onMount={mounted} />
      </View>
      {false}
      <View tabID="c" label="C">
        <Page name="c" onMount={mounted} />
      </View>
    </Tabs>,
    { store },
  )
  // The work of the default tab runs when the group appears, without a press.
  expect(calls).toEqual(['b, active b'])
  // Neither `a` nor the leftover `c` was mounted, not even for one drawing before the default took
  // over.
  expect(mounted.mock.calls).toEqual([['b']])

  fireEvent.press(tab('B'))
  await nextTick()
  // A press on the tab that is already active doesn't run its work again.
  expect(calls).toHaveLength(1)
  fireEvent.press(tab('A'))
  expect(activeTab()).toBe('a')
  expect(calls).toHaveLength(1)
  await nextTick()
  expect(calls).toEqual(['b, active b', 'a, active a'])
  expect(screen.queryByText('page b')).toBeNull()

  // The group follows the store, so a change dispatched from elsewhere shows its page without a
  // press.
  act(() => void store.dispatch(actionChangeTab({ rootTabID: 'group', tabID: 'c' })))
  screen.getByText('page c')
  expect(calls).toHaveLength(2)
})

test('a tab whose work fails is shown all the same, with an error', async () => {
  const toast = jest.fn()
  const off = setToastHost(toast)
  // Throws at once instead of giving a rejected promise; the page must change all the same.
  const fail = () => {
    throw new Error('No pools')
  }
  renderInScreen(
    <Tabs rootTabID="group">
      <View tabID="a" label="A" />
      <View tabID="b" label="B" onChangeTab={fail}>
        <Text>page b</Text>
      </View>
    </Tabs>,
  )
  fireEvent.press(tab('B'))
  await nextTick()
  screen.getByText('page b')
  expect(toast).toHaveBeenCalledWith(expect.objectContaining({ kind: 'error' }))
  off()
})

test('two tabs of the same component don’t share what was typed', async () => {
  const Order = () => {
    const [amount, setAmount] = useState('')
    return <TextInput placeholder="Amount" value={amount} onChangeText={setAmount} />
  }
  renderInScreen(
    <Tabs rootTabID="group">
      <View tabID="buy" label="Buy">
        <Order />
      </View>
      <View tabID="sell" label="Sell">
        <Order />
      </View>
    </Tabs>,
  )
  fireEvent.changeText(screen.getByPlaceholderText('Amount'), '500')
  fireEvent.press(tab('Sell'))
  await nextTick()
  // Both pages hold the same component in the same place, so React would keep its state and show
  // 500 here if the two were not kept apart.
  expect(screen.getByPlaceholderText('Amount').props.value).toBe('')
})

test('a tap for a tab that the group doesn’t have is an error, and the page stays', async () => {
  const toast = jest.fn()
  const off = setToastHost(toast)
  // No tab of the group could ask for `z`, so this header calls `onClickTabItem` with it directly.
  const Group = withTabs(({ onClickTabItem }: TabHeaderProps) => <Text onPress={() => onClickTabItem('z')}>Z</Text>)
  renderInScreen(
    <Group rootTabID="group">
      <View tabID="a" label="A">
        <Text>page a</Text>
      </View>
    </Group>,
  )
  fireEvent.press(screen.getByText('Z'))
  await nextTick()
  screen.getByText('page a')
  expect(toast).toHaveBeenCalledWith(expect.objectContaining({ kind: 'error' }))
  off()
})
