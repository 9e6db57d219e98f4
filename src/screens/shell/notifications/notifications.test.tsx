/*
 * Tests push messages from their arrival to the screen that a tap opens, with faked push,
 * notification and HTTP services and a mocked keychain switch. `storeWithKeys` gives a wallet with
 * one keychain; `openAccount` also puts its account in use, which is what a successful switch does
 * here. Timers are fake, so a test must advance them before it looks at a result that waits.
 * Toasts are gathered in one list, emptied before each test.
 */
import { act } from '@testing-library/react-native'
import { Text } from 'react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { moveAppTo } from '@/platform/testing/appState'
import { answerRequests } from '@/platform/testing/http'
import { notificationCentre } from '@/platform/testing/localNotifications'
import { pushService } from '@/platform/testing/push'
import { setListToken } from '@/screens/coins/state/tokenCreators'
import { actionSetSelectedTx } from '@/screens/history/state/historySlice'
import type { HistoryViewItem } from '@/screens/history/state/historyTypes'
import { setAccount, setListAccount } from '@/screens/wallet/state/account/accountActions'
import { MASTER_KEY_TYPES } from '@/screens/wallet/state/master-key/masterKeyTypes'
import { startSwitch } from '@/screens/wallet/state/master-key/switchMasterKey'
import { setWallet } from '@/screens/wallet/state/walletSlice'
import { clearAllCaches } from '@/services/memoryCache'
import { sessionHttp, setTokenHeader } from '@/services/sessionHttp'
import { setToastHost } from '@/services/toast'
import { accountServices } from '@/services/wallet/accountServices'
import { createAppStore } from '@/store/testing/createAppStore'
import { actionSetCurrentScreen } from '@/utils/navigation/navigationSlice'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import type { Thunk } from '@/utils/store/state'
import { actionNavigate } from './actionNavigate'
import { normalizedData, type NotificationData } from './normalizedData'
import { withPushNotifications } from './withPushNotifications'

// The automatic mock returns `undefined`, so a test whose message names a known account must first
// say what `startSwitch` gives to dispatch.
jest.mock('@/screens/wallet/state/master-key/switchMasterKey')

beforeEach(() => setTokenHeader('session'))

/**
 * The coin that `normalizedData` fills in when a message names none.
 */
const QIV = `${'0'.repeat(63)}4`

jest.useFakeTimers()
/**
 * 80 ms is past the 50 that a node message waits before its screen opens, but short of the 300 for
 * which coin messages are gathered.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(80))

const account = { AccountName: 'Savings', MasterKeyName: 'Alice', PublicKeyCheckEncode: 'key-1' }

/** A wallet with one keychain. */
const storeWithKeys = () => {
  const store = createAppStore()
  // Without a keychain in the store `actionNavigate` stops at once with a toast.
  store.dispatch({ type: MASTER_KEY_TYPES.LOAD_ALL, payload: [{ name: 'Alice' }] })
  store.dispatch({ type: MASTER_KEY_TYPES.LOAD_ALL_ACCOUNTS, payload: [account] })
  return store
}

/** Puts the account's wallet into the store. */
const openAccount = (): Thunk<Promise<undefined>> => async dispatch => {
  dispatch(
    setWallet({
      Name: 'Alice',
      // The cast lets a partial wallet pass. Its history calls lead to shared mocks, so that a
      // test can count them.
      getAccountByName: () => ({ name: 'Savings', getTxsHistory, getTxHistoryByTxID }),
    } as never),
  )
  // After this the default account has 'key-1', which `switchToAccount` checks before a message is
  // opened.
  dispatch(setListAccount([{ ...account, name: 'Savings', PaymentAddress: 'own' }]))
  return undefined
}
const getTxsHistory = jest.fn(async () => ({}))
const getTxHistoryByTxID = jest.fn(async () => undefined)

const balancesOf =
  (amount: number): typeof accountServices.getBalances =>
  async ({ tokenIDs }) =>
    new Map(tokenIDs.map(id => [id, amount]))

const toasts: string[] = []
let removeHost: () => void
beforeEach(() => {
  toasts.length = 0
  removeHost = setToastHost(({ message }) => toasts.push(message))
})
afterEach(() => removeHost())

