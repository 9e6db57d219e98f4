/*
 * Opens the contribute screen on the pool 'aaa-usd' and checks what its amount fields hold when a
 * coin arrives late or a balance is unread. prepare builds the store with the pool already chosen;
 * open renders the screen, lets its first loads pass and types 1 for AAA. A test that needs other
 * coins or balances at the start has to set them between the two calls.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { setListShadeToken, setListToken } from '@/screens/coins/state/tokenCreators'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { actionSetContributeID } from '../state/liquidity/liquiditySlice'
import { poolOf, poolsApp } from '../testing/poolsApp'
import ContributePool from './ContributeScreen'

jest.mock('@/services/wallet/shadeDexV3')
jest.mock('../state/home/homeActions', () => ({ actionRefresh: () => async () => {} }))
jest.mock('../state/liquidity/flowActions', () => ({
  ...jest.requireActual('../state/liquidity/flowActions'),
  // Keeps balance fetches from touching what a test has put into the store.
  actionGetBalance: () => () => {},
}))
jest.useFakeTimers()

const prepare = () => {
  const { app, client } = poolsApp([])
  Object.assign(client, {
    getListPoolsDetail: async () => [poolOf('aaa', 'usd')],
    getOTAKey: async () => 'key',
    getNFTTokenData: async () => ({ nftToken: 'free', list: [] }),
  })
  app.dispatch(actionSetContributeID({ poolId: 'aaa-usd', nftId: '' }))
  return app
}
const open = async (app: ReturnType<typeof prepare>) => {
  renderRoutes(app, { ContributePool }, { name: 'ContributePool' })
  await act(() => jest.advanceTimersByTimeAsync(300))
  fireEvent.changeText(screen.getByLabelText('AAA amount'), '1')
}
const amountOf = (symbol: string) => screen.getByLabelText(`${symbol} amount`).props['value']

test('the other amount follows once the coins that were missing are there', async () => {
  const app = prepare()
  const coins = app.getState().token.shadeTokens
  app.dispatch(setListShadeToken(coins.filter(({ tokenId }) => tokenId === 'aaa')))
  await open(app)
  await act(async () => void app.dispatch(setListShadeToken(coins)))
  // At the ratio of this pool the typed 1 AAA stands against 1.5 USD.
  expect(amountOf('USD')).toBe('1.5')
})

test('the maximum of a balance that wasn’t read takes no typed amount away', async () => {
  const app = prepare()
  // The 0 is marked as unknown, so it must not be taken for an empty balance.
  app.dispatch(setListToken(['aaa', 'usd'].map(id => ({ id, amount: 0, loading: false, isUnknown: true as const }))))
  await open(app)
  fireEvent.press(screen.getAllByText('MAX')[0]!)
  expect(amountOf('AAA')).toBe('1')
})
