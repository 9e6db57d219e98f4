import { act, fireEvent, screen } from '@testing-library/react-native'
import { setListShadeToken } from '@/screens/coins/state/tokenCreators'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { actionSetContributeID } from '../state/liquidity/liquiditySlice'
import { poolOf, poolsApp } from '../testing/poolsApp'
import ContributePool from './ContributeScreen'

jest.mock('@/services/wallet/shadeDexV3')
jest.mock('../state/home/homeActions', () => ({ actionRefresh: () => async () => {} }))
jest.mock('../state/liquidity/flowActions', () => ({
  ...jest.requireActual('../state/liquidity/flowActions'),
  actionGetBalance: () => () => {},
}))
jest.useFakeTimers()

test('the other amount follows once the coins that were missing are there', async () => {
  const { app, client } = poolsApp([])
  Object.assign(client, {
    getListPoolsDetail: async () => [poolOf('aaa', 'usd')],
    getOTAKey: async () => 'key',
    getNFTTokenData: async () => ({ nftToken: 'free', list: [] }),
  })
  const coins = app.getState().token.shadeTokens
  app.dispatch(setListShadeToken(coins.filter(({ tokenId }) => tokenId === 'aaa')))
  app.dispatch(actionSetContributeID({ poolId: 'aaa-usd', nftId: '' }))
  renderRoutes(app, { ContributePool }, { name: 'ContributePool' })
  await act(() => jest.advanceTimersByTimeAsync(300))
  fireEvent.changeText(screen.getByLabelText('AAA amount'), '1')
  await act(async () => void app.dispatch(setListShadeToken(coins)))
  expect(screen.getByLabelText('USD amount').props['value']).toBe('1.5')
})