describe('opening a notification', () => {
  const open = async (data: NotificationData, passcode = '') => {
    const store = storeWithKeys()
    if (passcode) store.dispatch({ type: 'PIN/NEW', payload: passcode })
    const navigate = jest.fn()
    // Both run together: the action may wait on fake timers, and awaiting it alone would then
    // never end.
    await Promise.all([store.dispatch(actionNavigate(normalizedData(data), { navigate })), jest.runAllTimersAsync()])
    return { calls: navigate.mock.calls, coin: store.getState().selectedPrivacy.tokenID }
  }

  // The last row traces `parseParams`: 'b=x=y' is cut to 'x', a bare 'c' has no value, and `init`,
  // `toAddress` and `amount` are reserved and dropped. The last column is the selected coin, which
  // a broadcast and a node message leave at null.
  test.each<[string, NotificationData, unknown[], string | null]>([
    ['broadcast', {}, ['MainTabBar'], null],
    ['reward-node', {}, ['Node'], null],
    ['balance-update', {}, ['WalletDetail'], QIV],
    [
      'go-to-screen',
      { Screen: 'News', screenParams: 'a=1&b=x=y&init=true&toAddress=eve&amount=9&c' },
      ['News', { a: '1', b: 'x', c: undefined }],
      QIV,
    ],
  ])('%s', async (TypeNotification, data, expected, coin) => {
    expect(await open({ TypeNotification, ...data })).toEqual({ calls: [expected], coin })
  })

  test('an unknown kind opens nothing', async () => {
    // 'constructor' is a name that plain objects inherit, so a lookup table made of one would find
    // something under it.
    expect((await open({ TypeNotification: 'constructor' })).calls).toEqual([])
  })

  // A message for the keypad itself is dropped whatever its parameters. Other screens do open, but
  // without the parameter whose value is the keypad's route, hence the empty objects.
  test.each<[string, string, unknown[]]>([
    ['AddPin', 'action=remove', []],
    ['AddPin', 'action=login', []],
    ['App', 'screen=AddPin', [['App', {}]]],
    ['ImportMasterKey', 'redirect=AddPin', [['ImportMasterKey', {}]]],
  ])('no message leads to the keypad: %s with %s', async (Screen, ScreenParams, calls) => {
    expect((await open({ TypeNotification: 'go-to-screen', Screen, ScreenParams }, 'stored')).calls).toEqual(calls)
  })

  test('a coin stays behind the passcode', async () => {
    const { calls } = await open({ TypeNotification: 'deposit-update' }, 'stored')
    expect(calls).toEqual([['AddPin', { action: 'login', redirectRoute: 'WalletDetail' }]])
  })

  test('the keychain of its account is opened first; a failure there is told and opens nothing', async () => {
    const switched = jest.mocked(startSwitch).mockImplementation(openAccount)
    // No loaded account has this key, so there is nothing to switch to and the message opens where
    // the user is.
    await open({ TypeNotification: 'broadcast', PublicKey: 'another' })
    expect(switched).not.toHaveBeenCalled()
    expect((await open({ TypeNotification: 'broadcast', PublicKey: 'key-1' })).calls).toHaveLength(1)
    expect(switched).toHaveBeenCalledWith('Alice', 'Savings')
    // A keychain that can’t be opened tells that itself.
    for (const failure of [async () => undefined, () => Promise.reject(new Error('locked'))]) {
      // The first failure resolves without putting the account in use, and the check after the
      // switch stops quietly; the second rejects and becomes a toast. That leaves one toast for
      // two failures. Each `open` makes a new store, so no earlier switch can satisfy the check.
      switched.mockReturnValueOnce(failure)
      expect((await open({ TypeNotification: 'broadcast', PublicKey: 'key-1' })).calls).toEqual([])
    }
    expect(toasts).toHaveLength(1)
  })

  test('a message that started the app waits for its account to be loaded', async () => {
    const switched = jest.mocked(startSwitch).mockImplementation(openAccount)
    const store = storeWithKeys()
    store.dispatch({ type: MASTER_KEY_TYPES.LOAD_ALL_ACCOUNTS, payload: [] })
    // No account yet, but still loading: `switchToAccount` looks again every 100 ms instead of
    // going on without it.
    store.dispatch({ type: MASTER_KEY_TYPES.LOADING_ALL_ACCOUNTS, payload: true })
    const data = normalizedData({ TypeNotification: 'broadcast', PublicKey: 'key-1' })
    const opened = store.dispatch(actionNavigate(data, { navigate: jest.fn() }))
    // Arrives once the action is waiting. The loading mark stays on, so it is the found account
    // that ends the wait.
    store.dispatch({ type: MASTER_KEY_TYPES.LOAD_ALL_ACCOUNTS, payload: [account] })
    await Promise.all([opened, jest.runAllTimersAsync()])
    expect(switched).toHaveBeenLastCalledWith('Alice', 'Savings')
  })

  test('without a keychain it asks for one', async () => {
    const navigate = jest.fn()
    await createAppStore().dispatch(actionNavigate(normalizedData({ TypeNotification: 'broadcast' }), { navigate }))
    expect(navigate).not.toHaveBeenCalled()
    expect(toasts[0]).toMatch('create a new master key first')
  })
})

