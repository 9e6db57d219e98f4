import { act, screen } from '@testing-library/react-native'
import { FlatList } from 'react-native'
import { formReducer } from '@/components/form/state/formSlice'
import { BIG_COINS } from '@/constants/bigCoins'
import { getTokenList } from '@/screens/coins/api/tokenApi'
import { getDefaultAccountWalletSelector } from '@/screens/coins/state/coinLists'
import { setListShadeToken, setListToken } from '@/screens/coins/state/tokenCreators'
import { createCoinStore, finishLists, openAccount, shadeTokens } from '@/screens/coins/testing/coinStore'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { accountServices } from '@/services/wallet/accountServices'
import UnShieldModal from './UnShieldModalScreen'

jest.mock('@/screens/coins/api/tokenApi')
jest.mock('@/screens/coins/state/coinLists', () => ({
  ...jest.requireActual('@/screens/coins/state/coinLists'),
  getDefaultAccountWalletSelector: jest.fn(),
}))

const { ETH } = BIG_COINS

test('balances that a failed start has left out are said to be missing, and a pull brings them', async () => {
  const coins = shadeTokens({ TokenID: ETH, Symbol: 'ETH' })
  const followed = [{ id: ETH, amount: 0, loading: false, isUnknown: true as const }]
  const accountWallet = { name: 'Anon', isFollowedDefaultTokens: async () => true }
  jest.mocked(getDefaultAccountWalletSelector).mockReturnValue(accountWallet as never)
  jest.mocked(getTokenList).mockResolvedValue(coins)
  jest.spyOn(accountServices, 'getFollowingTokens').mockResolvedValue(followed)
  jest
    .spyOn(accountServices, 'getBalances')
    .mockImplementation(async ({ tokenIDs }) => new Map(tokenIDs.map(id => [id, 3e9])))

  const store = createCoinStore({ form: formReducer })
  openAccount(store, null)
  finishLists(store)
  store.dispatch(setListShadeToken(coins))
  store.dispatch(setListToken(followed))
  renderRoutes(store, { UnShieldModal }, { name: 'UnShieldModal' })
  await screen.findByText('—')
  screen.getByText(/could not be loaded/)

  await act(async () => screen.UNSAFE_getByType(FlatList).props.refreshControl.props.onRefresh())
  await screen.findByText('3')
  expect(screen.queryByText(/could not be loaded/)).toBeNull()
})
