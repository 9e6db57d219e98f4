/*
 * Tests the check and the consolidation against a real store, with the chain calls of
 * AccountWallet replaced. Most cases start from counted, which opens an account, runs one check
 * and selects QIV; they then render a screen or dispatch an action directly. They cover the fee
 * limit, results that arrive too late, the messages for failures, and counts that must survive a
 * failed check.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { AccountWallet, ErrorNumber, MaybeSentError, RefusedError, SdkError, type TxResult } from 'chain-sdk'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { MESSAGES } from '@/constants/messages'
import { QIV_ID } from '@/constants/tokenIds'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import { later } from '@/utils/testing/later'
import { SelectTokenStreamlineScreen, StreamlineScreen } from './screens'
import { actionConditionConsolidate, actionFetchStreamline } from './state/streamlineActions'
import { streamlineConsolidateSelector } from './state/streamlineSelectors'
import { sentIn } from './state/streamlineSlice'
import { coinsOf, upkeepApp } from './testing/upkeepApp'

const toast = watchToasts()
/**
 * The spies sit on the prototype, so they also apply to the wallets that upkeepApp creates later.
 */
const consolidate = jest.spyOn(AccountWallet.prototype, 'consolidate')
const getUnspent = jest.spyOn(AccountWallet.prototype, 'getUnspentCoinsExcludeSpendingCoins')
jest.spyOn(AccountWallet.prototype, 'getCoinsInMempoolCached').mockResolvedValue([])

/**
 * The cast is enough because the action reads nothing but txId from the results.
 */
const SENT = [{ txId: 'one' }, { txId: 'two' }] as TxResult[]

/**
 * The check has to finish before a screen is rendered, or withStreamLine would find no counts and
 * render nothing. The reset of consolidate drops calls from earlier tests, which the call counts
 * rely on.
 */
const counted = async (count: number, balance: number | null = 0) => {
  const app = upkeepApp()
  app.openAccount('alice', balance)
  consolidate.mockReset().mockResolvedValue(SENT)
  getUnspent.mockResolvedValue(coinsOf(count))
  await app.store.dispatch(actionConditionConsolidate())
  app.store.dispatch(setSelectedPrivacy(QIV_ID))
  return app
}

/**
 * A string is matched in full, so the header, whose title goes on with the symbol, isn't found.
 * The async act lets the promises behind the press settle.
 */
const press = () => act(async () => fireEvent.press(screen.getByText('Consolidate')))

// The fee is 300 base units, three times 100. A balance of 299 blocks the button and 300 is just
// enough, while 0 lets it through because it may not be loaded yet.
test.each([
  [0, 1],
  [299, 0],
  [300, 1],
])('61 UTXOs cost three fees: with a balance of %i there are %i consolidations', async (balance, calls) => {
  renderInScreen(<StreamlineScreen />, await counted(61, balance))
  screen.getAllByText('0.0000003 QIV')
  await press()
  expect(consolidate).toHaveBeenCalledTimes(calls)
})

test('a balance that wasn’t read is not shown as 0', async () => {
  renderInScreen(<StreamlineScreen />, await counted(31, null))
  screen.getByText('— QIV')
})

test.each(['screen', 'coin', 'account'])('one that outlasts its %s is recorded once, and shown nowhere', async left => {
  const { store, openAccount } = await counted(31)
  const { promise, give } = later<TxResult[]>()
  consolidate.mockReturnValue(promise)
  renderInScreen(<StreamlineScreen />, { store })
  await press()
  // The first consolidation is still waiting, so this press meets isFetching and must not send
  // again.
  await press()
  if (left === 'screen') screen.unmount()
  else act(() => void (left === 'coin' ? store.dispatch(setSelectedPrivacy('ab')) : openAccount('bob')))
  // The result arrives after the switch. It is still filed under alice, because the action takes
  // the address before it waits.
  await act(async () => give(SENT))
  expect(sentIn(store.getState().streamline)).toEqual({ alice: ['one', 'two'] })
  expect(store.getState().streamline).toMatchObject({ isPending: false, isFetching: false })
})

test.each([
  [new SdkError(ErrorNumber.CAN_NOT_CREATE_TX, ''), /^Something’s not quite right. Please try again later\.$/],
  [new RefusedError('-6009', ''), /^Please wait for your previous transaction/],
  [new SdkError(ErrorNumber.NOT_ENOUGH_COIN, MESSAGES.NOT_ENOUGH_NETWORK_FEE), /enough QIV/],
  [new MaybeSentError('one'), /may have been sent/],
])('a failure is told, and is no outcome: %#', async (error, text) => {
  // No screen is involved here: the toast and the state come from the action alone, which catches
  // the error and so resolves.
  const { store } = await counted(31)
  consolidate.mockRejectedValue(error)
  await store.dispatch(actionFetchStreamline())
  expect(toast.mock.calls).toEqual([[expect.stringMatching(text)]])
  expect(store.getState().streamline).toMatchObject({ isPending: false, isFetching: false, consolidated: 0 })
})

test('neither a failed check nor a late one for a former account takes the counts away', async () => {
  const { store, openAccount } = await counted(31)
  const { promise, give } = later<never[]>()
  // Applies to one call. The check for alice is dispatched first and asks first, so it gets the
  // waiting promise, and the check for bob gets the 31 coins.
  getUnspent.mockReturnValueOnce(promise)
  const late = store.dispatch(actionConditionConsolidate())
  openAccount('bob')
  await store.dispatch(actionConditionConsolidate())
  // The empty answer belongs to alice while bob is open, so it is dropped. Stored, it would leave
  // bob without counts.
  give([])
  await late
  getUnspent.mockRejectedValue(new Error('offline'))
  await store.dispatch(actionConditionConsolidate())
  expect(streamlineConsolidateSelector(store.getState())).toMatchObject({
    hasExceededMaxInputQIV: true,
    isFetching: false,
  })
})

test('a failed first check offers another try', async () => {
  // The single rejection is used up by the first call; the retry then gets the 31 coins. Setting
  // the resolved value also replaces the lasting rejection of the previous test.
  getUnspent.mockResolvedValue(coinsOf(31)).mockRejectedValueOnce(new Error('offline'))
  renderInScreen(<SelectTokenStreamlineScreen />, upkeepApp())
  fireEvent.press(await screen.findByText('Try again'))
  await screen.findByText('31 UTXOS')
})
