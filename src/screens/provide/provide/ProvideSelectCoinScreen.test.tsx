/*
 * Checks how the coin list loads balances: that a failure can be retried, and that a balance too
 * large for exact numbers is not overstated when it is passed to the input screen.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { stakingApp } from '@/screens/exchange/testing/stakingApp'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { accountServices } from '@/services/wallet/accountServices'
import { useParam } from '@/utils/navigation/useNavigation'
import ProvideSelectCoinScreen from './ProvideSelectCoinScreen'

jest.mock('@/services/wallet/shadeDexV3')

test('balances that fail to load are asked for again', async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  // Two balances are requested, for QIV and for `aaa`. One rejection is enough to fail the whole
  // load, and the retry gets 41 for both.
  jest.spyOn(accountServices, 'getBalance').mockRejectedValueOnce(new Error('No network')).mockResolvedValue(41)
  const params = { coins: [{ id: 'aaa', symbol: 'AAA', shadeDecimals: 0 }] }
  const name = 'PoolV2ProvideSelectCoin'
  renderRoutes(stakingApp().app, { [name]: ProvideSelectCoinScreen }, { name, params })
  fireEvent.press(await screen.findByText('Try again'))
  await screen.findByText('41')
})

test('of a balance beyond the exact numbers no more is offered than is there', async () => {
  // The chain holds 9007199254740995.
  jest.spyOn(accountServices, 'getBalance').mockResolvedValue(9_007_199_254_740_996)
  const params = { coins: [{ id: 'aaa', symbol: 'AAA', shadeDecimals: 0 }] }
  const name = 'PoolV2ProvideSelectCoin'
  // Takes the place of the input route and prints the balance that it was given.
  const PoolV2ProvideInput = () => <Text>{useParam('PoolV2ProvideInput', 'coin')?.balance}</Text>
  renderRoutes(stakingApp().app, { [name]: ProvideSelectCoinScreen, PoolV2ProvideInput }, { name, params })
  fireEvent.press(await screen.findByText(/^9,007,199/))
  // Above 2^53 a number can hold only even integers, so 9007199254740995 arrives as ...996, one
  // unit more than exists. The pattern allows digits only, which tells the raw number from the
  // grouped text in the list.
  expect(Number(screen.getByText(/^9\d+$/).props.children)).toBeLessThan(9_007_199_254_740_996)
})
