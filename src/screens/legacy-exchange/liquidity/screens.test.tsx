/*
 * Drives the older exchange's liquidity screens through a real navigator and a real store, with
 * only the payment step and the wallet services replaced. Each test prepares the store, opens its
 * screen above a plain home screen, fires events and then counts the service calls or reads the
 * texts on show. Timers are fake, so nothing that waits moves on until `time` is called. The store
 * is made anew before each test, and `open` reads it when it renders, so state that a screen needs
 * at its start has to be dispatched first.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { TX_STATUS } from 'chain-sdk'
import { LIQUIDITY_TITLES } from '@/constants/legacyLiquidity'
import { openAccount } from '@/screens/coins/testing/coinStore'
import { actionLoadingAllMasterKeyAccount } from '@/screens/wallet/state/master-key/masterKeyActions'
import { accountServices } from '@/services/wallet/accountServices'
import { actionFilterOutput } from '../state/liquidity/filterActions'
import { actionChangeHistoryTab, actionChangeTab, actionUpdateFieldValue } from '../state/liquidity/liquiditySlice'
import { btc, createLiquidityStore, qiv, usd, whole } from '../testing/liquidityStore'
import ConfirmLiquidityScreen from './ConfirmLiquidityScreen'
import ConfirmRetryLiquidityScreen from './ConfirmRetryLiquidityScreen'
import HistoriesLiquidityScreen from './HistoriesLiquidityScreen'
import TwoTokensSelectScreen from './TwoTokensSelectScreen'
import { withLiquidityHistoryDetail, type HistoryDetailProps } from './withLiquidityHistoryDetail'

// The rest of the module stays real; just the payment step is cut down to calling the sender at
// once.
jest.mock('@/services/payOnce', () => ({
  ...jest.requireActual<object>('@/services/payOnce'),
  payOnce: (_payment: unknown, send: () => unknown) => send(),
}))
jest.mock('@/services/wallet/accountServices', () => ({
  accountServices: {
    // A plain function, so clearing the mocks doesn't touch it: whatever coin is asked for, the
    // account holds 9e9 base units.
    getBalance: () => Promise.resolve(9e9),
    getWithdrawLiquidityHistories: jest.fn(),
    createAndSendTxsWithContributions: jest.fn(),
    createAndSendWithdrawContributionTx: jest.fn(),
    createAndSendTxWithRetryContribution: jest.fn(),
  },
}))
const {
  getWithdrawLiquidityHistories: getRemovals,
  createAndSendTxsWithContributions: contribute,
  createAndSendWithdrawContributionTx: remove,
  createAndSendTxWithRetryContribution: sendHalf,
} = jest.mocked(accountServices)

const Stack = createNativeStackNavigator()
/**
 * Lets a test navigate, and ask for the current route, from outside the rendered tree.
 */
const navigation = createNavigationContainerRef<Record<string, object | undefined>>()
/**
 * The provider renders its children only once it knows the insets, and nothing measures them in a
 * test.
 */
const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }
const Home = () => <Text>home</Text>

let store: ReturnType<typeof createLiquidityStore>
/**
 * The async form also lets promises settle between timers, which a request followed by a pause
 * needs.
 */
const time = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms))
const button = (name: string) => screen.getByRole('button', { name })

const open = async (Screen: ComponentType, params?: object) => {
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Provider store={store}>
        <NavigationContainer ref={navigation}>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen name="Home" component={Home} />
            <Stack.Screen name="Tested" component={Screen} />
            <Stack.Screen name="ConfirmRetryLiquidity" component={ConfirmRetryLiquidityScreen} />
          </Stack.Navigator>
        </NavigationContainer>
      </Provider>
    </SafeAreaProvider>,
  )
  // Home stays below in the stack, so a screen that goes back has somewhere to land.
  act(() => navigation.navigate('Tested', params))
  await time()
}

beforeEach(() => {
  jest.useFakeTimers()
  // This forgets the calls but keeps the implementations, so a test that depends on a certain
  // reply sets it itself.
  jest.clearAllMocks()
  // The navigator warns of functions among parameters.
  jest.spyOn(console, 'warn').mockImplementation()
  store = createLiquidityStore()
})
afterEach(() => jest.useRealTimers())

