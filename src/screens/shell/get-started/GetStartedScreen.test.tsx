/*
 * Starts the app again and again on a simulated phone and checks when the wallet may open:
 * network, stored keychains, services and passcode each get their turn at failing. A test first
 * prepares the phone's stores, then calls `start`, which draws the real screens on a new store.
 * `entered` tells whether the wallet was reached. Work goes on in the background after a screen is
 * drawn, so tests wait for a text or for `settled`, and use `pause` to show that something does
 * not happen.
 */
import { act, cleanup, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'
import { CONSTANT_KEYS } from '@/constants/keys'
import { pressAlertButton } from '@/platform/testing/alert'
import { moveAppTo } from '@/platform/testing/appState'
import { fakeNetwork } from '@/platform/testing/connectivity'
import { keyValueStore, memoryStore } from '@/platform/testing/keyValueStore'
import { memorySecrets } from '@/platform/testing/secureStore'
import { initMasterKey } from '@/screens/wallet/state/master-key/initMasterKey'
import {
  isLoadingAllMasterKeyAccountSelector,
  listAllMasterKeyAccounts,
} from '@/screens/wallet/state/master-key/masterKeySelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { apiService, newPhone, settled, startApp } from '@/screens/wallet/testing/app'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { clearAllCaches } from '@/services/memoryCache'
import { Server } from '@/services/wallet/Server'
import { createAppStore } from '@/store/testing/createAppStore'
import type { OpenRoute } from '@/utils/navigation/routeParams'
import { onEnterWallet, useNavigation } from '@/utils/navigation/useNavigation'
import AddPinScreen from '../pin/AddPinScreen'
import { actionShowWizardFetched } from '../state/get-started/getStartedSlice'
import { hashPasscode } from '../state/pin/passcodeHash'
import GetStartedScreen from './GetStartedScreen'

// Jest lifts these mocks above the imports, so the replacements are in place before the screens
// load. That is also why the module is required inside the function.
jest.mock('@/utils/async/inBackground', () => require('@/screens/wallet/testing/app'))
jest.mock('@/navigation/MainTabBar', () => ({}))
// The clock also runs by itself: keys are derived in slices.
jest.useFakeTimers({ advanceTimers: true })

/**
 * A public test phrase from the BIP 39 vectors, with a valid checksum.
 */
const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const WELCOME = 'Privacy is freedom.'
const entered = jest.fn()

let stopListening: () => void
beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
  fakeNetwork.connected = true
  entered.mockClear()
  stopListening = onEnterWallet(entered)
})
// The order counts: the screens go first, then the work they left behind runs out, and the spies
// are restored last, so that this work still meets the test's mocks.
afterEach(async () => {
  stopListening()
  cleanup()
  await pause() // what waited for the start begins
  await settled()
  jest.restoreAllMocks()
})

const makeKeychain = async () => {
  await startApp().dispatch(initMasterKey('Alice', PHRASE))
  await settled()
}
/**
 * Overwrites what is stored for Alice's keychain but leaves the list that names it, so the app
 * finds a keychain it can't open.
 */
const damageKeychain = () => {
  for (const key of memoryStore.entries.keys()) if (key.includes('-master-alice')) memoryStore.entries.set(key, '')
}
/**
 * The store holds the hash, never the code itself, so a code written here directly would not
 * match.
 */
const setPasscode = async (code: string) => memoryStore.entries.set(CONSTANT_KEYS.PIN, await hashPasscode(code))

/**
 * Set when the import screen is drawn. Through it a test can navigate from outside the components,
 * but only after that screen has appeared.
 */
let navigate: OpenRoute
const Import = () => {
  navigate = useNavigation().navigate
  return <Text>Import</Text>
}

/** Starts the app on what the phone holds. */
const start = () => {
  startApp() // empties the caches of the last run
  // A new store forgets all state, so whatever the app knows after this comes from the phone's
  // stores.
  const store = createAppStore()
  store.dispatch(actionShowWizardFetched())
  renderRoutes(
    store,
    { GetStarted: GetStartedScreen, AddPin: AddPinScreen, InitImportMasterKey: Import },
    { name: 'GetStarted' },
  )
  return store
}

const press = async (text: string) => {
  const found = await screen.findByText(text)
  await act(async () => void fireEvent.press(found))
}
/**
 * Takes the last match for each digit, since the same text may be on the screen more than once.
 */
const enter = (code: string) => {
  for (const digit of code) fireEvent.press(screen.getAllByText(digit).at(-1)!)
}
/**
 * Moves the fake clock inside `act`, so that timers fire and the renders they cause are done when
 * it returns.
 */
const pause = (milliseconds = 60) => act(() => jest.advanceTimersByTimeAsync(milliseconds))

test('a new user is greeted, but not before there is a network', async () => {
  fakeNetwork.connected = false
  const read = jest.spyOn(keyValueStore, 'getItem')
  start()
  await screen.findByText(/connection is currently unstable/)
  // The check for a network comes before the first look into the store.
  expect(read).not.toHaveBeenCalled()
  fakeNetwork.connected = true
  await press('Try again')
  await screen.findByText(WELCOME)
  expect(entered).not.toHaveBeenCalled()
})

test('a keychain list that can’t be read is never "no keychain"', async () => {
  await makeKeychain()
  // Taken before the spy replaces it, so the mock can pass on the reads of other keys.
  const { getItem } = keyValueStore
  const read = jest.spyOn(keyValueStore, 'getItem').mockImplementation(key => {
    return key === CONSTANT_KEYS.MASTER_KEY_LIST ? Promise.reject(new Error('The store is busy')) : getItem(key)
  })
  start()
  await screen.findByText(/could not be read/)
  read.mockRestore()
  await press('Try again')
  await waitFor(() => expect(entered).toHaveBeenCalled())
})

