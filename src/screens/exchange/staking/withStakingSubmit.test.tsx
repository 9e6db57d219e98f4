/*
 * Tests the shared submit logic through the withdraw form, from typed text to the client's
 * withdrawal calls. The cases cover refused input, a change of account, a transaction whose fate
 * is unknown, and presses around the success dialog. Where a later session matters, a test
 * unmounts the first app and builds a second one, so that what is remembered has to come from
 * outside the first app's store.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { MaybeSentError } from 'chain-sdk'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { actionSetWithdrawInvestCoin } from '../state/staking/stakingSlice'
import { stakeOf, stakingApp } from '../testing/stakingApp'
import StakingWithdrawInvestScreen from './withdraw/StakingWithdrawInvestScreen'

jest.mock('@/services/wallet/shadeDexV3')
jest.mock('@/components/modals/LoadingTxModal', () => () => null)
jest.useFakeTimers()

// Runs between tests and not within one, so a second app in the same test can still find what the
// first one stored.
beforeEach(() => memoryStore.reset())

const field = () => screen.getByLabelText('Amount to withdraw')
const button = () => screen.getByRole('button', { name: 'Withdraw' })

/**
 * The coin is set before rendering and the amount typed after it, as the field has to exist first.
 * Without a second argument a fresh app with one stake of 20 is made.
 */
const openWith = (amount: string, { app } = stakingApp([stakeOf('a', 20)])) => {
  app.dispatch(actionSetWithdrawInvestCoin({ tokenID: 'aaa' }))
  renderRoutes(app, { StakingWithdrawInvest: StakingWithdrawInvestScreen }, { name: 'StakingWithdrawInvest' })
  fireEvent.changeText(field(), amount)
}

test('a text that the field refuses is not withdrawn as another number', () => {
  openWith('1,5')
  expect(screen.getByText(/^Must be a number/)).toBeTruthy()
  expect(button()).toBeDisabled()
})

test('an amount that was typed for one account is gone with it', async () => {
  const staking = stakingApp([stakeOf('a', 20)])
  openWith('5', staking)
  // Signing in to another account while the form is open triggers the reset; the screen is not
  // mounted again.
  await act(async () => void staking.signIn('Other'))
  expect(field().props.value).toBe('')
})

test('after "may have been sent" the form is empty, the stakes are read anew, and the same amount is held back even with another ticket', async () => {
  const first = stakingApp([stakeOf('a', 20)])
  first.client.stakeWithdrawRequestTx.mockRejectedValue(new MaybeSentError('tx'))
  openWith('5', first)
  fireEvent.press(button())
  await screen.findByText(/may have been sent/)
  // The one getStakingData call is the reload that follows the failure, since opening the form
  // does not read the stakes.
  expect([field().props.value, first.client.getStakingData.mock.calls.length]).toEqual(['', 1])
  screen.unmount()

  // A new app with a stake under another ticket, but the same coin and amount. The withdrawal is
  // refused before the client is asked.
  const again = stakingApp([stakeOf('b', 20)])
  openWith('5', again)
  fireEvent.press(button())
  await screen.findByText(/may have been sent/)
  expect(again.client.stakeWithdrawRequestTx).not.toHaveBeenCalled()
})

test.each([
  ['several stakes, then one', [2, 20], [20]],
  ['one stake, then several', [20], [2, 20]],
])('an amount in doubt is held back however it is spread: %s', async (_, before, after) => {
  // Names the stakes by position: [2, 20] becomes stake a with 2 and stake b with 20. The amount
  // of 5 exceeds the first but fits in the second, so the requests may be split differently while
  // the typed amount stays the same.
  const withStakes = (amounts: number[]) => stakingApp(amounts.map((amount, at) => stakeOf('ab'[at]!, amount)))
  const first = withStakes(before)
  first.client.stakeWithdrawRequestTx.mockRejectedValue(new MaybeSentError('tx'))
  openWith('5', first)
  fireEvent.press(button())
  await screen.findByText(/may have been sent/)
  screen.unmount()

  const again = withStakes(after)
  openWith('5', again)
  fireEvent.press(button())
  await screen.findByText(/may have been sent/)
  expect(again.client.stakeWithdrawRequestTx).not.toHaveBeenCalled()
})

test('a press before, under or right after its dialog sends nothing, and then the form works again', async () => {
  const { app, client, ...rest } = stakingApp([stakeOf('a', 20)])
  openWith('5', { app, client, ...rest })
  const pressAndWait = async (time: number) => {
    fireEvent.press(button())
    await act(() => jest.advanceTimersByTimeAsync(time))
  }
  // The first press sends. The second comes 200 ms later, within the 500 ms wait for the dialog,
  // and is dropped because the guard is still held.
  await pressAndWait(200)
  await pressAndWait(500)
  expect(app.getState().modal.visible).toBe(true)
  // Pressed under the open dialog, which is why the modal state is checked and not the guard
  // alone.
  await pressAndWait(1000)
  // As a tapped message does, too.
  act(() => void app.dispatch(actionToggleModal()))
  // Pressed as soon as the dialog is told to close, when it still counts as being in the way. The
  // 500 ms afterwards let that time run out, so the next press sends.
  await pressAndWait(500)
  expect(client.stakeWithdrawRequestTx).toHaveBeenCalledTimes(1)
  await pressAndWait(0)
  expect(client.stakeWithdrawRequestTx).toHaveBeenCalledTimes(2)
})
