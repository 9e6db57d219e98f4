/** Accounts of this phone that the API service has not heard of. */
import { Wallet } from 'chain-sdk'
import type { Answer } from '@/platform/testing/http'
import { chunkedStorage } from '@/services/chunkedStorage'
import { clearAllCaches } from '@/services/memoryCache'
import { addUnlistedAccounts, backupKeyOf, storeWalletAccountIdsOnAPI } from '@/services/wallet/accountBackup'
import { walletManager } from '@/services/wallet/walletManager'
import { until } from '@/utils/async/wait'
import { accountNames, apiService, newPhone, settled, startApp, type App } from '../testing/app'
import { defaultAccountSelector, listAccountSelector } from './account/accountSelectors'
import { actionFetchCreateAccount } from './account/actionFetchCreateAccount'
import { actionFetchImportAccount } from './account/actionFetchImportAccount'
import { removeAccount } from './account/removeAccount'
import { importMasterKey } from './master-key/importMasterKey'
import { initMasterKey } from './master-key/initMasterKey'
import { loadAllMasterKeyAccounts, refreshAllMasterKeyAccounts } from './master-key/loadAllMasterKeyAccounts'
import { isLoadingAllMasterKeyAccountSelector, listAllMasterKeyAccounts } from './master-key/masterKeySelectors'
import { switchMasterKey } from './master-key/switchMasterKey'
import { walletSelector } from './walletSlice'

// The factory hands out the helper module, whose `inBackground` records every promise it is given.
// That is what lets `settled` wait for reports that the app starts without awaiting them.
jest.mock('@/utils/async/inBackground', () => require('../testing/app'))

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'

let app: App
const wallet = () => walletSelector(app.getState())!
/**
 * Gives undefined, not an empty array, when the service has never had a list for this phrase.
 */
const listed = () => apiService.backups.get(backupKeyOf(wallet()))?.map(({ AccountID, Name }) => `${AccountID} ${Name}`)
const setList = (...names: [id: number, name: string][]) =>
  apiService.backups.set(
    backupKeyOf(wallet()),
    names.map(([AccountID, Name]) => ({ AccountID, Name })),
  )

/**
 * Awaiting the thunk is not enough: `addUnlistedAccounts` goes through `inBackground`, so the
 * service's list may still change until `settled` returns.
 */
const run = async (work: Promise<unknown>) => {
  await work
  await settled()
}
const create = (accountName: string) => run(app.dispatch(actionFetchCreateAccount({ accountName })))
const sync = () => run(app.dispatch(loadAllMasterKeyAccounts()))

/**
 * Starts a new store on whatever the phone holds at that moment. `newPhone` has to run before it,
 * since that empties the storage and sets up the answers to requests.
 */
const firstRun = () => {
  app = startApp()
  return run(app.dispatch(initMasterKey('Alice', ALICE)))
}

beforeEach(async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
  await firstRun()
})

// None of these answers holds a usable list. Each must count as "unknown", because an empty list
// would mean that nothing is backed up yet.
test.each<Answer>([
  { status: 500 },
  { data: '<html>' },
  { data: { Result: true } },
  { data: { Result: [] } },
  { data: { Result: { Accounts: 'none' } } },
])('one made while the list is answered with %j is reported later, and comes back with the phrase', async answer => {
  setList([0, 'Anon'], [5, 'Elsewhere'])
  apiService.listAnswer = answer
  await create('Savings')
  // The stored list stays as it was: Savings is not added and Elsewhere is not lost. The phone
  // itself has two accounts, Anon and Savings.
  expect(listed()).toEqual(['0 Anon', '5 Elsewhere'])
  expect(listAllMasterKeyAccounts(app.getState())).toHaveLength(2)

  apiService.listAnswer = undefined
  await sync()
  // `newPhone` empties the service's lists too, so they are copied first and put back afterwards.
  // On the second phone only the phrase and this list can bring the accounts back.
  const backups = [...apiService.backups]
  newPhone()
  for (const [key, list] of backups) apiService.backups.set(key, list)
  await firstRun()
  expect(accountNames(app).Alice).toEqual(['Anon', 'Elsewhere', 'Savings'])
})

test('one that came over from the masterless keychain is reported', async () => {
  // Made outside the app, so that the private key belongs to the second account of Bob's phrase,
  // id 1. Imported as Gift it has no phrase; importing the phrase must then take it over with that
  // name and report it.
  const second = await (await new Wallet().import(BOB, 'key', 'elsewhere', chunkedStorage)).createNewAccount('x')
  await run(app.dispatch(actionFetchImportAccount({ accountName: 'Gift', privateKey: second.getPrivateKey() })))
  await run(app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB })))
  expect(listed()).toEqual(['0 Anon', '1 Gift'])
})

