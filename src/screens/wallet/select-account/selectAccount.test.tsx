/*
 * Runs the account screen against a real store with two master keys and follows three visits to
 * it. The first taps the account already in use, the second switches to the other, and the third
 * moves the rows under the finger and then folds a group. The visits build on each other: each
 * starts with the account that the one before left in use, and the toast and callback counts add
 * up.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { createAppStore } from '@/store/testing/createAppStore'
import { defaultAccountSelector } from '../state/account/accountSelectors'
import { importMasterKey } from '../state/master-key/importMasterKey'
import { initMasterKey } from '../state/master-key/initMasterKey'
import { loadAllMasterKeyAccounts } from '../state/master-key/loadAllMasterKeyAccounts'
import { setMasterKeyAccounts } from '../state/master-key/masterKeyActions'
import { currentMasterKeySelector, listAllMasterKeyAccounts } from '../state/master-key/masterKeySelectors'
import { newPhone, settled } from '../testing/app'
import { renderRoutes } from '../testing/renderRoutes'
import { watchToasts } from '../testing/watchToasts'
import SelectAccountScreen from './SelectAccountScreen'

// No node answers here, and the ticket load would say so in a toast.
jest.mock('../state/account/accessTickets', () => ({ actionSetNFTTokenData: () => async () => undefined }))

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'

jest.mock('@/utils/async/inBackground', () => require('../testing/app'))
// The clock still runs along with real time, so awaited timers fire, while a test can also skip
// ahead past the debounce.
jest.useFakeTimers({ advanceTimers: true })

const toast = watchToasts()

/** Alice and Bob each have an account "Anon"; Bob's is in use. */
test('switches to the account that was tapped, once, and tells accounts of one name apart', async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation() // a function among the parameters is on purpose
  newPhone()
  const app = createAppStore()
  await app.dispatch(initMasterKey('Alice', ALICE))
  await settled()
  await app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB }))
  await app.dispatch(loadAllMasterKeyAccounts())
  await settled()
  const current = () => currentMasterKeySelector(app.getState())!.name
  expect(current()).toBe('Bob')

  const handleSelectedAccount = jest.fn()
  const open = () =>
    renderRoutes(
      app,
      { Assets: null, Send: null, SelectAccount: SelectAccountScreen },
      { name: 'Assets' },
      { name: 'Send' },
      { name: 'SelectAccount', params: { handleSelectedAccount } },
    )
  // Presses three times within the 100 ms of the debounce. Waiting 150 ms and finding "Send" still
  // in front shows that the burst went back one step, not three: a second step would have
  // uncovered "Assets".
  const tap = async (place: number) => {
    for (let times = 0; times < 3; times++) fireEvent.press(screen.getAllByRole('radio')[place]!)
    await screen.findByText('Send')
    await act(() => jest.advanceTimersByTimeAsync(150))
    await act(settled)
    screen.getByText('Send')
  }
  // Takes the mark from whichever of the two props the rendered element carries.
  const marks = () =>
    screen.getAllByRole('radio').map(mark => mark.props['aria-checked'] ?? mark.props.accessibilityState.checked)

  open()
  expect(marks()).toEqual([false, true])
  // Bob's account is second and already in use, so only the toast appears; the opener is told all
  // the same.
  await tap(1)
  expect(toast.mock.calls).toEqual([['Your current account is "Anon"']])
  expect(handleSelectedAccount).toHaveBeenCalledTimes(1)
  screen.unmount()

  open()
  await tap(0)
  expect(current()).toBe('Alice')
  // Both accounts are named "Anon", so only the key proves that Alice's was taken.
  expect(defaultAccountSelector(app.getState()).PrivateKey).toBe(
    currentMasterKeySelector(app.getState())!.wallet!.MasterAccount.child[0]!.getPrivateKey(),
  )
  expect(handleSelectedAccount).toHaveBeenCalledTimes(2)
  // Still the one toast of the first visit: a real switch shows none.
  expect(toast).toHaveBeenCalledTimes(1)
  screen.unmount()

  open()
  expect(marks()).toEqual([true, false])
  globalThis.pressesAtOnce = false
  const accounts = listAllMasterKeyAccounts(app.getState())
  // Copied first, because reverse works in place and would change the array held by the store.
  act(() => void app.dispatch(setMasterKeyAccounts([...accounts].reverse())))
  fireEvent.press(screen.getAllByRole('radio')[0]!) // meant for the one that stood there
  await act(() => jest.advanceTimersByTimeAsync(150))
  globalThis.pressesAtOnce = true
  // Alice's account is still the one in use and now stands second, so the press on the first row
  // chose nothing.
  expect(marks()).toEqual([false, true])
  // Folding Alice takes away her checked row and leaves Bob's unchecked one.
  fireEvent.press(screen.getByText('Alice'))
  expect(marks()).toEqual([false])
})
