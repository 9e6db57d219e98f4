/*
 * Checks the coin reducer through a real store: actions go in by the creators, and the assertions
 * read the resulting state. Each test starts with coin A at 5 and coin B at 0, which matters
 * because a zero balance gives way to a list's amount while a loaded one stays. Besides values,
 * some tests compare object identity, since unchanged records must remain the same objects. The
 * last table needs no store, as the creators themselves throw.
 */
import { actionUpdateDefaultAccount } from '@/screens/wallet/state/account/accountActions'
import { CustomTokenModel } from '../models/CustomTokenModel'
import { createCoinStore, shadeTokens, type CoinStore } from '../testing/coinStore'
import { setSelectedPrivacy } from './selectedPrivacySlice'
import {
  actionFetchedReceiveHistory,
  getBalanceFinish,
  getBalanceStart,
  setBulkToken,
  setListInternalToken,
  setListShadeToken,
  setListToken,
  setToken,
} from './tokenCreators'

const row = (id: string, amount = 0) => ({ id, amount, loading: false })

let store: CoinStore
beforeEach(() => {
  store = createCoinStore()
  store.dispatch(setListToken([row('A', 5), row('B')]))
})
const token = () => store.getState().token
const followed = () => token().followed.map(({ id, amount }) => [id, amount])

test('balances are kept when the lists come again without them', () => {
  // B had 0, so the list's 1 is taken; A had 5, so the list's 0 is not. The order is that of the
  // new list.
  store.dispatch(setListToken([row('B', 1), row('C'), row('A')]))
  expect(followed()).toEqual([
    ['B', 1],
    ['C', 0],
    ['A', 5],
  ])
  store.dispatch(setListInternalToken([new CustomTokenModel({ TokenID: 'A' })]))
  expect(token().internalTokens[0]).toMatchObject({ id: 'A', amount: 5 })
  // Carrying the amount over copies the record, and the copy must still be an instance of its
  // class.
  expect(token().internalTokens[0]).toBeInstanceOf(CustomTokenModel)
})

test('another account starts without the balances of the last one', () => {
  const choose = (PaymentAddress: string) =>
    store.dispatch(actionUpdateDefaultAccount({ name: 'Anon', PaymentAddress }))
  choose('first')
  store.dispatch(setListToken([row('A', 5)]))
  store.dispatch(setListInternalToken([new CustomTokenModel({ TokenID: 'A' })]))
  // Choosing the same address again must change nothing, so the 5 survives both in the followed
  // row and in the minted coin.
  choose('first')
  expect([followed(), token().internalTokens[0]!.amount]).toEqual([[['A', 5]], 5])
  choose('second')
  // The switch has already set A to an unknown 0, so this list finds no old balance to keep.
  store.dispatch(setListToken([row('A')]))
  expect([followed(), token().internalTokens[0]!.amount]).toEqual([[['A', 0]], 0])
})

test('one coin replaces its own row and adds none; several go to the front', () => {
  // X isn't followed, so its row is dropped without an error.
  store.dispatch(setToken(row('X', 7)))
  store.dispatch(setToken(row('B', 7)))
  expect(followed()).toEqual([
    ['A', 5],
    ['B', 7],
  ])
  store.dispatch(setBulkToken([row('B', 8), row('C', 9)]))
  expect(followed()).toEqual([
    ['B', 8],
    ['C', 9],
    ['A', 5],
  ])
  // The creator lets null through; the throw comes from the reducer, and the three rows stay
  // because the store keeps its last state.
  expect(() => store.dispatch(setBulkToken(null))).toThrow('Save tokens failed')
  expect(followed()).toHaveLength(3)
})

test('a list in which little changed keeps the records that stayed', () => {
  const list = (price: number) =>
    shadeTokens({ TokenID: 'a', Symbol: 'A' }, { TokenID: 'b', Symbol: 'B', PriceUsd: price })
  store.dispatch(setListShadeToken(list(1)))
  const before = token().shadeTokens
  store.dispatch(setListShadeToken(list(1)))
  // `toBe` asks for the very same array, although `list(1)` built new records with equal contents.
  expect(token().shadeTokens).toBe(before)
  store.dispatch(setListShadeToken(list(2)))
  expect(token().shadeTokens[0]).toBe(before[0])
  expect(token().shadeTokens[1]!.priceUsd).toBe(2)
})

test('a coin counts as loading once, until its load ends', () => {
  store.dispatch(getBalanceStart('A'))
  store.dispatch(getBalanceStart('A'))
  expect(token().isGettingBalance).toEqual(['A'])
  store.dispatch(getBalanceFinish('A'))
  expect(token().isGettingBalance).toEqual([])
})

test('a refresh keeps the page; another coin starts anew', () => {
  const page = { nextPage: 1, data: [], oversize: false, refreshing: false, notEnoughData: false }
  store.dispatch(actionFetchedReceiveHistory(page))
  // A refresh takes `oversize` from the answer but not `nextPage`: the page stays 1, not 9.
  store.dispatch(actionFetchedReceiveHistory({ ...page, nextPage: 9, refreshing: true, oversize: true }))
  expect(token().receiveHistory).toMatchObject({ page: 1, oversize: true, isFetched: true })
  store.dispatch(setSelectedPrivacy('A'))
  expect(token().receiveHistory).toMatchObject({ page: 0, oversize: false, isFetched: false, tokenId: 'A' })
  expect(store.getState().selectedPrivacy.tokenID).toBe('A')
})

// The casts to `never` get wrong arguments past the type checker, so that the checks at run time
// are reached.
test.each<[string, () => unknown, string]>([
  ['no coin', () => setToken(undefined as never), 'Token object is required'],
  ['no list', () => setListToken(undefined as never), 'Token list is required'],
  ['something else than a list', () => setListToken({} as never), 'Tokens must be an array'],
  ['no selected coin', () => setSelectedPrivacy(undefined as never), 'Privacy coin ID is required'],
])('refuses %s', (_case, create, message) => {
  expect(create).toThrow(message)
})
