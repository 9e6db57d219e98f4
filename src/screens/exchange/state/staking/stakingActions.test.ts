/*
 * Checks how the staking loads behave when they overlap, fail or outlive the account they were
 * made for. The tests dispatch the real actions on an app with a mocked client, control when and
 * how that client answers, and then compare the staking state. What they guard is that a late
 * answer never lands in another account's state and that the fetching flags end up right.
 */
import { QIVIDSTR } from 'chain-sdk'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import accountServices from '@/services/wallet/accountServices'
import { sleep } from '@/utils/async/wait'
import { holdNext } from '../../testing/poolsApp'
import { stakeOf, stakingApp } from '../../testing/stakingApp'
import { stakingActions } from './stakingActions'
import { stakingStateSelector } from './stakingSlice'

jest.mock('@/services/wallet/shadeDexV3')
jest.mock('@/utils/async/inBackground', () => jest.requireActual('@/screens/wallet/testing/app'))

const { actionChangeAccount, actionFetchCoins, actionFetchHistories, actionFetchStakingPools } = stakingActions
const toast = watchToasts()
const getBalance = jest.spyOn(accountServices, 'getBalance').mockResolvedValue(77)
jest.spyOn(accountServices, 'addFollowingTokens').mockRejectedValue(new Error('No wallet in these tests'))

test('two requests at once make one load, which also brings the balance that pays the fee', async () => {
  const { app, client } = stakingApp([stakeOf('a', 1)])
  // An answer without data has to end as an empty list, which the state below confirms.
  client.getStakingData.mockResolvedValue(undefined)
  await Promise.all([app.dispatch(actionFetchCoins()), app.dispatch(actionFetchCoins())])
  // The balance is loaded in the background, so awaiting the two loads doesn't cover it. This lets
  // it finish before it is checked.
  await sleep(0)
  expect(client.getStakingData).toHaveBeenCalledTimes(1)
  expect(stakingStateSelector(app.getState())).toMatchObject({ coins: [], isFetching: false })
  // One call in all, although two loads were asked for.
  expect(getBalance.mock.calls.map(([{ tokenID }]) => tokenID)).toEqual([QIVIDSTR])
  expect(app.getState().account.list[0]?.value).toBe(77)
})

test('a load that a newer one overtook stores nothing and leaves the flag to it', async () => {
  const { app, client } = stakingApp()
  // The answers are held in the order of the calls: the first belongs to the old load and the
  // second to the newer one.
  const [answerOld, answerNew] = [holdNext(client.getStakingData), holdNext(client.getStakingData)]
  const old = app.dispatch(actionFetchCoins())
  // Without this the second request would join the one under way, as in the test above, and
  // nothing would be overtaken.
  app.dispatch(actionChangeAccount())
  const newer = app.dispatch(actionFetchCoins())
  answerOld([stakeOf('a', 1)])
  await old
  // The old answer has arrived, yet the newer load is still waiting. Clearing the flag here would
  // show an empty list as final.
  expect(stakingStateSelector(app.getState())).toMatchObject({ coins: [], isFetching: true })
  answerNew([stakeOf('b', 2)])
  await newer
  expect(stakingStateSelector(app.getState())).toMatchObject({ coins: [{ nftId: 'b' }], isFetching: false })
})

test('what comes for an account that the user has left is dropped', async () => {
  const { app, client, signIn } = stakingApp()
  client.getStakingData.mockResolvedValue([stakeOf('a', 1)])
  client.getStakingHistories.mockResolvedValue([{ id: 'x' }])
  const loads = [app.dispatch(actionFetchCoins()), app.dispatch(actionFetchHistories())]
  // The account changes after both requests have gone out and before their answers are handled, so
  // the loads must compare accounts once the answer is there.
  signIn('Other')
  await Promise.all(loads)
  const { coins, isFetching, histories } = stakingStateSelector(app.getState())
  // The flags must be down as well: a dropped answer that left one up would look like a load
  // without end.
  expect([coins, isFetching, histories.data, histories.isFetching]).toEqual([[], false, {}, false])
})

test.each([
  ['getStakingData', actionFetchCoins],
  ['getStakingPool', actionFetchStakingPools],
] as const)('a failure of %s is shown and changes nothing', async (call, load) => {
  const { app, client } = stakingApp([stakeOf('a', 1)])
  // Taken with one stake in the state, so losing the stakes on a failure would be noticed.
  const before = stakingStateSelector(app.getState())
  client[call].mockRejectedValue(new Error('Down'))
  await app.dispatch(load())
  // The owner is left out of the comparison, as a load may record it even when it fails.
  // Everything else has to match, including a lowered fetching flag.
  expect({ ...stakingStateSelector(app.getState()), owner: before.owner }).toEqual(before)
  expect(toast).toHaveBeenCalledWith(expect.stringContaining('Down'))
})

test('a load for another account leaves nothing of the one before, also when it fails', async () => {
  const { app, client, signIn } = stakingApp()
  client.getStakingData.mockResolvedValue([stakeOf('a', 1)])
  // The first history request succeeds and later ones fail, so the second account never receives a
  // list of its own.
  client.getStakingHistories.mockResolvedValueOnce([{ id: 'x' }]).mockRejectedValue(new Error('Away.'))
  await Promise.all([app.dispatch(actionFetchCoins()), app.dispatch(actionFetchHistories())])
  signIn('Other')
  // Only the histories are asked for, yet the coins of the account before must go too: whichever
  // load comes first for a new account clears the whole of the old one.
  await app.dispatch(actionFetchHistories())
  const { coins, histories } = stakingStateSelector(app.getState())
  expect([coins, histories.data]).toEqual([[], {}])
})
