/*
 * Runs the real thunk against a fake wallet with two lists. A created account goes into `accounts`
 * at once, but the thunk sees it only after the mocked reload has copied it into `listed`, as in
 * an app whose store lags behind its wallet. So the tests notice when a request doesn't wait for
 * the reload of the one before it.
 */
import { LocalStore } from '@/services/LocalStore'
import accountServices from '@/services/wallet/accountServices'
import type { Dispatch, RootState } from '@/utils/store/state'
import { actionGetNodeAccount } from './actionGetNodeAccount'

/**
 * Jest lifts the `jest.mock` calls above this line and lets their factories name only outside
 * variables that start with `mock`. The factories read it inside functions that run later, when it
 * is set.
 */
const mockWallet = { accounts: [] as object[], listed: [] as object[] }

jest.mock('@/services/wallet/accountBackup', () => ({ storeWalletAccountIdsOnAPI: async () => {} }))
jest.mock('@/screens/wallet/state/master-key/masterKeySelectors', () => ({ currentMasterKeySelector: () => ({}) }))
jest.mock('@/screens/wallet/state/master-key/loadAllMasterKeyAccounts', () => ({
  loadAllMasterKeyAccounts: () => async () => {},
}))
jest.mock('@/screens/wallet/state/reloadAccountList', () => ({
  reloadAccountList: () => async () => (mockWallet.listed = [...mockWallet.accounts]),
}))

/**
 * Built anew on each call, so a thunk that asks again after a reload sees the new list.
 */
const getState = () => ({ wallet: {}, account: { list: mockWallet.listed } }) as unknown as RootState
/**
 * Passes itself on, so nested thunks run too; a plain action object would fail here.
 */
const dispatch = ((thunk: (...given: unknown[]) => unknown) => thunk(dispatch, getState)) as Dispatch
const get = (code: string) => dispatch(actionGetNodeAccount(code))
const stored = async () => JSON.parse((await LocalStore.getAccountWithQRCode())!)

beforeEach(async () => {
  Object.assign(mockWallet, { accounts: [], listed: [] })
  await LocalStore.saveVerifyCode('')
  jest.spyOn(accountServices, 'toSerializedAccountObj').mockImplementation(account => account as never)
  // The account is in the wallet before the thunk stores its record, which lets the last test fail
  // in between.
  jest.spyOn(accountServices, 'createAccount').mockImplementation(async AccountName => {
    const account = { AccountName, PaymentAddress: 'address', ValidatorKey: 'validator', PrivateKey: 'private' }
    mockWallet.accounts.push(account)
    return account as never
  })
})

// Without the queue both calls would find an empty list and make an account each.
test('two requests at once make one account, and its private key is not stored', async () => {
  await Promise.all([get('A'), get('A')])
  expect(mockWallet.accounts).toHaveLength(1)
  expect(await stored()).toEqual({ name: 'A', AccountName: 'A', PaymentAddress: 'address', ValidatorKey: 'validator' })
})

// The first call stores A; once a verify code exists, the second returns B but must not overwrite
// A.
test('a scan leaves the account of an unfinished setup in place', async () => {
  await get('A')
  await LocalStore.saveVerifyCode('phone.1')
  expect(await get('B')).toMatchObject({ name: 'B' })
  expect(await stored()).toMatchObject({ name: 'A' })
})

// The save fails once, yet the reload still runs, so the second call finds A in the list and makes
// no other.
test('an account whose record could not be stored is found by the next try', async () => {
  jest.spyOn(LocalStore, 'saveAccountWithQRCode').mockRejectedValueOnce(new Error('The disk is full'))
  await expect(get('A')).rejects.toThrow('disk')
  await get('A')
  expect(mockWallet.accounts).toHaveLength(1)
})
