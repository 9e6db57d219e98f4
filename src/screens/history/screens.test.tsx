/*
 * Renders the history screens against stores with stubbed wallet calls and checks what the user
 * sees while those calls are pending, when they fail and when they succeed. Most tests put a route
 * on screen, settle a promise by hand or through a mock, then look for text that must or must not
 * be there. Where a test counts calls, it guards against asking the wallet twice for the same
 * thing.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { noteCoinsMoved } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { finishLists, openAccount } from '@/screens/coins/testing/coinStore'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { chainRpcService } from '@/services/chainRpcService'
import accountServices from '@/services/wallet/accountServices'
import { createAppStore } from '@/store/testing/createAppStore'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import TokenHistory from './components/TokenHistory'
import ReceiveCryptoScreen from './receive/ReceiveCryptoScreen'
import { TxHistoryDetailScreen, TxHistoryReceiveScreen } from './screens'
import { mappingTxShadeTokenSelector } from './state/historySelectors'
import { actionSetSelectedTx } from './state/historySlice'
import { createHistoryStore, sent, shield } from './testing/historyStore'
import WalletDetailBalance from './wallet-detail/WalletDetailBalance'

const toast = watchToasts()

test('a resume is asked for once, and closes the screen even when it fails', async () => {
  // Takes the reject function of the pending resume, so the test decides when it fails.
  let fail = (_error: Error) => {}
  const handleRetryExpiredShield = jest.fn(() => new Promise((_resolve, reject) => (fail = reject)))
  const store = createHistoryStore({ handleRetryExpiredShield })
  // The raw shield goes through the real selector, so the screen gets an entry of the same form as
  // one picked from the list.
  const expired = mappingTxShadeTokenSelector(store.getState())(shield({ canResumeExpiredShield: true }))
  store.dispatch(actionSetSelectedTx(expired))
  const routes = { WalletDetail: null, TxHistoryDetail: TxHistoryDetailScreen }
  await renderRoutes(store, routes, { name: 'WalletDetail' }, { name: 'TxHistoryDetail' })

  // While the resume is pending the label reads "Resume...", and the second press lands on that;
  // it must not start another call.
  await fireEvent.press(screen.getByText('Resume'))
  await fireEvent.press(screen.getByText('Resume...'))
  expect(handleRetryExpiredShield).toHaveBeenCalledTimes(1)
  await act(async () => fail(new Error('The bridge is closed.')))
  expect(toast).toHaveBeenCalledWith(expect.stringContaining('The bridge is closed.'))
  expect(screen.queryByText('Transaction detail')).toBeNull()
})

// The last column tells whether the failure message is expected. A partial answer counts as a
// failure, because its missing rows could be taken for an empty history.
test.each([
  ['fails', () => Promise.reject(new Error('offline')), true],
  ['lacks what the bridge knows', async () => ({ isPartial: true }), true],
  ['finds nothing', async () => ({}), false],
])('a load that %s: only a history known to be empty looks empty', async (_what, load, hasFailed) => {
  jest.spyOn(console, 'debug').mockImplementation()
  // The load is held open until the list is on screen. `answer` then receives the promise from
  // `load()`, so a rejection there rejects the history request too.
  let answer = (_lists: Promise<object>) => {}
  const store = createHistoryStore({ getTxsHistory: () => new Promise(resolve => (answer = resolve)) })
  await renderRoutes(store, { Shown: TokenHistory }, { name: 'Shown' })
  await act(async () => answer(load()))
  // The two messages exclude each other: the one expected is awaited, then the other must be
  // absent.
  const [failure, empty] = [/could not be brought up to date/, /^Trade some/]
  await screen.findByText(hasFailed ? failure : empty)
  expect(screen.queryByText(hasFailed ? empty : failure)).toBeNull()
})

// The detail screen is opened over the list and left again, so the list is returned to rather than
// mounted anew by the test.
test('a history is asked for once when it opens, and again at each return, which shows what was paid', async () => {
  const balance = jest.spyOn(accountServices, 'getBalance').mockResolvedValue(3e9)
  const getTxsHistory = jest.fn(async () => ({ txsTransactor: [sent({ txId: 'old' })] }))
  const store = createHistoryStore({ getTxsHistory, getTxHistoryByTxID: async () => undefined })
  const routes = { WalletDetail: TokenHistory, TxHistoryDetail: TxHistoryDetailScreen }
  await renderRoutes(store, routes, { name: 'WalletDetail' })
  await fireEvent.press(await screen.findByText('Send'))
  await screen.findByText('Transaction detail')
  // Opening the entry must not have caused a second load of either the list or the balance.
  expect([getTxsHistory.mock.calls.length, balance.mock.calls.length]).toEqual([1, 1])

  // Tells the wallet library that coins moved, so the history loaded before no longer passes for
  // current.
  noteCoinsMoved()
  getTxsHistory.mockResolvedValue({ txsTransactor: [sent({ txId: 'new' }), sent({ txId: 'old' })] })
  await fireEvent.press(screen.getByLabelText('Back'))
  // The reload is asynchronous; two "Send" rows prove that the new payment joined the old one.
  await waitFor(() => expect(screen.getAllByText('Send')).toHaveLength(2))
  expect([getTxsHistory.mock.calls.length, balance.mock.calls.length]).toEqual([2, 2])
})

test('a balance that could not be read shows as none, and is read again', async () => {
  const store = createAppStore()
  store.dispatch(setSelectedPrivacy(QIV_ID))
  openAccount(store, null)
  await renderRoutes(store, { Shown: WalletDetailBalance }, { name: 'Shown' })
  // Both the balance and its price must show a dash. With a single dash on screen the second name
  // would be undefined, and the next check would fail.
  const [balance, price] = screen.getAllByText('—')
  expect([balance, price]).not.toContain(undefined)
  // The mock is set only after the first render, so the figure that appears must come from the
  // retry.
  jest.spyOn(accountServices, 'getBalance').mockResolvedValue(5e9)
  await act(async () => void (await fireEvent.press(screen.getByText('Try again'))))
  await screen.findByText(/^5/)
  expect(screen.queryByText('Your balance could not be loaded.')).toBeNull()
})

// Both coins start with the lists unread, when the link is shown whatever the coin; finishing the
// lists makes their records count.
test.each([QIV_ID, 'coin'])('"Receive" leads to deposits unless %s is known to have none', async tokenId => {
  const store = createAppStore()
  openAccount(store)
  store.dispatch(setSelectedPrivacy(tokenId))
  await renderRoutes(store, { Shown: ReceiveCryptoScreen }, { name: 'Shown' })
  // `getByText` throws when nothing matches, so this line is itself a check.
  screen.getByText('Deposit.')
  await act(async () => finishLists(store))
  expect(screen.queryByText('Deposit.')).toBeNull()
})

describe('a received transaction', () => {
  // With 9 decimals, 2e9 is shown as "2 ETH".
  const history = { id: 'a1', amount: 2e9, shadeDecimals: 9, symbol: 'ETH', isHistoryReceived: true }
  const open = (params?: object) =>
    renderRoutes(createHistoryStore(), { Shown: TxHistoryReceiveScreen }, { name: 'Shown', params })

  test('takes its time, which is UTC, and its memo from the node', async () => {
    // The time carries no "Z", which is how the test catches a reading in the device's own zone.
    const tx = { LockTime: '2024-03-01T10:00:00', Info: 'Rent' }
    jest.spyOn(chainRpcService, 'getTxTransactionByHash').mockResolvedValue(tx)
    await open({ data: { history, typeText: 'Receive' } })
    // Months count from 0 in `Date.UTC`, so 2 is March. Formatting the expected time with the same
    // helper keeps the test independent of the zone it runs in.
    const time = formatUtils.formatDateTime(Date.UTC(2024, 2, 1, 10))
    for (const text of ['#a1', '2 ETH', 'Rent', time, 'Receive ETH']) await screen.findByText(text)
  })

  // The row passed in is enough for the amount, but it has no time, so the whole "Time:" row must
  // be missing.
  test('shows what it came with when the node is silent, and makes up no time', async () => {
    jest.spyOn(console, 'debug').mockImplementation()
    jest.spyOn(chainRpcService, 'getTxTransactionByHash').mockRejectedValue(new Error('offline'))
    await open({ data: { history } })
    await screen.findByText('2 ETH')
    expect(screen.queryByText('Time:')).toBeNull()
  })

  test('opens without parameters', async () => {
    await open()
    expect(screen.getByText('Transaction details')).toBeTruthy()
  })
})
