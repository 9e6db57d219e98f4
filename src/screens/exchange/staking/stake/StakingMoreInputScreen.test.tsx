/*
 * Drives the stake form through a rendered route and checks when a press leads to a stake request
 * and when it must not. The cases differ in the tickets the store holds at the press and in what
 * the mocked client answers when they are read. Time is faked, so each wait is an explicit step,
 * and the number of stakeCreateRequestTx calls tells whether anything was sent.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { QIVIDSTR } from 'chain-sdk'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { actionFetchedNFT } from '@/screens/wallet/state/account/accountActions'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import NFTTokenModal from '../../components/tickets/NFTTokenModal'
import { actionSetInvestCoin } from '../../state/staking/stakingSlice'
import { holdNext } from '../../testing/poolsApp'
import { stakingApp } from '../../testing/stakingApp'
import StakingMoreInputScreen from './StakingMoreInputScreen'

jest.mock('@/services/wallet/shadeDexV3')
jest.mock('@/components/modals/LoadingTxModal', () => () => null)
jest.mock('@/screens/wallet/state/account/balance', () => ({ reloadBalance: () => async () => {} }))

/**
 * The coin is set before rendering, because the form shows nothing to stake without a pool. An
 * empty nftToken starts the test without a ticket, so that a press has to look for one first.
 */
const openForm = (nftToken: string) => {
  const made = stakingApp([], { qiv: 20e9, nftToken })
  made.app.dispatch(actionSetInvestCoin({ tokenID: QIVIDSTR }))
  renderRoutes(made.app, { StakingMoreInput: StakingMoreInputScreen }, { name: 'StakingMoreInput' })
  return made
}

jest.useFakeTimers()

/**
 * Finding the button by its title is itself a check: the press fails if the form says "Stake"
 * where "Waiting tickets..." is expected, or the reverse. The 50 ms let the promises behind the
 * press settle.
 */
const stake = async (amount: string, title = 'Stake') => {
  fireEvent.changeText(screen.getByLabelText('Amount to stake'), amount)
  fireEvent.press(screen.getByRole('button', { name: title }))
  await act(() => jest.advanceTimersByTimeAsync(50))
}

test('without a free ticket the press leads to minting one; with one that has come back, to a stake', async () => {
  const { app, client } = openForm('')
  await stake('1', 'Waiting tickets...')
  expect(app.getState().modal).toMatchObject({ visible: true, data: { type: NFTTokenModal } })

  act(() => void app.dispatch(actionToggleModal()))
  // A press while the modal is still closing would be ignored, so its closing time has to pass
  // first.
  await act(() => jest.advanceTimersByTimeAsync(500))
  client.getNFTTokenData.mockResolvedValue({ nftToken: 'c', nftTokenAvailable: true, initNFTToken: true, list: [] })
  await stake('1', 'Waiting tickets...')
  // The press did find the ticket, but its button said that it was waiting, so that press stakes
  // nothing. The next one, under the title "Stake", does.
  expect([app.getState().modal.visible, client.stakeCreateRequestTx.mock.calls.length]).toEqual([false, 0])
  await stake('1')
  expect(client.stakeCreateRequestTx).toHaveBeenCalledTimes(1)
})

test('tickets that were never read are no wait: the press reads them, and stakes what it still shows', async () => {
  const { app, client } = openForm('')
  act(() => void app.dispatch(actionFetchedNFT({ nftToken: '', initNFTToken: true, list: [], isUnread: true })))
  // Fails one read, so the first press ends without a ticket and the tickets stay unread.
  client.getNFTTokenData.mockRejectedValueOnce(new Error('Away.'))
  await stake('1')
  const tickets = { nftToken: 'c', nftTokenAvailable: true, initNFTToken: true, list: [] }
  // Keeps the read open while the amount changes from 1 to 2. The press was made for 1, so the
  // ticket that then arrives must not be used to stake 2.
  const answer = holdNext(client.getNFTTokenData)
  await stake('1')
  fireEvent.changeText(screen.getByLabelText('Amount to stake'), '2')
  await act(async () => answer(tickets))
  expect(client.stakeCreateRequestTx).not.toHaveBeenCalled()

  // Puts the unread state back, so that the last press has to read the tickets again before it
  // stakes.
  act(() => void app.dispatch(actionFetchedNFT({ nftToken: '', initNFTToken: true, list: [], isUnread: true })))
  client.getNFTTokenData.mockResolvedValue(tickets)
  await stake('1')
  expect(client.stakeCreateRequestTx.mock.calls).toEqual([[expect.objectContaining({ nftID: 'c' })]])
})

test('the second tap on a sheet’s row stakes nothing, however long the tickets take', async () => {
  const { app, client } = openForm('')
  act(() => void app.dispatch(actionFetchedNFT({ nftToken: '', initNFTToken: true, list: [], isUnread: true })))
  const tickets = { nftToken: 'c', nftTokenAvailable: true, initNFTToken: true, list: [] }
  // The answer takes 2000 ms, long enough for the closed sheet to be forgotten. A check made after
  // the read would let the stake through, so it has to be made at the press.
  client.getNFTTokenData.mockImplementation(() => new Promise(resolve => setTimeout(resolve, 2000, tickets)))
  act(() => void app.dispatch(actionToggleModal({ visible: true })))
  act(() => void app.dispatch(actionToggleModal()))
  await stake('1')
  await act(() => jest.advanceTimersByTimeAsync(3000))
  expect(client.stakeCreateRequestTx).not.toHaveBeenCalled()
})

test('nothing is sent while the field objects, nor again after a failure', async () => {
  const { client } = openForm('c')
  client.stakeCreateRequestTx.mockRejectedValue(new Error('Get some at the Faucet'))
  // The comma makes the field refuse the text, so this press moves the focus to the field and
  // sends nothing.
  await stake('1,5')
  await stake('1.5')
  await screen.findByRole('link', { name: 'Faucet' })
  await stake('2')
  // One call for three presses: "1,5" was refused, 1.5 went out as 1500000000 of the smallest
  // units, and 2 was held back by the error of the failed submission.
  expect(client.stakeCreateRequestTx.mock.calls).toEqual([
    [{ fee: 100, tokenID: QIVIDSTR, tokenAmount: '1500000000', nftID: 'c' }],
  ])
})
