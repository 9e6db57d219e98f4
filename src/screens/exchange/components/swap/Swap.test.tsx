/*
 * Drives the swap form against a local devnet, from typing an amount to the trade in the history.
 * One devnet, one app and one store serve all the tests, so modal state carries over from test to
 * test, while `showQuote` opens an account and renders the form anew. Most checks compare what the
 * form shows with the number of trades that the history really holds.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native'
import { useEffect, useState } from 'react'
import { startDevnet, type Devnet } from 'devnet'
import { COINS, CurrencyType, QIV } from 'devnet/src/seed/coins'
import { DOLLAR } from 'devnet/src/seed/pools'
import { until as untilDone } from 'devnet/src/testing/client'
import type { AppStore } from '@/store/configureStore'
import { startSwapApp, type SwapApp } from '../../testing/swapApp'

/**
 * Filled in `beforeAll`. The form and the route renderer are imported above only as types and
 * required once the app has started, because they must not load before it.
 */
let devnet: Devnet
let app: SwapApp
let store: AppStore
let Swap: typeof import('./Swap').default
let renderRoutes: typeof import('@/screens/wallet/testing/renderRoutes').renderRoutes

beforeAll(async () => {
  // Port 0 lets the system pick a free one, so parallel runs don't collide.
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  app = await startSwapApp({
    devnet,
    until: untilDone,
    loadStore: () => (store = require('@/store/testing/createAppStore').createAppStore()),
  })
  Swap = require('./Swap').default
  ;({ renderRoutes } = require('@/screens/wallet/testing/renderRoutes'))
})
afterAll(() => devnet.close())

/**
 * `waitFor` repeats the check until it stops throwing, or fails the test at its time limit.
 */
const until = (isDone: () => unknown) => waitFor(() => expect(isDone()).toBeTruthy())
/**
 * The form is ready for input once its field is editable and the default pair is known.
 */
const rests = () => until(() => app.info().editableInput && app.info().defaultPair.selltoken)
/**
 * The async `act` also lets the promises that the press starts settle before the test goes on, as
 * far as they can at once.
 */
const pressSwap = () => act(async () => fireEvent.press(screen.getByTestId('swap-button')))
/**
 * A modal left open by an earlier test would satisfy the next wait for `modal.visible` at once, so
 * tests that wait for it close it first.
 */
const closeModal = () =>
  act(async () => void store.dispatch(require('@/components/global-modal/modalSlice').actionToggleModal()))
/**
 * Fetches the history anew on each call; the store's copy could be older than the last trade.
 */
const swaps = async () => {
  await act(() => app.dispatch(app.actionFetchHistory()))
  return app.swapHistorySelector(app.getState()).history
}

/**
 * The order matters: the account exists before the form renders, and the form has settled before
 * the pair is set, or its defaults could replace the pair. Amounts are typed in whole coins,
 * whereas `coins` counts the smallest units.
 */
const showQuote = async (coins: Record<string, number>, sell: string, buy: string, amount: string) => {
  await app.openAccount(coins)
  renderRoutes(store, { Home: () => <Swap shouldLazy={false} /> }, { name: 'Home' })
  await rests()
  await act(() => app.setUp(sell, buy))
  fireEvent.changeText(screen.getByTestId('swap-selltoken'), amount)
  fireEvent(screen.getByTestId('swap-selltoken'), 'blur')
  await until(() => app.info().isFetched)
}

test('a large trade is sent only after "Accept", and once', async () => {
  await showQuote({}, QIV, COINS.find(({ symbol }) => symbol === 'MOON')!.tokenID, '900')
  await pressSwap()
  fireEvent.press(screen.getByText('Cancel'))
  expect(await swaps()).toHaveLength(0)

  await pressSwap()
  fireEvent.press(screen.getByText('Accept'))
  // Pressed again right after "Accept": this must neither ask a second time nor send a second
  // trade.
  await pressSwap()
  expect(screen.queryByText('Accept')).toBeNull()
  await until(() => app.getState().modal.visible)
  expect(await swaps()).toHaveLength(1)
})

