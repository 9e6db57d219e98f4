/*
 * Checks the account reducer together with its selectors. Each test folds a few actions through
 * the real account and wallet reducers, without a store, and looks at the resulting state, mostly
 * through the selectors.
 */
import type { UnknownAction } from 'redux'
import { Wallet } from 'chain-sdk'
import { chunkedStorage } from '@/services/chunkedStorage'
import type { RootState } from '@/utils/store/state'
import { setWallet, walletReducer } from '../walletSlice'
import * as actions from './accountActions'
import accountSelectors, { listNFTTokenSelector } from './accountSelectors'
import { accountReducer, type AccountEntry, type NFTTokenData } from './accountSlice'

const alice: AccountEntry = { name: 'Alice', AccountName: 'Alice', PaymentAddress: 'a', PrivateKey: '1', OTAKey: 'ota' }
/**
 * The two names differ, so a lookup by `AccountName` can be told from one by `name`.
 */
const bob: AccountEntry = { name: 'Bob', AccountName: 'Robert', PaymentAddress: 'b', PrivateKey: '2' }

/**
 * Begins with an empty object, so each reducer falls back to its own initial state. The 'start'
 * action makes that happen even when no action is given; `stateAfter()` would otherwise be `{}`
 * without an `account`.
 */
const stateAfter = (...done: UnknownAction[]) => {
  const reduce = (state: Partial<RootState>, action: UnknownAction) =>
    ({ account: accountReducer(state.account, action), wallet: walletReducer(state.wallet, action) }) as RootState
  return [{ type: 'start' }, ...done].reduce(reduce, {} as RootState)
}
const listed = actions.setListAccount([alice, bob])
/**
 * An account in use is given only for a wallet with a `Name`, so one is set here.
 */
const open = setWallet(Object.assign(new Wallet(), { Name: 'open' }))

test('the list', () => {
  // A copy, because the test changes it below and `alice` is shared with the other tests.
  const entries = [{ ...alice }]
  const state = stateAfter(actions.setListAccount(entries))
  entries[0]!.name = 'changed'
  expect(state.account.list).toEqual([alice])

  const names = (...done: UnknownAction[]) => stateAfter(listed, ...done).account.list.map(({ name }) => name)
  expect(names(actions.setAccount({ ...bob, name: 'Bert' }))).toEqual(['Alice', 'Bert'])
  expect(names(actions.setAccount({ name: 'new', PaymentAddress: 'c' }))).toEqual(['Alice', 'Bob'])
  expect(names(actions.removeByPrivateKey('1'))).toEqual(['Bob'])
  // The throw comes from the action creator, before any reducer runs.
  expect(() => actions.setListAccount({} as never)).toThrow('Accounts must be an array')
})

test('balances that are loading', () => {
  const start = actions.getBalanceStart('Alice')
  expect(stateAfter(start, start).account.isGettingBalance).toEqual(['Alice'])
  expect(stateAfter(start, start, actions.getBalanceFinish('Alice')).account.isGettingBalance).toEqual([])
})

test('the account in use: the chosen one, else the first; none without an open wallet', () => {
  const { defaultAccount, defaultAccountBalanceSelector, otaKeyOfDefaultAccountSelector } = accountSelectors
  const chosen = actions.actionUpdateDefaultAccount(bob)
  expect(defaultAccount(stateAfter(listed, open, chosen))).toMatchObject({ accountName: 'Bob', paymentAddress: 'b' })
  expect(defaultAccount(stateAfter(listed, open))).toMatchObject({ accountName: 'Alice', privateKey: '1' })
  // Nothing at all, a wallet without accounts, and accounts without a wallet: the spread of an
  // undefined entry or the `{}` branch gives an empty record, from which the balance reads 0.
  for (const state of [stateAfter(), stateAfter(open), stateAfter(listed)]) {
    expect(defaultAccount(state)).toEqual({})
    expect([defaultAccountBalanceSelector(state), otaKeyOfDefaultAccountSelector(state)]).toEqual([0, undefined])
  }
})

test('accounts are found by either name, and what did not change stays the same object', () => {
  const { defaultAccount, getAccountByName, getAccountByNameSelector, listAccount } = accountSelectors
  const state = stateAfter(listed, open)
  expect(getAccountByName(state)('Robert')).toBe(listAccount(state)[1])
  expect(getAccountByNameSelector(state)('Bob')).toBe(listAccount(state)[1])
  // Changes a flag but not the list, the default name or the wallet, so the selectors' inputs keep
  // their references and the earlier results are reused.
  const busy = { ...state, account: accountReducer(state.account, actions.actionFetchingCreateAccount()) }
  expect(defaultAccount(busy)).toBe(defaultAccount(state))
  expect(getAccountByName(busy)).toBe(getAccountByName(state))
})

test('the wallet’s own object of the account in use', async () => {
  const wallet = await new Wallet().import(
    'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong',
    'key',
    'name',
    chunkedStorage,
  )
  const { defaultAccountWalletSelector } = accountSelectors
  const withWallet = stateAfter(setWallet(wallet), actions.setListAccount(await wallet.listAccount()))
  // `toBe` asks for the very object that the wallet holds, not an equal copy.
  expect(defaultAccountWalletSelector(withWallet)).toBe(wallet.MasterAccount.child[0])
  expect(defaultAccountWalletSelector(stateAfter(listed))).toBeNull()
})

test('access tickets', () => {
  const { getValidAmountNFTSelector, getValidRealAmountNFTSelector, isFetchingNFTSelector, nftTokenDataSelector } =
    accountSelectors
  // 'spent' fails both checks: '0.5' has no whole unit, and `realAmount` is 0.
  const list = [
    { nftToken: 'spent', amount: '0.5', realAmount: 0 },
    { nftToken: 'free', amount: '12.9', realAmount: 3 },
  ]
  const tickets: NFTTokenData = { nftToken: 'free', initNFTToken: true, list }
  const state = stateAfter(actions.actionSetFetchingNFT(), actions.actionFetchedNFT(tickets))
  expect(isFetchingNFTSelector(state)).toBe(false)
  // `map` also passes an index, but the remembered function takes its key from the first argument.
  expect(['spent', 'free', undefined].map(getValidRealAmountNFTSelector(state))).toEqual([undefined, 'free', undefined])
  // 'spent' and 'unknown' both end at the fallback `nftToken`, which is 'free'.
  expect(['spent', 'free', 'unknown'].map(getValidAmountNFTSelector(state))).toEqual(['free', 'free', 'free'])

  expect(nftTokenDataSelector(stateAfter())).toMatchObject({ invalidNFTToken: true, titleStr: '' })
  const none = stateAfter(actions.actionFetchedNFT({ ...tickets, initNFTToken: false }))
  expect(nftTokenDataSelector(none)).toMatchObject({
    invalidNFTToken: true,
    titleStr: expect.stringMatching(/^Welcome!/),
  })
  expect(listNFTTokenSelector(stateAfter())).toEqual([])
})

test.each([
  ['a', 'free'],
  ['b', ''],
])('while the tickets of %s load after those of a, the ticket to use is "%s"', (owner, nftToken) => {
  const loaded = actions.actionFetchedNFT({ nftToken: 'free', initNFTToken: true, list: [] })
  // The first request notes 'a' as owner. A second one for 'a' keeps 'free'; one for 'b' resets
  // the ticket to '' before any answer.
  const state = stateAfter(actions.actionSetFetchingNFT('a'), loaded, actions.actionSetFetchingNFT(owner))
  expect(accountSelectors.nftTokenDataSelector(state)).toMatchObject({ nftToken })
})
