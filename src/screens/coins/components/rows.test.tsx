/*
 * Draws the rows of a coin list and checks the texts that a user would read. Each test begins with
 * a new store that holds an open account, two listed coins and a balance for ETH. Rows given a
 * `tokenId` take their figures from that store, while `Amount` and `TokenFollow` are handed theirs
 * as props. `draw` reads `store` when it is called, so a test may put another store there first.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { BIG_COINS } from '@/constants/bigCoins'
import { QIV_ID } from '@/constants/tokenIds'
import { getBalanceStart, setListShadeToken, setListToken } from '../state/tokenCreators'
import { createCoinStore, openAccount, shadeTokens, type CoinStore } from '../testing/coinStore'
import Amount from './Amount'
import TokenBasic from './TokenBasic'
import TokenFollow from './TokenFollow'
import TokenItem from './TokenItem'

const { USDT, ETH } = BIG_COINS

let store: CoinStore
beforeEach(() => {
  store = createCoinStore()
  openAccount(store)
  store.dispatch(
    setListShadeToken(
      shadeTokens(
        { TokenID: USDT, Symbol: 'USDT', Name: 'Tether', PriceUsd: 1 },
        {
          TokenID: ETH,
          Symbol: 'ETH',
          Name: 'Ether',
          PriceUsd: 2000,
          PercentChange24h: '3.14159',
          Type: 0,
          CurrencyType: 1,
        },
      ),
    ),
  )
  // At nine decimals these base units are 1.5 ETH, worth 3,000 at the price of 2000.
  store.dispatch(setListToken([{ id: ETH, amount: 1_500_000_000, loading: false }]))
})

const draw = (row: ReactNode) => render(<Provider store={store}>{row}</Provider>)

test('a coin of the wallet shows its balance, price and value; while the balance loads, no amount', () => {
  draw(<TokenItem tokenId={ETH} />)
  expect(['1.5 ETH', '2,000', '3,000'].map(text => screen.queryByText(text))).not.toContain(null)
  // The row stays mounted, so it has to follow the store by itself.
  act(() => void store.dispatch(getBalanceStart(ETH)))
  expect(screen.queryByText('1.5 ETH')).toBeNull()
})

test('the coin’s own record wins over the props; without an id nothing is drawn', () => {
  // The cast to `object` keeps these two props from the type check.
  const wrong = { name: 'Wrong', symbol: 'WRG' } as object
  draw(<TokenBasic tokenId={USDT} {...wrong} shouldShowFollowed />)
  expect(screen.getByText('Tether')).toBeTruthy()
  expect(screen.getByText('USDT (ERC20)')).toBeTruthy()
  expect(screen.queryByText('Added')).toBeNull()
  expect(draw(<TokenBasic tokenId="" />).toJSON()).toBeNull()
})

test('a balance or price that wasn’t read is not shown as 0', () => {
  // Replaces the prepared store: here no coin list is loaded and the balance is unread, so price
  // and value are missing too.
  store = createCoinStore()
  openAccount(store, null)
  draw(<TokenItem tokenId={QIV_ID} />)
  expect(screen.getAllByText(/^—( QIV)?$/)).toHaveLength(3)
  expect(screen.queryByText('$')).toBeNull()
})

test('a balance below the digits that are shown is not written as 0', () => {
  // 900 / 10^9 = 0.0000009.
  draw(<Amount amount={900} shadeDecimals={9} symbol="ETH" />)
  expect(screen.getByText('0.0000009 ETH')).toBeTruthy()
})

test('a hidden balance shows neither digits nor the currency sign', () => {
  // `hasShadeSymbol` asks for the currency sign, so its absence is the work of `hideBalance`.
  draw(<Amount amount={5} symbol="ETH" hideBalance hasShadeSymbol />)
  expect(screen.getByText('••• ETH')).toBeTruthy()
  expect(screen.queryByText('$')).toBeNull()
  draw(<Amount amount={5} hideBalance fromBalance />)
  expect(screen.getByText('•••••••')).toHaveStyle({ fontSize: 56 })
})

test('a press on the star follows the coin and doesn’t open it', () => {
  const [open, toggle] = [jest.fn(), jest.fn()]
  const coin = { tokenId: ETH, symbol: 'ETH', priceUsd: 0, change: '-0.5' }
  draw(<TokenFollow item={coin} onPress={open} handleToggleFollowToken={toggle} />)
  expect(screen.getByText('-0.5%')).toBeTruthy()
  // A price that was given as 0 is drawn, unlike one that wasn't read.
  expect(screen.getByText('0')).toBeTruthy()
  fireEvent.press(screen.getByLabelText('Follow'))
  // Only the first argument of the toggle is compared; it must be the very coin of the row.
  expect([open.mock.calls.length, toggle.mock.calls.map(([item]) => item)]).toEqual([0, [coin]])
  fireEvent.press(screen.getByText('ETH'))
  expect(open).toHaveBeenCalledTimes(1)
})