test('a price is accepted only once it has stood for half a second, however quickly "Swap" is tapped meanwhile', async () => {
  await closeModal()
  await showQuote({}, QIV, DOLLAR.tokenID, '10')
  // No blur yet, so the first press meets a field that is still being edited.
  fireEvent.changeText(screen.getByTestId('swap-selltoken'), '20')
  globalThis.pressesAtOnce = false
  await pressSwap()
  fireEvent(screen.getByTestId('swap-selltoken'), 'blur')
  await until(() => !app.info().disabledBtnSwap)
  // Measured from the moment the button is enabled. The loop then taps about every 100 ms, and the
  // taps of the first half second must not lead to a trade.
  const cameAt = Date.now()
  while (!app.getState().modal.visible) {
    await pressSwap()
    await act(() => new Promise(resolve => setTimeout(resolve, 100)))
  }
  // Set back before the assertions, so that a failing one doesn't carry the setting into later
  // tests.
  globalThis.pressesAtOnce = true
  expect(Date.now() - cameAt).toBeGreaterThan(500)
  // `toMatchObject` also compares the array's length, so this means exactly one trade, of 20 QIV
  // in units of 1e-9.
  expect(await swaps()).toMatchObject([{ amount: 20e9 }])
})

test('where no price could be had, a press asks for it again', async () => {
  await closeModal()
  await showQuote({}, QIV, DOLLAR.tokenID, '10')
  // Prepared before the amount changes, so it is the new quote that fails. The failures are lifted
  // before the press, whose own request can then succeed.
  devnet.controls.fail({ path: '/quote', answer: { status: 500, body: {} }, times: 9 })
  fireEvent.changeText(screen.getByTestId('swap-selltoken'), '20')
  fireEvent(screen.getByTestId('swap-selltoken'), 'blur')
  await until(() => app.info().editableInput)
  // `Number` turns an empty text into 0, so a blank field passes as well as a zero.
  expect(Number(app.texts().buytoken)).toBe(0)
  devnet.controls.heal()
  await pressSwap()
  await until(() => Number(app.texts().buytoken))
  // The press only brought a price; it must not have traded at one that the user hadn't seen.
  expect(await swaps()).toHaveLength(0)
})

test('an amount typed after "Max" is the one that a press asks for, though the field still has the keyboard', async () => {
  await showQuote({}, QIV, DOLLAR.tokenID, '10')
  // Fills in the largest amount, which the typed 5 then has to replace. The field gets no blur, so
  // the press itself must take over the text.
  await act(() => app.dispatch(app.actionEstimateTrade({ useMax: true })))
  fireEvent(screen.getByTestId('swap-selltoken'), 'focus')
  fireEvent.changeText(screen.getByTestId('swap-selltoken'), '5')
  await pressSwap()
  await until(() => Number(app.texts().buytoken))
  expect(app.texts().selltoken).toBe('5')
})

test('a slippage that is still being typed counts for the press', async () => {
  await showQuote({}, QIV, DOLLAR.tokenID, '10')
  const atOnePercent = Number(app.texts().buytoken)
  fireEvent.press(screen.getByText('Advanced'))
  fireEvent.changeText(screen.getByLabelText('Slippage tolerance'), '0')
  await pressSwap()
  // The shown amount is what remains after the slippage. At 1 % a full 10 would show as 9.9, and
  // 9.9 / 0.99 gives back the 10 expected at 0 %.
  expect(Number(app.texts().buytoken)).toBeCloseTo(atOnePercent / 0.99, 4)
  // Lets the trade finish, so that it doesn't run on into the next test.
  await until(() => !app.info().swaping)
})

test('who has no QIV for the network fee is shown the faucet, and comes back to a form that goes on', async () => {
  await closeModal()
  // 99 of the smallest units is far below one QIV, whereas 5e6 makes 5 of the dollar coin, enough
  // for the 1 to be sold.
  await showQuote({ [QIV]: 99, [DOLLAR.tokenID]: 5e6 }, DOLLAR.tokenID, QIV, '1')
  fireEvent.press(screen.getByText('Advanced'))
  // `within` limits the search to the advanced section, as `getByText` throws when a text occurs
  // more than once.
  await act(async () => fireEvent.press(within(screen.getByTestId('swap-advanced')).getByText(DOLLAR.symbol)))
  await pressSwap()
  await until(() => app.getState().modal.visible)
  // The modal's content is a React element, so its `type` tells which component is shown.
  expect(app.getState().modal.data).toMatchObject({ type: require('../faucet/FaucetModal').default })
  expect(await swaps()).toHaveLength(0)

  app.give(QIV, 100e9)
  await closeModal()
  await pressSwap()
  await until(() => app.getState().modal.visible)
  expect(await swaps()).toHaveLength(1)
})

