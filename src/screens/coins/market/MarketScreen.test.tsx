/*
 * Draws the Markets tab, its search and the "Add a coin" page against a real store, with the token
 * API mocked and the clock faked. Each test gets a new store with an open account. Drawing and
 * pressing both end by moving the clock on, because the screens fill in only after a frame and
 * after their loads have settled.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { formReducer } from '@/components/form/state/formSlice'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { BIG_COINS } from '@/constants/bigCoins'
import { QIV_ID } from '@/constants/tokenIds'
import { storeLink } from '@/platform/storeLink'
import { fakeLinks } from '@/platform/testing/links'
import { actionToggleMarketTab } from '@/screens/settings/state/settingSlice'
import { actionFetched, homeReducer } from '@/screens/shell/state/app-version/homeSlice'
import { accountServices } from '@/services/wallet/accountServices'
import { getTokenInfo, getTokenList } from '../api/tokenApi'
import FollowTokenScreen from '../follow/FollowTokenScreen'
import { CustomTokenModel } from '../models/CustomTokenModel'
import { setListShadeToken, setListToken } from '../state/tokenCreators'
import { createCoinStore, finishLists, openAccount, shadeTokens, type CoinStore } from '../testing/coinStore'
import MarketScreen from './MarketScreen'
import MarketSearchCoinsScreen from './MarketSearchCoinsScreen'

jest.mock('../api/tokenApi')
jest.mock('@/screens/shell/components/app-updater/AppUpdater', () => () => null)
jest.useFakeTimers()

/**
 * Each coin stands for one case. USDT has no pool, so the market leaves it out and only a search
 * finds it. The others have a pool and sort by their change: BBB with 12.5, then QIV without a
 * figure, then AAA with -3.
 */
const coins = shadeTokens(
  { TokenID: BIG_COINS.USDT, Symbol: 'USDT' },
  { TokenID: QIV_ID, Symbol: 'QIV', DefaultPoolPair: 'p' },
  { TokenID: 'a', Symbol: 'AAA', DefaultPoolPair: 'p', PercentChange24h: '-3' },
  { TokenID: 'b', Symbol: 'BBB', DefaultPoolPair: 'p', PercentChange24h: '12.5' },
)

let store: CoinStore
beforeEach(() => {
  jest.mocked(getTokenList).mockResolvedValue(coins)
  store = createCoinStore({ form: formReducer, home: homeReducer })
  openAccount(store)
  // Coin "a" alone is followed, yet the favourites are expected to show QIV as well.
  store.dispatch(setListToken([{ id: 'a', amount: 0, loading: false }]))
})

/**
 * The asynchronous variant also lets promises run between timers. Without this step useFrameDrawn
 * would stay false and the market would show its empty ground instead of a list.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(100))
const draw = async (element: ReactNode) => {
  await renderInScreen(element, { store })
  await settle()
}
const press = async (element: Parameters<typeof fireEvent.press>[0]) => {
  await fireEvent.press(element)
  await settle()
}
/**
 * Gives the symbols in the order in which they are drawn, so it checks sorting too. getAllByText
 * throws if nothing matches, so this can't be used to expect an empty list.
 */
const listed = () => screen.getAllByText(/^(USDT|QIV|AAA|BBB)$/).map(({ props }) => String(props['children']))

test('gainers come first; only favourites other than QIV have a star', async () => {
  await draw(<MarketScreen />)
  expect(listed()).toEqual(['BBB', 'QIV', 'AAA'])
  expect(screen.queryByLabelText('Follow')).toBeNull()
  await press(screen.getByLabelText('Favorites'))
  expect(listed()).toEqual(['QIV', 'AAA'])

  // The first removal fails and the second succeeds. After the failure AAA must still be listed
  // with its star, which the second press needs; after the success the service reports no followed
  // coins and AAA leaves.
  jest.spyOn(accountServices, 'removeFollowingToken').mockRejectedValueOnce(new Error('full')).mockResolvedValue()
  jest.spyOn(accountServices, 'getFollowingTokens').mockResolvedValue([])
  await press(screen.getByLabelText('Follow'))
  expect(listed()).toEqual(['QIV', 'AAA'])
  await press(screen.getByLabelText('Follow'))
  expect(listed()).toEqual(['QIV'])
})

test.each([
  ['the market', MarketScreen],
  ['"Add a coin"', FollowTokenScreen],
])('%s without coins says so once its load has failed', async (_name, Screen) => {
  // The captured reject keeps the load pending until the test ends it, so the silence before the
  // failure and the message after it can be checked apart. The mock must be set before drawing,
  // since the load starts on mount.
  let fail = (_: Error) => {}
  jest.mocked(getTokenList).mockReturnValue(new Promise((_, reject) => (fail = reject)))
  await draw(<Screen />)
  expect(screen.queryByText(/could not be loaded/)).toBeNull()
  fail(new Error('offline'))
  await settle()
  screen.getByText(/could not be loaded/)
})

test('"Add a coin" knows a coin that was minted since the start', async () => {
  finishLists(store)
  jest
    .mocked(getTokenInfo)
    .mockResolvedValueOnce([new CustomTokenModel({ TokenID: 'c', Name: 'Pebble', Symbol: 'PBL' })] as never)
  await draw(<FollowTokenScreen />)
  await press(screen.getByText('Show unverified coins'))
  screen.getByText('Pebble')
})

test('the search covers the whole market while the tab shows favourites, and finds coins without a pool', async () => {
  store.dispatch(setListShadeToken(coins))
  store.dispatch(actionToggleMarketTab('favorite'))
  await draw(<MarketSearchCoinsScreen />)
  expect(listed()).toEqual(['BBB', 'QIV', 'AAA'])
  // The leading space and the mixed case are deliberate: " uSd" must still find USDT.
  await fireEvent.changeText(screen.getByPlaceholderText('Search privacy coins'), ' uSd')
  expect(listed()).toEqual(['USDT'])
})

test.each([
  [true, 'https://get.example', [storeLink()]],
  [false, 'https://get.example', ['https://get.example']],
  [false, 'wc:any-app', []],
])('an outdated app is sent to the store (can be opened: %s), else to %s', async (hasStore, Link, opened) => {
  fakeLinks.opened = []
  // Just the store link can be refused here. In the third case "wc:any-app" would count as
  // openable, so its empty result has to come from how the fallback link is handled.
  fakeLinks.canOpen = url => hasStore || url !== storeLink()
  await draw(<MarketScreen />)
  expect(screen.queryByText('Update available')).toBeNull()
  await act(() => store.dispatch(actionFetched({ appVersion: { outdatedVersion: true, Link } })))
  await press(screen.getByText('OK'))
  expect(fakeLinks.opened).toEqual(opened)
  // Pressing OK leaves the dialog in place, because its visibility follows the outdatedVersion
  // flag in the store.
  screen.getByText('Update available')
})
