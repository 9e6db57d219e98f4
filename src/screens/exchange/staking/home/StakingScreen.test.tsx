/*
 * Renders the staking screens on a test store with a mocked client and checks what the user gets
 * to read when the account changes, a payment was made, a load fails or nothing is staked. Most of
 * the work lies in the order: the client's answer is set before the step that leads to a fetch,
 * and the new text is awaited after it. Where stakes are replaced, 41 is the old amount and 42 the
 * new one.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'
import { noteCoinsMoved } from 'chain-sdk'
import { userMessages } from '@/errors/userMessages'
import { actionFetchedNFT } from '@/screens/wallet/state/account/accountActions'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakeOf, stakingApp } from '../../testing/stakingApp'
import StakingDetail from '../withdraw/StakingDetailScreen'
import StakingWithdrawCoins from '../withdraw/StakingWithdrawCoinsScreen'
import StakingScreen from './StakingScreen'

// Jest hoists these calls above the imports, so the screens already load with the replacements.
jest.mock('@/services/wallet/shadeDexV3')
// A hoisted factory can't use the imports of this module, hence the `requireActual` inside it.
jest.mock('@/utils/async/inBackground', () => jest.requireActual('@/screens/wallet/testing/app'))

test('another account’s stakes go at once, and its own follow', async () => {
  const { app, client, signIn } = stakingApp([stakeOf('a', 41)])
  renderRoutes(app, { Staking: StakingScreen }, { name: 'Staking' })
  expect(screen.getByText('41')).toBeTruthy()

  client.getStakingData.mockResolvedValue([stakeOf('b', 42)])
  await act(async () => void signIn('Other'))
  // Looked at before the new stakes are awaited: the former account's amount must be gone already,
  // and the button must read as it does without stakes.
  expect(screen.queryByText('41')).toBeNull()
  expect(screen.getByText('Stake now')).toBeTruthy()
  await screen.findByText('42')
  // The change of account clears the timer of the first delayed load, so only the second one
  // reaches the client.
  expect(client.getStakingData).toHaveBeenCalledTimes(1)
})

test('whoever comes back after a payment finds what came of it', async () => {
  const { app, client } = stakingApp([stakeOf('a', 41)])
  client.getStakingData.mockResolvedValue([stakeOf('a', 41)])
  // A bare screen will do, as it only has to be left again to give the staking screen its focus
  // back.
  const StakingMoreCoins = () => <Text onPress={useNavigation().goBack}>Leave</Text>
  renderRoutes(app, { Staking: StakingScreen, StakingMoreCoins }, { name: 'Staking' })
  // The first load has to be over, or the 42 further down could come from it and not from the
  // return.
  await waitFor(() => expect(client.getStakingData).toHaveBeenCalledTimes(1))
  await fireEvent.press(await screen.findByText('Stake more'))
  // Without moved coins the focus handler has no reason to fetch again.
  noteCoinsMoved()
  client.getStakingData.mockResolvedValue([stakeOf('a', 42)])
  await fireEvent.press(screen.getByText('Leave'))
  await screen.findByText('42')
})

test('stakes that are not loaded never pass for none', async () => {
  const { app, client, signIn } = stakingApp()
  client.getStakingData.mockRejectedValue(new Error('No network'))
  // Keeps the failure from being reported for real; the test is about the text on the screen.
  jest.spyOn(userMessages, 'showError').mockImplementation()
  renderRoutes(app, { Staking: StakingScreen }, { name: 'Staking' })
  await act(async () => void signIn('Other'))
  // Holds while the load is still under way; the failure message is awaited only afterwards.
  expect(screen.queryByText(/aren't staking/)).toBeNull()
  await screen.findByText(/could not be loaded/)
})

test('who has nothing to withdraw is told so, and not to load it again', () => {
  renderRoutes(stakingApp().app, { StakingWithdrawCoins }, { name: 'StakingWithdrawCoins' })
  // `getByText` throws when nothing matches, so the call is itself the check.
  screen.getByText(STAKING_MESSAGES.noStakes)
})

test('a stake without rewards opens by a press on their sum too', () => {
  const { app } = stakingApp([stakeOf('a', 41)])
  renderRoutes(app, { Staking: StakingScreen, StakingDetail }, { name: 'Staking' })
  // Rewards without worth leave their press area disabled, so the press goes on to the row around
  // it.
  fireEvent.press(screen.getByText('+ $0'))
  screen.getByText(STAKING_MESSAGES.withdrawStaking)
})

test('a stake whose ticket was not read isn’t said to wait for one', async () => {
  const { app, client } = stakingApp([stakeOf('a', 41)])
  // An empty list marked as unread: the screen must not conclude from it that there is no ticket.
  app.dispatch(actionFetchedNFT({ nftToken: '', initNFTToken: true, list: [], isUnread: true }))
  client.getNFTTokenData.mockRejectedValue(new Error('No network'))
  renderRoutes(app, { StakingDetail }, { name: 'StakingDetail', params: { tokenId: 'aaa' } })
  await screen.findByText(/^Your tickets could not be loaded/)
  expect(screen.queryByText(STAKING_MESSAGES.cantWithdraw)).toBeNull()
})