test('coins that came after the form was opened are swapped by the first press', async () => {
  await closeModal()
  await showQuote({ [QIV]: 100e9 }, DOLLAR.tokenID, QIV, '1')
  await pressSwap()
  await until(() => screen.queryByText('Your balance is insufficient'))
  expect(await swaps()).toHaveLength(0)

  // The form isn't told of the new coins. The press has to read the balance again instead of
  // trusting the error on display.
  app.give(DOLLAR.tokenID, 5e6)
  await pressSwap()
  await until(() => app.getState().modal.visible)
  expect(await swaps()).toHaveLength(1)
})

test('an amount that changes while the chain is asked for QIV is not swapped, though its new quote has come', async () => {
  await closeModal()
  await showQuote({ [QIV]: 99, [DOLLAR.tokenID]: 5e6 }, DOLLAR.tokenID, QIV, '1')
  app.give(QIV, 100e9)
  const { accountServices } = require('@/services/wallet/accountServices')
  // Taken before the spy replaces it, so that the mock below calls the real function and not
  // itself.
  const { getBalances } = accountServices
  let answer = () => {}
  const held = new Promise<void>(resolve => (answer = resolve))
  const read = jest.spyOn(accountServices, 'getBalances')
  // Holds back only the first read, until `answer` is called; later reads run as usual. This keeps
  // the press waiting for as long as the test needs.
  read.mockImplementationOnce(holder => held.then(() => getBalances(holder)))
  await pressSwap()
  await until(() => read.mock.calls.length)

  fireEvent.changeText(screen.getByTestId('swap-selltoken'), '2')
  fireEvent(screen.getByTestId('swap-selltoken'), 'blur')
  // The new quote is there before the balance arrives, so a valid price alone must not let the old
  // press go through.
  await until(() => app.texts().buytoken)
  answer()
  await until(() => !app.info().swaping)
  expect(await swaps()).toHaveLength(0)

  await pressSwap()
  await until(() => app.getState().modal.visible)
  // A fresh press trades the new amount: 2 dollar coins, at 1e6 units each.
  expect(await swaps()).toMatchObject([{ amount: 2e6 }])
})

test('an exchange without a price says why once it is chosen, and the other keeps its own', async () => {
  const { Server } = require('@/services/wallet/Server')
  const network = await Server.getDefault()
  const onMainnet = jest.spyOn(Server, 'getDefault').mockResolvedValue({ ...network, pancakeConfigs: '' })
  // The symbol alone doesn't settle which coin is meant, so each is looked up by its currency type
  // too.
  const [bnb, busd] = [CurrencyType.bscBnb, CurrencyType.bep20].map(
    type => COINS.find(({ symbol, currencyType }) => /^(BNB|BUSD)$/.test(symbol) && currencyType === type)!.tokenID,
  )
  await showQuote({ [bnb!]: 2e9 }, bnb!, busd!, '1')
  onMainnet.mockRestore()
  // A query, not a `getBy`, because the test also has to see that the reason is absent.
  const reason = () => screen.queryByText(/^PancakeSwap has no prices on this network/)
  const quoted = app.texts().buytoken
  expect([Number(quoted) > 0, reason()]).toEqual([true, null])

  await act(() => app.dispatch(app.actionSwitchPlatform('pancake')))
  expect(reason()).toBeTruthy()
  await act(() => app.dispatch(app.actionSwitchPlatform('quorlan')))
  expect([app.texts().buytoken, reason()]).toEqual([quoted, null])
})

test('when the private screen goes, the tab under it has both exchanges and its checks again', async () => {
  await app.openAccount()
  let showPrivate: (isShown: boolean) => void
  const Both = () => {
    const [isShown, setShown] = useState(false)
    // Hands the setter to the test, which mounts and unmounts the second form from outside. `void`
    // is needed: the assignment's value is the setter, and React would take a returned function
    // for the effect's cleanup.
    useEffect(() => void (showPrivate = setShown), [])
    return (
      <>
        <Swap shouldLazy={false} />
        {isShown && <Swap shouldLazy={false} isPrivacyApp exchange="pancake" />}
      </>
    )
  }
  renderRoutes(store, { Home: Both }, { name: 'Home' })
  await rests()
  const offered = () => app.platformsVisibleSelector(app.getState()).map(({ id }) => id)

  act(() => showPrivate(true))
  await rests()
  expect(offered()).toEqual(['pancake'])

  act(() => showPrivate(false))
  await rests()
  expect(offered()).toEqual(['quorlan', 'pancake'])
  // The checks belong to the shared store, so they must be back for the form that stayed mounted
  // all along.
  expect(app.swapFormErrorSelector(app.getState())).toMatchObject({ selltoken: 'Required', feetoken: 'Required' })
})