test('a damaged list is kept when the user goes on without it', async () => {
  memoryStore.entries.set(CONSTANT_KEYS.MASTER_KEY_LIST, '{broken')
  start()
  await press('Go on without the list')
  await screen.findByText(WELCOME)
  // Searches all values rather than one key: the broken text has to survive, wherever it was put.
  expect([...memoryStore.entries.values()]).toContain('{broken')
})

test('without the services the wallet stays closed, and opens once they are back', async () => {
  await makeKeychain()
  apiService.isDown = true
  const store = start()
  await screen.findByText('Retry')
  // Importing the phrase would not help against a service that is down, so it isn't offered.
  expect(screen.queryByText('Restore from phrase')).toBeNull()
  expect(entered).not.toHaveBeenCalled()
  apiService.isDown = false
  await press('Retry')
  await waitFor(() => expect(entered).toHaveBeenCalledTimes(1))
  expect(walletSelector(store.getState())?.RootName).toBe('Alice')
})

test('the list of all accounts comes after the tab bar, and counts as loading until then', async () => {
  await makeKeychain()
  const store = start()
  await waitFor(() => expect(entered).toHaveBeenCalled())
  await act(settled)
  expect(listAllMasterKeyAccounts(store.getState())).toEqual([])
  expect(isLoadingAllMasterKeyAccountSelector(store.getState())).toBe(true)
  // Taking the screens down lets the waiting load begin; before that the list is still empty.
  screen.unmount()
  await waitFor(() => expect(listAllMasterKeyAccounts(store.getState())).not.toEqual([]))
})

test('the phrase is offered for a damaged keychain, but not while the services are the cause', async () => {
  await makeKeychain()
  damageKeychain()
  start()
  await screen.findByText('Restore from phrase')
  // Without this the retry could be served from the answers of the first try and never notice that
  // the services are down.
  clearAllCaches()
  apiService.isDown = true
  await press('Retry')
  await screen.findByText(/connected to the internet, then try again/)
  expect(screen.queryByText('Restore from phrase')).toBeNull()
})

test('a phone that lost its key asks before it makes a new one, and then imports', async () => {
  await makeKeychain()
  // Empties the secure store only. The keychains remain in the ordinary store, but the key to them
  // is gone.
  memorySecrets.entries.clear()
  start()
  // The alert comes some time after the start, so the press is repeated until there is one to take
  // it.
  await waitFor(() => pressAlertButton('Not now'))
  await press('Restore from phrase')
  await waitFor(() => pressAlertButton('Go on'))
  await screen.findByText('Import')
  expect(JSON.parse(memoryStore.entries.get(CONSTANT_KEYS.MASTER_KEY_LIST)!)).toHaveLength(2)
})

describe('with a passcode', () => {
  beforeEach(async () => {
    await makeKeychain()
    await setPasscode('123456')
  })

  test('nothing is loaded before the right code', async () => {
    const store = start()
    await screen.findByText('Enter your passcode')
    // Wrong in the last digit only. The entry is then emptied, and the store must still have no
    // wallet.
    enter('123455')
    await screen.findByLabelText('0 of 6 digits')
    expect(walletSelector(store.getState())).toBeNull()
    enter('123456')
    await waitFor(() => expect(entered).toHaveBeenCalled())
  })

  test('the wallet that opens while the user is away comes up after the lock only', async () => {
    let goOn = () => {}
    // Fetched before the mock is set, so the held request can later be answered with real servers.
    const servers = await Server.get()
    const store = start()
    await screen.findByText('Enter your passcode')
    // Holds up just the next request. `goOn` does nothing until that request is made, hence the
    // wait for the caption below.
    jest.spyOn(Server, 'get').mockImplementationOnce(() => new Promise(resolve => (goOn = () => resolve(servers))))
    enter('123456')
    await screen.findByText(/Entering/)
    act(() => moveAppTo('background'))
    act(() => moveAppTo('active'))
    goOn()
    await waitFor(() => expect(walletSelector(store.getState())).not.toBeNull())
    // The wallet is in the store by now; the pause gives a wrong entry time to happen before it is
    // ruled out.
    await pause(300)
    expect(entered).not.toHaveBeenCalled()
    enter('123456')
    await waitFor(() => expect(entered).toHaveBeenCalledTimes(1))
  })

  test('a screen that returns to the start doesn’t take the lock away', async () => {
    // A copy, as the damage changes the entries in place. With it the keychain is whole again
    // before the return to the start, so that only the lock can keep the wallet closed.
    const intact = new Map(memoryStore.entries)
    damageKeychain()
    start()
    await screen.findByText('Enter your passcode')
    enter('123456')
    await press('Restore from phrase')
    await screen.findByText('Import')
    act(() => moveAppTo('background'))
    await screen.findByText('Enter your passcode')
    for (const [key, value] of intact) memoryStore.entries.set(key, value)
    act(() => navigate('GetStarted'))
    await pause(300)
    screen.getByText('Enter your passcode')
    expect(entered).not.toHaveBeenCalled()
  })

  test('an unreadable passcode keeps the wallet closed', async () => {
    const { getItem } = keyValueStore
    // Only the read of the passcode fails. The app must not take that for a phone without one.
    jest.spyOn(keyValueStore, 'getItem').mockImplementation(key => {
      return key === CONSTANT_KEYS.PIN ? Promise.reject(new Error('The store is busy')) : getItem(key)
    })
    start()
    await screen.findByText(/whether it is locked/)
    await pause()
    expect(entered).not.toHaveBeenCalled()
  })
})