describe('a removal', () => {
  const onNavSuccess = jest.fn()
  const openRemoval = () => open(ConfirmLiquidityScreen, { title: LIQUIDITY_TITLES.REMOVE_POOL, onNavSuccess })
  const press = async () => {
    fireEvent.press(button('Remove liquidity'))
    await time()
  }
  beforeEach(async () => {
    store.dispatch(actionChangeTab({ tabName: 'Remove' }))
    await store.dispatch(actionFilterOutput())
  })

  test('is sent once, and its dialog leads back', async () => {
    await openRemoval()
    await press()
    // The second press comes when the request has already ended but the dialog is still held back,
    // so the count of one below covers that gap too.
    await press()
    expect(screen.queryByText('Liquidity removed')).toBeNull()
    // About 100 ms have passed since the first press, short of the 500 ms pause before the dialog;
    // these 500 more carry the clock past it.
    await time(500)
    screen.getByText('Please wait a few minutes for your Anon to update')
    expect(remove).toHaveBeenCalledTimes(1)
    fireEvent.press(button('OK'))
    await time()
    expect(onNavSuccess).toHaveBeenCalledTimes(1)
    expect(navigation.getCurrentRoute()?.name).toBe('Home')
  })

  test('is not offered again when the accounts are reloaded meanwhile', async () => {
    await openRemoval()
    await press()
    // Two separate `act` calls make the screen render the loading state before it is cleared; a
    // single one could merge both changes into one render.
    for (const isLoading of [true, false]) act(() => void store.dispatch(actionLoadingAllMasterKeyAccount(isLoading)))
    await press()
    await time(500)
    expect(remove).toHaveBeenCalledTimes(1)
    screen.getByText('Liquidity removed')
  })

  test('that fails says why and offers no second try', async () => {
    remove.mockRejectedValueOnce(new Error('Not now'))
    await openRemoval()
    await press()
    await time(500)
    screen.getByText(/Not now/)
    // The failed try has used up the screen's one request, so this press must not reach the
    // service.
    await press()
    expect(remove).toHaveBeenCalledTimes(1)
    expect(screen.queryByText('Liquidity removed')).toBeNull()
  })

  // Each row spoils one field of a removal that could otherwise be sent, as the first test of this
  // group shows. Nothing else differs, so a missing call is due to that field.
  test.each([
    ['no worth of the share', { maxInputShareOriginal: 0 }],
    ['the figures of another pool', { outputToken: btc }],
    ['the figures of another account', { owner: 'another' }],
    ['no second coin', { outputToken: undefined }],
  ])('is not sent with %s', async (_case, field) => {
    store.dispatch(actionUpdateFieldValue({ name: 'removePool', ...field }))
    await openRemoval()
    await press()
    expect(remove).not.toHaveBeenCalled()
  })
})

// The last column is the number of requests expected: one when the figures belong to the chosen
// pair, none when they don't.
test.each([
  ['its own pool', usd, 1],
  ['the pool of the coin chosen before', btc, 0],
])('a contribution priced by %s', async (_case, outputToken, sent) => {
  await store.dispatch(actionFilterOutput())
  // Set after the filter has finished, so its figures stay while the coin changes. With `btc` they
  // then describe a pair that is no longer chosen.
  store.dispatch(actionUpdateFieldValue({ name: 'addPool', outputToken }))
  await open(ConfirmLiquidityScreen, { title: LIQUIDITY_TITLES.ADD_POOL })
  fireEvent.press(button('Add liquidity'))
  await time(500)
  expect(contribute).toHaveBeenCalledTimes(sent)
})

