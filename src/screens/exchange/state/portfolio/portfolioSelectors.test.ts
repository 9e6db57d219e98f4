/*
 * Runs the real load action over a mocked client and reads the result back through the selectors,
 * so slice, action and selectors are checked together. Each test first builds its shares, then
 * dispatches the load, and only then selects.
 */
import type { LiquidityShare } from 'chain-sdk'
import { setListShadeToken } from '@/screens/coins/state/tokenCreators'
import { shareOf, sharesApp } from '../../testing/sharesApp'
import { actionFetch } from './portfolioActions'
import * as select from './portfolioSelectors'

jest.mock('@/services/wallet/shadeDexV3')

const loaded = async (...shares: LiquidityShare[]) => {
  const { app } = sharesApp(shares)
  await app.dispatch(actionFetch())
  return app.getState()
}

test('a share shows its part of the pool and its rewards; a coin without a price adds no dollars', async () => {
  const state = await loaded(shareOf('free', { rewards: { usd: 1_234_567, bbb: 5 } }))
  // The 1,234,567 units are 1.234567 USD and, at a dollar each, 1,234,567,000 billionths. The text
  // cuts that to $1.234 where rounding would give $1.235. The 5 units of BBB are listed as a fee
  // but add nothing to the sum.
  expect(select.getDataByShareIdSelector(state)('free-aaa-usd')).toMatchObject({
    principalUSD: '$1.75',
    shareStr: '25%',
    exchangeRateStr: '1 AAA = 1.5 USD',
    rewardUSDSymbolStr: '$1.234',
    totalRewardAmount: 1_234_567_000,
    disableBtn: false,
    hookFactoriesDetail: [
      { label: 'APR', valueText: '1%' },
      { label: 'AAA Balance', valueText: '0.5 AAA' },
      { label: 'USD Balance', valueText: '0.75 USD' },
      { label: 'Fees collected', valueText: '1.234567 USD' },
      { label: 'Fees collected', valueText: '0.000000005 BBB' },
    ],
  })
})

test.each([{ poolId: 'gone' }, { totalShare: 0, share: 0 }, { tokenId1: 'bbb', tokenId2: 'bbb' }])(
  'a share with %j is worth nothing',
  async odd => {
    const state = await loaded(shareOf('busy', odd))
    expect(select.listShareSelector(state)).toMatchObject([{ principalUSD: '$0', validNFT: false, disableBtn: true }])
    expect(select.totalShareUSDSelector(state)).toBe('$0')
  },
)

test('without prices, or without an answer, no total passes for $0', async () => {
  const { app, client } = sharesApp([shareOf('free', { rewards: { usd: 1 } })])
  const totals = () => [select.totalShareSelector(app.getState()), select.totalShareUSDSelector(app.getState())]
  // Only the first answer fails, so the second dispatch below loads normally.
  client.getListShare.mockRejectedValueOnce(new Error('offline'))
  await app.dispatch(actionFetch())
  expect(totals()).toEqual(['—', '—'])
  await app.dispatch(actionFetch())
  expect(totals()).not.toContain('—')
  // The shares stay and their coins go, so the dashes now come from missing prices and not from a
  // missing answer.
  app.dispatch(setListShadeToken([]))
  expect([...totals(), select.listShareSelector(app.getState())[0]!.principalUSD]).toEqual(['—', '—', '—'])
})

test('an emptied share leaves the portfolio, but its rewards are listed and counted', async () => {
  const state = await loaded(
    shareOf('small', { rewards: { aaa: 1e9 }, withdrawable: true }),
    shareOf('none'),
    shareOf('emptied', { share: 0, rewards: { usd: 3e6 }, withdrawable: true }),
  )
  expect(select.listShareIDsSelector(state)).toEqual(['small-aaa-usd', 'none-aaa-usd'])
  expect(select.listRewardSelector(state).map(({ nftId }) => nftId)).toEqual(['emptied', 'small'])
  // Rewards are $3 from the emptied share and $2 from the small one. Principal is $1.75 from each
  // of the other two, and the emptied share adds none.
  expect([select.totalShareSelector(state), select.totalShareUSDSelector(state)]).toEqual(['$5', '$3.5'])
})
