/*
 * Drives a fresh coin store through dispatched actions and checks what the selectors then tell of
 * a coin, of the lists of coins and of the total held. Each test starts with an open account and
 * puts in the lists it needs; until `finishLists` runs, what is absent counts as not yet known
 * rather than as not there. Some results are compared by identity, since unchanged coins must keep
 * their objects.
 */
import { BIG_COINS } from '@/constants/bigCoins'
import { QIV_ID } from '@/constants/tokenIds'
import {
  getBalanceStart as getAccountBalanceStart,
  setListAccount,
} from '@/screens/wallet/state/account/accountActions'
import { UNKNOWN_DECIMALS } from '@/utils/numbers/decimal'
import { CustomTokenModel } from '../models/CustomTokenModel'
import type { ShadeTokenRow } from '../models/ShadeTokenModel'
import { createCoinStore, finishLists, openAccount, shadeTokens, type CoinStore } from '../testing/coinStore'
import {
  availableTokensSelector,
  isGettingBalance,
  marketTokens,
  totalShieldedTokensSelector,
  unFollowTokensSelector,
} from './coinLists'
import { getPrivacyDataByTokenID, selectedPrivacy } from './coinLookup'
import { getBalanceStart, setListInternalToken, setListShadeToken, setListToken, setToken } from './tokenCreators'
import { allTokensIDsSelector } from './tokenSelectors'

const { USDT, ETH } = BIG_COINS
const usdt = { TokenID: USDT, Symbol: 'USDT', PriceUsd: 1 }
const eth = { TokenID: ETH, Symbol: 'ETH', PriceUsd: 2.5, PercentChange24h: '-3' }
const qiv = { TokenID: QIV_ID, Symbol: 'QIV', PriceUsd: 0.5 }

let store: CoinStore
beforeEach(() => {
  store = createCoinStore()
  openAccount(store, 2e9)
})
const list = (...rows: ShadeTokenRow[]) => store.dispatch(setListShadeToken(shadeTokens(...rows)))
const follow = (id: string, amount = 0) => store.dispatch(setListToken([{ id, amount, loading: false }]))
const find = (id?: string) => getPrivacyDataByTokenID(store.getState())(id)

test('finds a coin in either letter case, with its price, balance and place', () => {
  list(usdt, eth)
  follow(ETH, 7)
  expect(find(ETH.toUpperCase())).toMatchObject({
    tokenId: ETH,
    amount: 7,
    priceUsd: 2.5,
    change: '-3',
    isFollowed: true,
    priority: 4,
  })
  expect(find(QIV_ID)).toMatchObject({ amount: 2e9, priority: 0, isFollowed: false })
  // No list names this id, so it gets the symbol of a minted coin and a place behind the others:
  // 26, against 4 for ETH and 0 for QIV.
  expect(find('ab'.repeat(32))).toMatchObject({ symbol: 'QLN', priority: 26, change: '0' })
  expect([find(''), find({} as never), selectedPrivacy(store.getState())]).toEqual([{}, {}, {}])
})

test('a coin has no amounts until a list that may name it was read', () => {
  store.dispatch(setListInternalToken([new CustomTokenModel({ TokenID: 'minted', Name: 'Apple' })]))
  follow('minted', 5)
  expect([find('minted'), find('other')].map(({ isUnread }) => isUnread)).toEqual([true, true])
  // The followed 5 is withheld as 0: with its decimals unknown it can't be turned into a sum of
  // coins.
  expect(find('minted')).toMatchObject({ amount: 0, isBalanceUnknown: true, shadeDecimals: UNKNOWN_DECIMALS })
  expect(find('other').isBalanceUnknown).toBe(false)
  expect(find(QIV_ID)).toMatchObject({ amount: 2e9, isUnread: false, isBalanceUnknown: false })
  // Coins of both kinds stand in the coin service's list.
  list(usdt)
  expect([find('minted'), find('other')].map(({ isUnread }) => isUnread)).toEqual([false, true])
  expect(find('minted').isBalanceUnknown).toBe(false)
  // Once the lists are finished, being named nowhere is final: 'other' counts as read, with 0
  // decimals.
  finishLists(store)
  expect(find('other')).toMatchObject({ isUnread: false, shadeDecimals: 0 })
})

