/*
 * Tests the conversion of old coins through the real store and screens, with the wallet's methods
 * replaced by mocks. `loaded` prepares an account whose coins have been read once; each test then
 * changes what the mocks answer and when. The main concerns are the order of the steps, failures
 * that must stay local, and answers that arrive after the account has changed.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { AccountWallet, ErrorNumber, SdkError, type UnspentCoin } from 'chain-sdk'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { MESSAGES } from '@/constants/messages'
import { BTC_ID, ETH_ID, QIV_ID } from '@/constants/tokenIds'
import { actionSwitchAccountFetched, actionSwitchAccountFetching } from '@/screens/wallet/state/account/accountActions'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { later } from '@/utils/testing/later'
import { coinsOf, upkeepApp } from '../streamline/testing/upkeepApp'
import { ConvertScreen, ConvertTokenListScreen } from './screens'
import { actionConvertCoins, actionFetchCoinsV1 } from './state/convertActions'
import { convertCoinsDataSelector, convertGetConvertStepSelector } from './state/convertSelectors'

const toast = watchToasts()
const getOldCoins = jest.spyOn(AccountWallet.prototype, 'getUnspentCoinsV1')
const convertQIV = jest.spyOn(AccountWallet.prototype, 'createAndSendConvertNativeToken')
const convertToken = jest.spyOn(AccountWallet.prototype, 'createAndSendConvertShadeToken')
jest.spyOn(AccountWallet.prototype, 'getBalance').mockResolvedValue(0)

/**
 * Holds 30 unspent coins whatever its balance, which is where "30 UTXOS" and the base for the
 * percentages come from.
 */
const old = (tokenID: string, balance = 30_000): UnspentCoin => ({ tokenID, balance, unspentCoins: coinsOf(30) })
jest.useFakeTimers()
/**
 * The async form also lets promises settle between timers, which the loads behind the screens
 * need.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(100))

const loaded = async (...coins: UnspentCoin[]) => {
  const app = upkeepApp()
  // The reset also drops one-time answers that an earlier test left unused.
  getOldCoins.mockReset().mockResolvedValue(coins)
  convertQIV.mockReset().mockResolvedValue()
  convertToken.mockReset().mockResolvedValue()
  await app.store.dispatch(actionFetchCoinsV1())
  // `view` is a function, so each call reads the state as it is at that moment.
  return { ...app, view: () => convertCoinsDataSelector(app.store.getState()) }
}

// The first case drops QIV at 100 and ETH at 0. In the second, QIV at 101 is just enough and moves
// ahead of ETH, although it was loaded after it.
test.each([
  [[old(QIV_ID, 100), old(ETH_ID, 0)], []],
  [
    [old(ETH_ID, 1), old(QIV_ID, 101)],
    [QIV_ID, ETH_ID],
  ],
])('QIV goes first, if it is worth more than its fee: %#', async (coins, steps) => {
  const { store } = await loaded(...coins)
  expect(convertGetConvertStepSelector(store.getState()).map(({ key }) => key)).toEqual(steps)
})

test('a failed coin shows its reason and stops no other; no success is claimed', async () => {
  const { store } = await loaded(old(QIV_ID), old(ETH_ID), old(BTC_ID))
  // Only the first token call fails, which is ETH's; BTC then gets the normal answer.
  convertToken.mockImplementationOnce(async ({ tokenID, txHandler }) => {
    // Reports progress before the failure: with 22 of 30 coins left, 8 are done, and 8 / 30 rounds
    // to the 27% expected below.
    txHandler!({ tokenID, remainInputCoins: 22, timeCreate: 0, txId: 'one' })
    throw new SdkError(ErrorNumber.NOT_ENOUGH_COIN, MESSAGES.NOT_ENOUGH_NETWORK_FEE)
  })
  renderInScreen(<ConvertScreen />, { store })
  fireEvent.press(screen.getByText('Convert'))
  await screen.findByText('Converted')
  screen.getByText(/\(27%\)$/)
  screen.getByText(MESSAGES.NOT_ENOUGH_NETWORK_FEE)
  // BTC was still tried after ETH had failed. QIV is absent because it goes through the other
  // method.
  expect(convertToken.mock.calls.map(([{ tokenID }]) => tokenID)).toEqual([ETH_ID, BTC_ID])
  expect(screen.queryByText('Convert successfully')).toBeNull()
  // The Wallet tab lists them from now on.
  expect(store.getState().token.followed.map(({ id }) => id)).toEqual([ETH_ID, BTC_ID])
})

test('a new balance during a run neither clears it nor allows a second; another account never sees its end', async () => {
  const { store, openAccount, view } = await loaded(old(QIV_ID))
  // A promise that stays open until `give` is called, which keeps the conversion running for as
  // long as the test needs.
  const { promise, give } = later()
  convertQIV.mockReturnValue(promise)
  renderInScreen(<ConvertTokenListScreen />, { store })
  await settle()
  act(() => void store.dispatch(actionConvertCoins()))
  // The same account with another balance: its record changes but its address doesn't, so the list
  // must not load afresh and wipe the run.
  act(() => openAccount('alice', 5))
  await settle()
  // A second start while the first is still open has to be ignored, hence the single call expected
  // next.
  act(() => void store.dispatch(actionConvertCoins()))
  expect([view().isConverting, convertQIV.mock.calls.length]).toEqual([true, 1])

  act(() => openAccount('bob'))
  await settle()
  // The run ends only now, with bob's list open. Its result belongs to the account before and must
  // leave no mark on this one.
  await act(async () => give())
  expect(view()).toMatchObject({ data: { address: 'bob' }, isConverted: false, messages: [] })
})

test('the list loads when the account switch has ended, and drops a late answer for the account before', async () => {
  const { store, openAccount } = await loaded(old(QIV_ID))
  const { promise, give } = later<UnspentCoin[]>()
  // Only the next load hangs; the ones after it answer at once with the coins given to `loaded`.
  getOldCoins.mockReturnValueOnce(promise)
  renderInScreen(<ConvertTokenListScreen />, { store })
  await settle()
  // The address is already bob's while the switch is still under way, so no load may start yet.
  act(() => {
    store.dispatch(actionSwitchAccountFetching())
    openAccount('bob')
  })
  act(() => void store.dispatch(actionSwitchAccountFetched()))
  await settle()
  // The late answer is empty. If it were accepted, it would replace bob's coins and the text below
  // would be gone.
  await act(async () => give([]))
  screen.getByText('30 UTXOS')
})

test('a failed load is told once, and its log line holds no request', async () => {
  const { store } = await loaded()
  // Mimics a request error that carries its own headers, to show that the log keeps the message
  // and leaves out the rest.
  getOldCoins.mockRejectedValue(Object.assign(new Error('offline'), { config: { headers: 'Bearer secret' } }))
  await store.dispatch(actionFetchCoinsV1())
  expect(toast).toHaveBeenCalledTimes(1)
  expect(JSON.stringify(store.getState().performance)).toContain('offline')
  expect(JSON.stringify(store.getState().performance)).not.toContain('secret')
})

test('a failed first load offers another try', async () => {
  const { store } = await loaded(old(QIV_ID))
  // Fails only the load that the screen starts when it is mounted; the retry gets the usual
  // answer.
  getOldCoins.mockRejectedValueOnce(new Error('offline'))
  renderInScreen(<ConvertTokenListScreen />, { store })
  fireEvent.press(await screen.findByText('Try again'))
  await screen.findByText('30 UTXOS')
})
