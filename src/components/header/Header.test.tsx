/*
 * Draws headers inside a test screen and checks their back handling, search toggle and account
 * button. Time is faked, because a back press takes effect only after a quiet 100 ms; `pass` moves
 * the clock on. The last test replaces the wallet's functions to see which account the button
 * switches to when it mounts.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { useEffect, useState } from 'react'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { pressBackKey } from '@/platform/testing/backKey'
import { defaultAccount } from '@/utils/store/defaultAccount'
import { walletAccess } from '@/utils/store/walletAccess'
import AccountSelectButton from './AccountSelectButton'
import Header from './Header'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/**
 * The async advance also lets promises settle between timers, and `act` applies the state updates
 * they cause.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))

test('a burst of back presses, on screen or by the key, goes back once, 100 ms after the last', async () => {
  const onGoBack = jest.fn()
  renderInScreen(<Header title="Send" onGoBack={onGoBack} />)
  fireEvent.press(screen.getByLabelText('Back'))
  await pass(50)
  expect(pressBackKey()).toBe(true)
  // The key came at 50 ms, so the wait now ends at 150. At 149 nothing may have happened, though
  // 100 ms have gone by since the first press.
  await pass(99)
  expect(onGoBack).not.toHaveBeenCalled()
  await pass(1)
  expect(onGoBack).toHaveBeenCalledTimes(1)
})

test('a back press on a loading view counts although the screen’s own view replaces it', async () => {
  const onGoBack = jest.fn()
  const Loading = () => {
    const [isLoaded, setLoaded] = useState(false)
    // `void` keeps the timer's id from being returned to React as the effect's cleanup.
    useEffect(() => void setTimeout(setLoaded, 50, true), [])
    return !isLoaded && <Header title="Loading" onGoBack={onGoBack} />
  }
  renderInScreen(<Loading />)
  fireEvent.press(screen.getByLabelText('Back'))
  // The header unmounts here, halfway through the wait; the pending step back must outlive it.
  await pass(50)
  await pass(200)
  expect(onGoBack).toHaveBeenCalledTimes(1)
})

test('the key belongs to the screen in front, and the button opens the list of accounts', async () => {
  const onGoBack = jest.fn()
  // Hiding the button doesn't end the listening for the key, which starts with the screen's focus.
  renderInScreen(<Header title="Pools" hideBackButton onGoBack={onGoBack} accountSelectable />, {
    otherScreens: ['SelectAccount'],
  })
  expect(screen.queryByLabelText('Back')).toBeNull()
  expect(pressBackKey()).toBe(true)
  await pass(100)
  expect(onGoBack).toHaveBeenCalledTimes(1)

  fireEvent.press(screen.getByLabelText('Select account'))
  await pass(100)
  screen.getByText('screen SelectAccount')
  // The header is still mounted under the list, but its listener ended with the focus, so the
  // count stays at 1.
  pressBackKey()
  await pass(200)
  expect(onGoBack).toHaveBeenCalledTimes(1)
})

test('a title that can be searched gives way to the search box for good; others stay', () => {
  renderInScreen(
    <>
      <Header title="Coins" canSearch />
      <Header title="Pools" />
    </>,
  )
  fireEvent.press(screen.getByText('Pools'))
  fireEvent.press(screen.getByText('Coins'))
  screen.getByPlaceholderText('Coins')
  screen.getByText('Pools')
})

// The current account is 'Anon', compared as 'anon'. Ignoring it moves on to Bob, under the master
// key 'Second'; with 'bob' ignored too, no account is left and nothing is switched.
test.each([
  { ignored: [], switched: [] },
  { ignored: ['anon'], switched: [['Second', 'Bob']] },
  { ignored: ['anon', 'bob'], switched: [] },
])('leaves an account that the screen ignores: $ignored', async ({ ignored, switched }) => {
  // Gives back a thunk, since the result is dispatched and awaited.
  const switchMasterKey = jest.fn(() => async () => undefined)
  jest.spyOn(defaultAccount, 'of').mockImplementation(() => ({ name: 'Anon' }))
  jest.spyOn(walletAccess, 'switchMasterKey').mockImplementation(switchMasterKey)
  jest.spyOn(walletAccess, 'listAllMasterKeyAccounts').mockImplementation(() => [
    { AccountName: 'Anon', MasterKeyName: 'First' },
    { AccountName: 'Bob', MasterKeyName: 'Second' },
  ])
  renderInScreen(<AccountSelectButton ignoredAccounts={ignored} />)
  await pass(0)
  expect(switchMasterKey.mock.calls).toEqual(switched)
  jest.restoreAllMocks()
})