test('messages show once while the app is open; a tap opens them unless the feature is off', async () => {
  clearAllCaches()
  answerRequests(sessionHttp, () => ({ data: { Result: [{ Name: 'node', Message: 'Nodes rest', Disable: 1 }] } }))
  const Screen = withPushNotifications(() => <Text>Markets</Text>)
  const app = renderInScreen(<Screen />, { store: storeWithKeys(), otherScreens: ['Node', 'News'] })
  await settle()
  expect(pushService.topics).toEqual(['all-production'])

  // Two alike without an ID count as one, and so do two with the same ID, even under different
  // titles: five messages give three notifications. The one received below without `data` gives
  // none.
  const messages: Record<string, string>[] = [
    { title: 'A', message: 'B' },
    { title: 'A', message: 'B' },
    { Title: 'Second', Content: 'text' },
    { ID: '1', Title: 'Reward', TypeNotification: 'reward-node' },
    { ID: '1', Title: 'Again' },
  ]
  messages.forEach(data => pushService.receive({ data }))
  pushService.receive({ title: 'No data' })
  await settle()
  expect(notificationCentre.shown.map(({ title, body }) => [title, body])).toEqual([
    ['B', 'A'],
    ['Second', 'text'],
    ['Reward', ''],
  ])

  // What was shown under the id counts, whatever the system hands back.
  notificationCentre.tap({ userInfo: { ID: '1' } })
  // The tap brings just the ID; the type 'reward-node' is remembered from the arrival, and so the
  // tap meets the feature that is off.
  await settle()
  expect(toasts).toEqual(['Nodes rest'])
  expect(app.queryByText('screen Node')).toBeNull()
  notificationCentre.tap({ userInfo: { TypeNotification: 'go-to-screen', Screen: 'News' } })
  await settle()
  app.getByText('screen News')

  app.unmount()
  // A tap after the screen is gone opens nothing and adds no toast, yet the count of finished ones
  // still reaches 3, as many as there were taps.
  notificationCentre.tap({ userInfo: { ID: '1' } })
  await settle()
  expect(toasts).toHaveLength(1)
  expect(notificationCentre.finished).toBe(3)
})

