import { fireEvent, screen } from '@testing-library/react-native'
import { stakingApp } from '@/screens/exchange/testing/stakingApp'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { accountServices } from '@/services/wallet/accountServices'
import ProvideSelectCoinScreen from './ProvideSelectCoinScreen'

jest.mock('@/services/wallet/shadeDexV3')

test('balances that fail to load are asked for again', async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  jest.spyOn(accountServices, 'getBalance').mockRejectedValueOnce(new Error('No network')).mockResolvedValue(41)
  const params = { coins: [{ id: 'aaa', symbol: 'AAA', shadeDecimals: 0 }] }
  const name = 'PoolV2ProvideSelectCoin'
  renderRoutes(stakingApp().app, { [name]: ProvideSelectCoinScreen }, { name, params })
  fireEvent.press(await screen.findByText('Try again'))
  await screen.findByText('41')
})