describe('a lone half', () => {
  // Serves as the history's id, its pair id and the route parameter, so that the detail screen
  // finds the entry.
  const pairId = `pair-${qiv.id}-QIV-${usd.id}-USD-address-1`
  // A bare screen that offers both ways at once. The balance is part of the label, so finding a
  // label that ends in 9000000000 also proves that the balances have been loaded.
  const Offer = withLiquidityHistoryDetail(({ navigateToRetry, retryTokenBalance }: HistoryDetailProps) =>
    [true, false].map(isRetry => (
      <Text key={String(isRetry)} onPress={() => navigateToRetry(isRetry)}>
        {`${isRetry ? 'retry' : 'refund'} holding ${retryTokenBalance}`}
      </Text>
    )),
  )
  const choose = async (way: string) => {
    // One half waits and the other has failed, which is the state in which the user may send the
    // failed half again or take the waiting one back.
    const contributes = [
      { tokenId: qiv.id, amount: 2e9, status: 'waiting', isStorage: false, requestTx: '1' },
      { tokenId: usd.id, amount: 1e6, status: TX_STATUS.TXSTATUS_FAILED, isStorage: true, requestTx: '2' },
    ]
    store.dispatch(actionUpdateFieldValue({ name: 'addPool', apiHistories: [{ id: pairId, pairId, contributes }] }))
    await open(Offer, { id: pairId })
    fireEvent.press(screen.getByText(`${way} holding 9000000000`))
  }

  // A retry sends the failed half in full, here 1e6 of `usd`. A refund sends a single unit of
  // `qiv`, not the 2e9 that wait.
  test.each([
    ['retry', 'Retry add liquidity', { tokenID: usd.id, amount: 1e6 }],
    ['refund', 'Refund liquidity', { tokenID: qiv.id, amount: 1 }],
  ])('is settled by a %s', async (way, title, half) => {
    await choose(way)
    fireEvent.press(button(title))
    await time(500)
    expect(sendHalf.mock.calls).toEqual([[expect.objectContaining({ ...half, pairID: pairId, fee: 100 })]])
  })

  test('is not paid for by an account chosen meanwhile', async () => {
    await choose('retry')
    // The confirmation is already open and remembers who opened it, so with another account chosen
    // it has no request to send.
    act(() => openAccount(store, 0, 'another'))
    fireEvent.press(button('Retry add liquidity'))
    await time()
    expect(sendHalf).not.toHaveBeenCalled()
  })
})

// The two lengths sit on either side of the point where a list counts as having more: 99 rows ask
// for nothing, 100 ask once.
test.each([
  [99, 0],
  [100, 1],
])('a list of %i rows asks for %i more pages at its end', async (length, pages) => {
  getRemovals.mockResolvedValue({ apiHistories: [], spendingStorage: [] })
  const apiHistories = Array.from({ length }, (_row, id) => ({ id: `tx${id}` }))
  store.dispatch(actionUpdateFieldValue({ name: 'removePool', apiHistories, offset: 0 }))
  store.dispatch(actionChangeHistoryTab({ tabName: 'Remove' }))
  await open(HistoriesLiquidityScreen)
  // Scrolling goes on after the end was reached. The reply is an empty page, so these later events
  // must not ask again.
  for (const event of ['momentumScrollEnd', 'endReached', 'momentumScrollEnd', 'momentumScrollEnd']) {
    fireEvent(screen.getByTestId('liquidity-histories'), event)
    await time()
  }
  expect(getRemovals).toHaveBeenCalledTimes(pages)
})

test('an empty history asks for a pull until one has found none', async () => {
  // The first load fails and the later ones find nothing. A failure must not pass for an empty
  // history, so the hint to pull stays until the second load.
  getRemovals.mockRejectedValueOnce(new Error('No')).mockResolvedValue({ apiHistories: [], spendingStorage: [] })
  store.dispatch(actionChangeHistoryTab({ tabName: 'Remove' }))
  await open(HistoriesLiquidityScreen)
  const pull = async () => {
    // Calls the handler of the list's refresh control directly. `void` keeps the promise from
    // `act`, which would otherwise turn asynchronous and have to be awaited.
    act(() => void screen.getByTestId('liquidity-histories').props.refreshControl.props.onRefresh())
    await time()
  }
  await pull()
  screen.getByText(/Pull down to load/)
  await pull()
  screen.getByText('There are no entries yet.')
})

test('the picker finds a pair by either coin, once, and hands over the second coin first', async () => {
  const onSelectToken = jest.fn()
  // The same pair is listed twice on purpose. Without a search all three rows show, and 1.5e9 base
  // units read as 1.5 QIV.
  const tokens = [usd, whole, whole].map(outputToken => ({ inputToken: qiv, outputToken, shareFee: 1.5e9 }))
  await open(TwoTokensSelectScreen, { tokens, onSelectToken })
  expect(screen.getAllByText('1.5 QIV')).toHaveLength(3)
  fireEvent.changeText(screen.getByPlaceholderText('Search coins'), ' wHo')
  // `getByText` throws on more than one match, so this line also checks that the search has merged
  // the double. The search text has a leading space and mixed case, which must not matter.
  fireEvent.press(screen.getByText('1.5 QIV'))
  expect(onSelectToken.mock.calls).toEqual([[whole, qiv]])
  expect(navigation.getCurrentRoute()?.name).toBe('Home')
})