test('knows no price without the dollar coin, unless the whole list lacks it', () => {
  list(eth)
  // ETH's own 2.5 isn't shown while the USDT row is missing.
  expect(find(ETH)).toMatchObject({ priceUsd: 0, priceQiv: 0, change: '0', isPriceUnknown: true })
  expect(totalShieldedTokensSelector(store.getState())).toBe(0)
  list(usdt, eth)
  // QIV has no row yet, and the unfinished list may still bring one.
  expect([ETH, QIV_ID].map(id => find(id).isPriceUnknown)).toEqual([false, true])
  finishLists(store)
  expect(find(QIV_ID).isPriceUnknown).toBe(false)
})

test('a new price or balance works out that coin alone', () => {
  list(usdt, eth, qiv)
  const [first] = [marketTokens(store.getState())]
  list(usdt, { ...eth, PriceUsd: 3 }, qiv)
  const second = marketTokens(store.getState())
  // Compared by identity: only ETH at index 1, whose price went from 2.5 to 3, is a new object.
  expect(second.map((coin, i) => coin === first[i])).toEqual([true, false, true])
  // The balance of an unlisted coin must leave even the array itself the same.
  store.dispatch(setToken({ id: 'unknown', amount: 1, loading: false }))
  expect(marketTokens(store.getState())).toBe(second)
  // Another account: the address in every record is another one.
  openAccount(store, 0, 'other')
  expect(marketTokens(store.getState()).every(coin => coin.paymentAddress === 'other')).toBe(true)
})

test('lists each known coin once, those of this chain first, nameless ones never', () => {
  const minted = [
    { TokenID: 'c1', Name: 'Apple' },
    { TokenID: ETH, Name: 'x' },
    { TokenID: 'c2', Name: '' },
  ]
  store.dispatch(setListInternalToken(minted.map(row => new CustomTokenModel(row))))
  list(usdt, eth, qiv)
  follow(USDT)
  const ids = (coins: readonly { tokenId?: string }[]) => coins.map(({ tokenId }) => tokenId)
  // ETH stands on both lists and keeps the place of its minted row, ahead of USDT; 'c2' drops out
  // for its empty name.
  expect(ids(marketTokens(store.getState()))).toEqual(['c1', ETH, USDT, QIV_ID])
  expect(ids(availableTokensSelector(store.getState()))).toEqual(['c1', ETH, USDT])
  expect(ids(unFollowTokensSelector(store.getState()))).toEqual(['c1', ETH])
  // The plain ids follow another order and keep the nameless 'c2'.
  expect(allTokensIDsSelector(store.getState())).toEqual([QIV_ID, USDT, ETH, 'c1', 'c2'])
})

test('adds up what is held: QIV once, unlisted coins not at all', () => {
  list(usdt, eth, qiv)
  const held = [ETH, QIV_ID, 'unlisted'].map(id => ({ id, amount: 1e9, loading: false }))
  store.dispatch(setListToken(held))
  // In dollars, still scaled like base units: 1e9 × 2.5 for ETH and 2e9 × 0.5 for QIV make 3.5e9.
  // QIV counts with the account's 2e9, not with the 1e9 of its row here.
  expect(totalShieldedTokensSelector(store.getState())).toBe(3.5e9)
  store.dispatch(setListAccount([{ name: 'Anon', value: null }]))
  // A `null` balance adds nothing, which leaves ETH's 2.5e9.
  expect(totalShieldedTokensSelector(store.getState())).toBe(2.5e9)
})

test('QIV is loading while the account’s balance is', () => {
  store.dispatch(getBalanceStart(ETH))
  expect(isGettingBalance(store.getState())).toEqual([ETH])
  // The load of an account that isn't in use says nothing of QIV here; that of 'Anon' adds it.
  store.dispatch(getAccountBalanceStart('Other'))
  expect(isGettingBalance(store.getState())).toEqual([ETH])
  store.dispatch(getAccountBalanceStart('Anon'))
  expect(isGettingBalance(store.getState())).toEqual([ETH, QIV_ID])
})
