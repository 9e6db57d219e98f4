/*
 * Checks which coins `withTokenVerified` puts in its sections, in what order, and how a search
 * changes them. A small screen prints the market section as one line and hands all sections to the
 * real `ListAllToken`. Coins, followed state and market tab come from the store, the order from
 * props, and the search text from the header's form.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { change, formReducer } from '@/components/form/state/formSlice'
import { searchBoxConfig } from '@/components/header-search/searchBoxConfig'
import { renderInScreen } from '@/components/testing/renderInScreen'
import ListAllToken from '@/components/token/ListAllToken'
import { BIG_COINS } from '@/constants/bigCoins'
import { QIV_ID } from '@/constants/tokenIds'
import { actionToggleMarketTab } from '@/screens/settings/state/settingSlice'
import { marketTokens } from '../state/coinLists'
import type { CoinView } from '../state/coinLookup'
import { setListShadeToken, setListToken } from '../state/tokenCreators'
import { createCoinStore, openAccount, shadeTokens, type CoinStore } from '../testing/coinStore'
import { withTokenVerified, type TokenVerifiedProps } from './withTokenVerified'

const { form, searchBox } = searchBoxConfig
const symbols = ({ data }: { data: readonly CoinView[] }) => data.map(({ symbol }) => symbol).join(' ')

/**
 * Symbols joined on one line let a test compare members and order at once.
 */
const Screen = withTokenVerified(({ tokensFactories, ...toggle }: TokenVerifiedProps) => (
  <>
    <Text>market: {symbols(tokensFactories[2])}</Text>
    <ListAllToken {...toggle} tokensFactories={tokensFactories} renderItem={({ item }) => <Text>{item.symbol}</Text>} />
  </>
))

/**
 * Each coin tests a rule: USDT and CCC have no pool pair, so the market leaves them out, although
 * CCC's 50 would come first in falling order. QIV's empty change counts as 0. DDD and EEE are
 * unverified.
 */
const coins = () =>
  shadeTokens(
    { TokenID: BIG_COINS.USDT, Symbol: 'USDT' },
    { TokenID: QIV_ID, Symbol: 'QIV', DefaultPoolPair: 'p', PercentChange24h: '' },
    { TokenID: 'a', Symbol: 'AAA', ContractID: '0xAbC', DefaultPoolPair: 'p', PercentChange24h: '3' },
    { TokenID: 'b', Symbol: 'BBB', DefaultPoolPair: 'p', PercentChange24h: '12.5' },
    { TokenID: 'c', Symbol: 'CCC', PercentChange24h: '50' },
    { TokenID: 'd', Symbol: 'DDD', DefaultPoolPair: 'p', Verified: false, PercentChange24h: '-1' },
    { TokenID: 'e', Symbol: 'EEE', DefaultPoolPair: 'p', Verified: false },
  )

// The list draws its later rows after a while.
jest.useFakeTimers()

let store: CoinStore
beforeEach(() => {
  store = createCoinStore({ form: formReducer })
  openAccount(store)
  store.dispatch(setListShadeToken(coins()))
  // Being in the wallet makes DDD a followed coin, even with an amount of 0; EEE stays unfollowed
  // and so out of the market.
  store.dispatch(setListToken([{ id: 'd', amount: 0, loading: false }]))
})

/**
 * The market's coins are read here, once, so the store must be filled before this call.
 */
const draw = (order?: 'asc' | 'desc') =>
  renderInScreen(
    <Screen
      availableTokens={marketTokens(store.getState())}
      {...(order && { filterField: 'change', orderField: order })}
    />,
    { store: store as never },
  )
const search = (text: string) => act(() => void store.dispatch(change(form, searchBox, text)))

// Falling order is 12.5, 3, 0, -1. The favourites keep QIV, which needs no following, and DDD.
test.each<['asc' | 'desc' | undefined, string, string]>([
  [undefined, 'all', 'QIV AAA BBB DDD'],
  ['desc', 'all', 'BBB AAA QIV DDD'],
  ['asc', 'all', 'DDD QIV AAA BBB'],
  ['desc', 'favorite', 'QIV DDD'],
])('the market in order %s on the tab "%s"', (order, tab, expected) => {
  store.dispatch(actionToggleMarketTab(tab))
  draw(order)
  expect(screen.getByText(`market: ${expected}`)).toBeTruthy()
})

test('the search finds coins by any text of theirs; ending it hides the unverified ones again', () => {
  draw()
  // The contract is stored as `0xAbC`, so upper and lower case must not matter.
  search('0XABC')
  expect([screen.queryByText('AAA'), screen.queryByText('BBB')]).toEqual([expect.anything(), null])
  search('dd')
  expect(screen.queryByText('DDD')).toBeNull()
  fireEvent.press(screen.getByText('Show unverified coins'))
  expect(screen.getByText('DDD')).toBeTruthy()
  // Emptying the box after a search switches the toggle off again; BBB coming back shows that the
  // filter is gone as well.
  search('')
  expect(screen.getByText('BBB')).toBeTruthy()
  expect(screen.queryByText('DDD')).toBeNull()
})