test('no entry is dropped or renamed; what was deleted here is neither sent nor brought back', async () => {
  // While reads fail, the new accounts are not reported, so the service's list can be set by hand
  // below.
  apiService.listAnswer = { status: 500 }
  for (const name of ['Listed', 'Unlisted', 'Kept']) await create(name)
  // The ids follow the order of creation: Anon 0, Listed 1, Unlisted 2, Kept 3. The slice removes
  // Listed and Unlisted.
  for (const account of listAccountSelector(app.getState()).slice(1, 3)) await run(app.dispatch(removeAccount(account)))
  setList([1, 'Listed'], [0, 'Named elsewhere'])
  apiService.listAnswer = undefined
  await sync()
  // Entry 1 stays although its account was removed here, entry 0 keeps its foreign name, and only
  // 3 is appended. On the phone, 0 is still called Anon, as `addMissing` skips ids that the wallet
  // has or that were deleted.
  expect(listed()).toEqual(['1 Listed', '0 Named elsewhere', '3 Kept'])
  expect(accountNames(app).Alice).toEqual(['Anon', 'Kept'])
})

test('of two changes at once the later one builds on the earlier', async () => {
  setList([7, 'Deleted here'])
  wallet().deletedAccountIds!.push(7)
  // Started together on one list, from which 7 has to go and to which 0 has to come. A write based
  // on a list read before the other change would undo that change.
  await Promise.all([storeWalletAccountIdsOnAPI(wallet()), addUnlistedAccounts(wallet())])
  expect(listed()).toEqual(['0 Anon'])
})

const allAccounts = () => listAllMasterKeyAccounts(app.getState()).map(({ FullName }) => FullName)

test('a silent service holds the accounts of this phone back for a moment only; its late answer still counts', async () => {
  let answer!: (accounts: { id: number; name: string }[]) => void
  // Only the first read hangs. The promise runs its callback at once, so `answer` is set before
  // anything is dispatched.
  jest.spyOn(walletManager, 'readWalletAccounts').mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  const loaded = app.dispatch(loadAllMasterKeyAccounts())
  // Loading ends while `loaded` is still pending, so the accounts of this phone show before the
  // service has answered.
  await until(() => !isLoadingAllMasterKeyAccountSelector(app.getState()))
  expect(allAccounts()).toEqual(['Alice-Anon'])
  answer([{ id: 4, name: 'Tablet' }])
  await run(loaded)
  expect(allAccounts()).toEqual(['Alice-Anon', 'Alice-Tablet'])
})

test('a silent service is asked once for many visits, but a later one asks again', async () => {
  const answers: ((accounts: []) => void)[] = []
  const ask = jest
    .spyOn(walletManager, 'readWalletAccounts')
    .mockImplementation(() => new Promise(resolve => void answers.push(resolve)))
  const visit = () => app.dispatch(refreshAllMasterKeyAccounts())
  const visits = [visit(), visit(), visit()]
  await until(() => answers.length > 0)
  // A single reading of the clock is moved five seconds ahead. The visit has to follow directly,
  // or another caller could use that reading up.
  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 5000)
  visits.push(visit())
  await until(() => answers.length > 1)
  // Removed before the answers go out: a read that started after them would otherwise hang as
  // well, and `run` could wait for ever.
  ask.mockRestore()
  for (const answer of answers) answer([])
  await run(Promise.all(visits))
  expect(answers).toHaveLength(2)
})

test('one made while those of another phone come takes the place of none', async () => {
  setList([0, 'Anon'], [1, 'Tablet'], [2, 'Old phone'])
  // Bound before the spy takes its place, so that the replacement can still call the real method.
  const importAccountWithId = wallet().importAccountWithId.bind(wallet())
  // Mine is created while the first missing account, id 1, is on its way. By then `bringBack` has
  // put 1 and 2 into `arrivingIds`, and Mine has to get 3.
  jest.spyOn(wallet(), 'importAccountWithId').mockImplementationOnce(async (id, name) => {
    await app.dispatch(actionFetchCreateAccount({ accountName: 'Mine' }))
    return importAccountWithId(id, name)
  })
  await sync()
  expect(listed()!.sort()).toEqual(['0 Anon', '1 Tablet', '2 Old phone', '3 Mine'])
  expect(allAccounts().sort()).toEqual(['Alice-Anon', 'Alice-Mine', 'Alice-Old phone', 'Alice-Tablet'])
})

test('a keychain that can not be saved stays in the list of accounts', async () => {
  setList([0, 'Anon'], [4, 'Tablet'])
  // Tablet must be missing on this phone, or `addMissing` would return before it saves. The failed
  // save skips its `listAccountsAgain`, yet Anon has to stay listed.
  jest.spyOn(wallet(), 'save').mockRejectedValueOnce(new Error('The storage is full.'))
  await sync()
  expect(allAccounts()).toContain('Alice-Anon')
})

test('accounts are switched without the service, also after a removal has emptied the cache', async () => {
  await create('Second')
  // The account is created while the service still answers. Only then are the cache and the
  // service taken away, so the switch can lean on neither.
  clearAllCaches()
  apiService.isDown = true
  await run(app.dispatch(switchMasterKey('Alice', 'Anon')))
  expect(defaultAccountSelector(app.getState()).name).toBe('Anon')
})
