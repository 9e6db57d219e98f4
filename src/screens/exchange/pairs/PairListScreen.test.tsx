import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { sharesApp } from '../testing/sharesApp'
import PairList from './PairListScreen'

jest.mock('@/services/wallet/shadeDexV3')

const open = async (params?: object) => {
  const { app, client } = sharesApp()
  const pair = { tokenId2: 'usd', token1Amount: 100_000.5e9, token2Amount: 2_468_135_700 }
  client.getListPair.mockResolvedValue(['aaa', 'bbb'].map((tokenId1, id) => ({ ...pair, id, tokenId1 })))
  renderRoutes(app, { PairList, PoolsList: null }, { name: 'PairList', params })
  await act(async () => {})
}

test('a search narrows the pairs, and one of them leads to the pools', async () => {
  await open({ params: { onPressPool: jest.fn() } })
  fireEvent.press(screen.getByText('Search coins'))
  fireEvent.changeText(screen.getByDisplayValue(''), 'bB')
  expect(screen.queryByText('AAA / USD')).toBeNull()
  await act(async () => fireEvent.press(screen.getByText('100,000 BBB + 2,468.13 USD')))
  expect(screen.getByText('PoolsList')).toBeTruthy()
})

test('without an opener that waits for a pool, a press does nothing', async () => {
  await open()
  fireEvent.press(screen.getByText('AAA / USD'))
  expect(screen.queryByText('PoolsList')).toBeNull()
})
