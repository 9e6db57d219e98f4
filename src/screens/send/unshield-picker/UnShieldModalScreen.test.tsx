/*
 * Renders the coin picker over a store in which one part of the start has gone missing, and checks
 * that the screen admits the gap and mends it on a pull. Both cases share one body: the mocked
 * services can deliver everything from the outset, so what is missing comes only from the state
 * dispatched before the render.
 */
import { act, screen } from '@testing-library/react-native'
import { FlatList } from 'react-native'
import { formReducer } from '@/components/form/state/formSlice'
import { BIG_COINS } from '@/constants/bigCoins'
import { getTokenList } from '@/screens/coins/api/tokenApi'
import { actionSetCoinListRead } from '@/screens/coins/state/balanceReadsSlice'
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

/**
 * An entry whose balance has not been read. The first case expects a dash for it, not the 0 that
 * it holds.
 */
const unread = [{ id: ETH, amount: 0, loading: false, isUnknown: true as const }]

// Each row leaves out one part: first the balances, with the coin listed, then the list itself,
// with the QIV balance at hand.
test.each([
  ['balances', null, unread, /^—$/],
  ['the list of followed coins', 1e9, undefined, /could not be loaded/],
])('a failed start has left out %s: the screen says so, and a pull brings them', async (_what, qiv, listed, sign) => {
  const coins = shadeTokens({ TokenID: ETH, Symbol: 'ETH' })
  const accountWallet = { name: 'Anon', isFollowedDefaultTokens: async () => true }
  jest.mocked(getDefaultAccountWalletSelector).mockReturnValue(accountWallet as never)
  jest.mocked(getTokenList).mockResolvedValue(coins)
  jest.spyOn(accountServices, 'getFollowingTokens').mockResolvedValue(unread)
  jest
    .spyOn(accountServices, 'getBalances')
    .mockImplementation(async ({ tokenIDs }) => new Map(tokenIDs.map(id => [id, 3e9])))

  const store = createCoinStore({ form: formReducer })
  openAccount(store, qiv)
  finishLists(store)
  store.dispatch(setListShadeToken(coins))
  if (listed) store.dispatch(setListToken(listed))
  else store.dispatch(actionSetCoinListRead('address', 'failed'))
  await renderRoutes(store, { UnShieldModal }, { name: 'UnShieldModal' })
  await screen.findByText(sign)
  screen.getByText(/could not be loaded/)

  // Calls the handler of the refresh control directly, in place of a pull gesture.
  await act(async () => screen.UNSAFE_getByType(FlatList).props.refreshControl.props.onRefresh())
  // The mocked balance of 3e9 shows as 3, a text that needs the read made by the pull.
  await screen.findByText('3')
  expect(screen.queryByText(/could not be loaded/)).toBeNull()
})