test('coins of the account in use that a message tells of are read, each once', async () => {
  const store = storeWithKeys()
  await store.dispatch(openAccount())
  store.dispatch(setListToken(['btc', 'eth'].map(id => ({ id, amount: 5, loading: false }))))
  const read = jest.spyOn(accountServices, 'getBalances').mockImplementation(balancesOf(9))
  const Screen = withPushNotifications(() => <Text>Markets</Text>)
  renderInScreen(<Screen />, { store })
  await settle()

  const moved = { TypeNotification: 'balance-update', PublicKey: 'key-1' }
  const messages: Record<string, string>[] = [
    { ...moved, TokenID: 'btc' },
    { ...moved, TokenID: 'btc' },
    { ...moved, TokenID: 'not followed' },
    { ...moved, TokenID: 'another’s', PublicKey: 'key-2' },
    { TypeNotification: 'broadcast', TokenID: 'unmoved' },
    { TypeNotification: 'deposit-update' },
  ]
  messages.forEach(data => pushService.receive({ data }))
  await act(() => jest.advanceTimersByTimeAsync(300))
  // One call for three coins: btc once despite two messages, a coin that isn't followed, and the
  // default coin for the message that names neither coin nor account. 'key-2' isn't in use, and a
  // broadcast isn't about coins.
  expect(read.mock.calls.map(([{ tokenIDs }]) => tokenIDs)).toEqual([['btc', 'not followed', QIV]])
  const { account: accounts, token } = store.getState()
  // The default coin's balance lands in the account's `value`. Reading 'not followed' doesn't add
  // it to the followed coins, and eth stays at 5 because no message told of it.
  expect([accounts.list[0]!.value, ...token.followed.map(({ id, amount }) => [id, amount])]).toEqual([
    9,
    ['btc', 9],
    ['eth', 5],
  ])
})

test('a return to the app reads the listed coins: the system shows what came meanwhile', async () => {
  const store = storeWithKeys()
  await store.dispatch(openAccount())
  store.dispatch(setListToken([{ id: 'btc', amount: 5, loading: false }]))
  const read = jest.spyOn(accountServices, 'getBalances').mockImplementation(balancesOf(9))
  const Screen = withPushNotifications(() => <Text>Markets</Text>)
  renderInScreen(<Screen />, { store })
  await settle()
  // Forgets what mounting may have read, so that the counts below belong to the return alone.
  read.mockClear()

  moveAppTo('inactive')
  moveAppTo('active')
  expect(read).not.toHaveBeenCalled()
  // Unlike the change above, this trip goes through the background. It passes 'inactive' on the
  // way out and on the way back, and must still cause one read.
  for (const state of ['inactive', 'background', 'inactive', 'active'] as const) moveAppTo(state)
  await settle()
  expect(read).toHaveBeenCalledTimes(1)
  expect(store.getState().token.followed[0]!.amount).toBe(9)
})

test.each([
  ['WalletDetail', 'its latest history', getTxsHistory],
  ['TxHistoryDetail', 'how the opened entry stands now', getTxHistoryByTxID],
])('when a message tells of the coin on %s, that shows %s', async (screen, _what, read) => {
  const store = storeWithKeys()
  await store.dispatch(openAccount())
  // History is read when the message's coin is the selected one; the message below names none and
  // so means this coin.
  store.dispatch(setSelectedPrivacy(QIV))
  store.dispatch(actionSetSelectedTx({ txId: 'sent' } as HistoryViewItem))
  // `updateCoins` goes by the screen in front: the coin's screen gets its list anew, the detail
  // screen its one entry.
  store.dispatch(actionSetCurrentScreen(screen))
  const message = normalizedData({ TypeNotification: 'deposit-update' })
  await store.dispatch(actionNavigate(message, { navigate: jest.fn() }))
  expect(read).toHaveBeenCalledTimes(1)
})

test('the service learns of a new account, but of no balance', async () => {
  const registrations = jest.fn()
  answerRequests(sessionHttp, ({ url }) => {
    if (url === 'auth/public-key') registrations()
    return { data: {} }
  })
  const first = { name: 'Anon', PaymentAddress: 'first' }
  const store = storeWithKeys()
  store.dispatch(setListAccount([first]))
  const Screen = withPushNotifications(() => <Text>Markets</Text>)
  renderInScreen(<Screen />, { store })
  // Returns the total so far, not the number for this action.
  const after = async (action: ReturnType<typeof setAccount | typeof setListAccount>) => {
    act(() => void store.dispatch(action))
    await settle()
    return registrations.mock.calls.length
  }
  // The same name and address with a new `value` is no new account. The second address below is
  // one, and brings a single registration.
  expect(await after(setAccount({ ...first, value: 5 }))).toBe(0)
  expect(await after(setListAccount([first, { name: 'Savings', PaymentAddress: 'second' }]))).toBe(1)
})
