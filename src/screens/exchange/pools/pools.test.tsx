import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import TabHomeOrderLimit from '../components/pools/TabHomeOrderLimit'
import { actionFetchPools } from '../state/pools/poolsActions'
import { poolOf, poolsApp } from '../testing/poolsApp'
import PoolsListScreen from './PoolsListScreen'
import PoolsTabScreen from './PoolsTabScreen'

jest.mock('@/services/wallet/shadeDexV3')

const routes = {
  PoolsTab: PoolsTabScreen,
  PoolsList: PoolsListScreen,
  Market: TabHomeOrderLimit,
  ContributePool: null,
  OrderLimit: null,
}

const open = async (name: string, params?: object) => {
  const pools = [poolOf('aaa', 'usd', { apy: 5 }), poolOf('bbb', 'usd', { apy: 9 }), poolOf('ccc', 'aaa', { apy: 12 })]
  const { app } = poolsApp(pools, ['aaa-usd', 'gone', 'bbb-usd'])
  await app.dispatch(actionFetchPools())
  renderRoutes(app, routes, { name, params })
  await act(async () => {})
  return app
}
const listed = () => screen.queryAllByText(/^[A-Z]+ \/ [A-Z]+$/).map(({ props }) => String(props['children']))
const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Search coins'), text)

test('followed pools lead; a search looks at both coins, and ends when a star changes the list', async () => {
  await open('PoolsTab')
  expect(listed()).toEqual(['BBB / USD', 'AAA / USD', 'CCC / AAA'])
  search('CcC c')
  expect(listed()).toEqual(['CCC / AAA'])
  search('aaa')
  expect(listed()).toEqual(['AAA / USD', 'CCC / AAA'])

  await act(async () => fireEvent.press(screen.getAllByLabelText('Follow')[1]!))
  expect(listed()).toEqual(['CCC / AAA', 'BBB / USD', 'AAA / USD'])
  expect(screen.getByPlaceholderText('Search coins').props['value']).toBe('')
})

test('a tap starts a contribution, also when a push message gave a text for the handler', async () => {
  const app = await open('PoolsTab', { onPressPool: 'text' })
  fireEvent.press(screen.getByText('BBB / USD'))
  expect(screen.getByText('ContributePool')).toBeTruthy()
  expect(app.getState().shadeDexV3.liquidity.contribute).toMatchObject({ poolId: 'bbb-usd', nftId: '' })
})

test.each(['PoolsTab', 'PoolsList'])('%s only hands the pool to an opener that asks for one', async name => {
  jest.spyOn(console, 'warn').mockImplementation() // of a function among the parameters
  const onPressPool = jest.fn()
  await open(name, name === 'PoolsTab' ? { onPressPool } : { params: { onPressPool } })
  fireEvent.press(screen.getByText('BBB / USD'))
  expect(onPressPool.mock.calls.map(([poolId]) => poolId)).toEqual(['bbb-usd'])
  expect(screen.queryByText('ContributePool')).toBeNull()
})

test('the market panel lists the followed pools in their own order, and each opens the order form', async () => {
  const app = await open('Market')
  expect(listed()).toEqual(['AAA / USD', 'BBB / USD'])
  await act(async () => fireEvent.press(screen.getByText('BBB / USD')))
  expect(screen.getByText('OrderLimit')).toBeTruthy()
  expect(app.getState().shadeDexV3.orderLimit.poolId).toBe('bbb-usd')
})
