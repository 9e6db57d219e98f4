/*
 * Tests the pools from loading to display, with a mocked exchange client. Each test builds an app
 * with poolsApp, dispatches the load or toggle actions and reads the outcome through the
 * selectors. Covered are order and volume, the texts of a pool, failed loads, a change of account
 * during a load, and the loading of missing coin names.
 */
import { coinServiceClient } from '@/screens/coins/api/coinServiceClient'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { setListRead } from '@/screens/coins/state/tokenCreators'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { getShadeDexV3Instance } from '@/services/wallet/shadeDexV3'
import { COLORS } from '@/theme/colors'
import { holdNext, poolOf, poolsApp } from '../../testing/poolsApp'
import { actionGetHistories } from '../liquidity-history/liquidityHistoryActions'
import { actionFetch } from '../portfolio/portfolioActions'
import { stakingActions } from '../staking/stakingActions'
import {
  actionFetchListFollowingPools,
  actionFetchListPools,
  actionFetchPools,
  actionToggleFollowingPool,
} from './poolsActions'
import {
  findPoolByPairSelector,
  listPoolsIDsSelector,
  listPoolsSelector,
  poolsSelector,
  tradingVolume24hSelector,
} from './poolsSelectors'

jest.mock('@/services/wallet/shadeDexV3')
const toast = watchToasts()

test('the verified pools are listed by yield, followed ones first among equals; all count for the volume', async () => {
  const { app } = poolsApp(
    [
      poolOf('aaa', 'usd', { apy: 5, volume: 0.2 }),
      poolOf('bbb', 'usd', { apy: 5, volume: 0.3 }),
      poolOf('ccc', 'usd', { apy: 9 }),
      poolOf('aaa', 'bbb', { apy: 99, volume: 7, isVerify: false }),
      poolOf('aaa', 'ccc', { apy: undefined }),
    ],
    ['gone', 'aaa-bbb', 'bbb-usd'],
  )
  await app.dispatch(actionFetchPools())
  // The unknown yield ranks highest, then 9, then the two with 5, where the followed bbb-usd
  // leads. Of the followed ids, 'gone' matches no pool and 'aaa-bbb' isn't verified, so neither is
  // listed.
  expect(listPoolsIDsSelector(app.getState())).toEqual(['aaa-ccc', 'ccc-usd', 'bbb-usd', 'aaa-usd'])
  // Volumes are rounded up pool by pool: 0.2 and 0.3 count as 1 each, and with the 7 of the
  // unverified pool that makes 9.
  expect(tradingVolume24hSelector(app.getState())).toBe('9')

  const find = findPoolByPairSelector(app.getState())
  // The unverified aaa-bbb can't be found, so the first listed pool that begins with aaa stands in
  // for it. No pool begins with usd, and a pair is not looked up in reverse.
  const found = ['aaa-usd', 'aaa-bbb', 'usd-aaa'].map(id => find({ token1Id: id.slice(0, 3), token2Id: id.slice(4) }))
  expect(found.map(pool => pool?.poolId)).toEqual(['aaa-usd', 'aaa-ccc', undefined])
})

test("a pool's texts; its view stays the same object until something in it changes", async () => {
  const { app } = poolsApp([poolOf('aaa', 'usd', { volume: 2345.5, apy: 12.3456, priceChange24H: -2.5 })])
  const view = () => listPoolsSelector(app.getState())[0]
  await app.dispatch(actionFetchPools())
  const first = view()
  // Shortened figures are cut, not rounded: 2345.5 becomes 2.34K and 12.3456 becomes 12.34.
  expect(first).toMatchObject({
    poolTitle: 'AAA / USD',
    volumeToAmountStr: '$2,345.5',
    volumeSuffixStr: '2.34K$',
    apyStr: '12.34%',
    perChange24hToStr: '-2.5%',
    perChange24hColor: COLORS.red,
    poolSizeStr: '2 AAA + 3 USD',
    exchangeRateStr: '1 AAA = 1.5 USD',
    priceStr: '1.5',
    virtualValue: { aaa: 4e9, usd: 6e6 },
  })
  await app.dispatch(actionFetchPools())
  // Checks identity, not just equal content: a reload with the same data must not produce a new
  // view.
  expect(view()).toBe(first)

  // Each toggle decides from the followed ids in the store, which the one before has reloaded, so
  // two in a row follow and then unfollow.
  for (const isFollowed of [true, false]) {
    await app.dispatch(actionToggleFollowingPool('aaa-usd'))
    expect(view()?.isFollowed).toBe(isFollowed)
  }
})

test('a failed load keeps the list and ends the wait; only the load that a screen asks for tells of it', async () => {
  const { app, client } = poolsApp([poolOf('aaa', 'usd')])
  await app.dispatch(actionFetchPools())
  client.getListPools.mockRejectedValue(new Error('down'))
  await app.dispatch(actionFetchPools())
  expect(toast.mock.calls).toEqual([[expect.stringContaining('down')]])

  jest.mocked(getShadeDexV3Instance).mockResolvedValue(undefined)
  // Called directly, the list load rejects and leaves telling the user to its caller, so the toast
  // count stays at one.
  await expect(app.dispatch(actionFetchListPools())).rejects.toThrow('The exchange can’t be reached')
  expect(toast).toHaveBeenCalledTimes(1)
  // The single empty object matches any one pool: the list from the first load is still there.
  expect(poolsSelector(app.getState())).toMatchObject({ isFetching: false, isFetched: false, listPools: [{}] })
})

test('what an account follows never shows under the next one', async () => {
  const { app, client, signIn } = poolsApp([])
  // The answer belongs to the account that asked. It arrives after the switch to the other one and
  // has to be dropped.
  const answer = holdNext(client.getListFollowingPools)
  const load = app.dispatch(actionFetchListFollowingPools())
  signIn('Other')
  answer(['aaa-usd'])
  await load
  expect(poolsSelector(app.getState()).followIds).toEqual([])
})

const loads = [actionFetchPools, actionFetch, actionGetHistories, stakingActions.actionFetchHistories]
test.each(loads)('a load also brings coins that the start couldn’t name', async load => {
  const { app } = poolsApp([])
  // Marks the coin list as failed, so that each load has a reason to fetch it again.
  app.dispatch(setListRead('shadeTokens', 'failed'))
  jest.spyOn(coinServiceClient, 'get').mockResolvedValue([{ TokenID: 'ddd', Name: 'Ddd', ShadeSymbol: 'pDDD' }])
  await app.dispatch(load())
  expect(getPrivacyDataByTokenID(app.getState())('ddd').name).toBe('Ddd')
})
