/** What a loaded wallet brings with it, over a real local network. */
import { newMnemonic, QIVIDSTR } from 'chain-sdk'
import { BURNER_ADDRESS } from 'chain-sdk/protocol'
import { startDevnet, type Devnet } from 'devnet'
import type { App } from '../testing/app'

// Whatever reloadWallet starts without awaiting it goes through the test app's module instead of
// the real helper.
jest.mock('@/utils/async/inBackground', () => require('../testing/app'))

let devnet: Devnet
let app: App
let modules: ReturnType<typeof load>

/**
 * The requires sit in a function so that these modules are first evaluated when beforeAll calls
 * it, after the network address is set. The type imports are erased and load nothing early.
 */
const load = () => ({
  ...(require('./account/accessTickets') as typeof import('./account/accessTickets')),
  ...(require('./account/balance') as typeof import('./account/balance')),
  ...(require('../testing/app') as typeof import('../testing/app')),
  ...(require('./account/actionFetchCreateAccount') as typeof import('./account/actionFetchCreateAccount')),
  ...(require('./account/accountSelectors') as typeof import('./account/accountSelectors')),
  ...(require('./master-key/initMasterKey') as typeof import('./master-key/initMasterKey')),
  ...(require('./master-key/masterKeySelectors') as typeof import('./master-key/masterKeySelectors')),
  ...(require('./reloadWallet') as typeof import('./reloadWallet')),
  ...(require('@/services/memoryCache') as typeof import('@/services/memoryCache')),
})

beforeAll(async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  process.env.EXPO_PUBLIC_LOCAL_NETWORK = devnet.url
  modules = load() // addresses are fixed when the app loads
  app = modules.startApp()
  await app.dispatch(modules.initMasterKey('Alice', newMnemonic()))
  await modules.settled()
  await app.dispatch(modules.actionFetchCreateAccount({ accountName: 'Second' }))
  await modules.settled()
})
afterAll(() => devnet.close())

/**
 * Caches are emptied first so that values come from the network again. reloadWallet resolves while
 * the followed coins, tickets and signing key are still loading, hence the wait before the account
 * in use is read.
 */
const reload = async (name?: string) => {
  modules.clearAllCaches()
  await app.dispatch(modules.reloadWallet(name))
  await modules.settled()
  return modules.defaultAccountSelector(app.getState())
}

test('balances, followed coins, signing key, tickets and burner address of the account in use', async () => {
  const [first] = modules.listAccountSelector(app.getState())
  const { tokenId } = app.getState().token.shadeTokens.find(token => token.default && token.tokenId !== QIVIDSTR)!
  // More than 32 bits hold: cut to 32 bits, this balance would come out as 705,032,705.
  devnet.chain.give(first!.PaymentAddress!, QIVIDSTR, 5_000_000_001)
  devnet.chain.give(first!.PaymentAddress!, tokenId!, 42)

  expect(await reload('Anon')).toMatchObject({ name: 'Anon', value: 5_000_000_001 })
  const { account, token } = app.getState()
  expect(token.followed).toContainEqual({ id: tokenId, amount: 42, loading: false })
  expect(account).toMatchObject({ isFetchingNFT: false, isGettingBalance: [] })
  expect(account.signPublicKeyEncode).toBe(first!.PublicKeyCheckEncode)
  expect(account.burnerAddress).toBe(BURNER_ADDRESS)
  // No account has this name, so showWallet falls back to the first of the list.
  expect(await reload('nobody')).toMatchObject({ name: 'Anon' })
})

test('a failed balance is told from an empty one, and a failed ticket load ends', async () => {
  // Every request is refused until heal is called, which the next test relies on.
  devnet.controls.fail({ path: '/', connection: 'refused', times: Infinity })
  const account = modules.defaultAccountSelector(app.getState())
  modules.clearAllCaches()
  await expect(app.dispatch(modules.getBalance(account))).rejects.toThrow()
  // Null stands for a balance that could not be read; an empty account would have 0.
  expect(modules.defaultAccountSelector(app.getState()).value).toBeNull()
  await app.dispatch(modules.actionSetNFTTokenData())
  expect(app.getState().account).toMatchObject({ isFetchingNFT: false, isGettingBalance: [] })
  devnet.controls.heal()
})

test('of two loads at once the later has the last word', async () => {
  const { wallet } = modules.currentMasterKeySelector(app.getState())!
  let answer: (() => void) | undefined
  const rows = await wallet!.listAccount()
  // Only the first call is held up; the load of "Second" gets the real method.
  jest.spyOn(wallet!, 'listAccount').mockImplementationOnce(async () => {
    await new Promise<void>(resolve => (answer = resolve))
    return rows
  })
  const slow = app.dispatch(modules.reloadWallet('Anon'))
  // The slow load must have its run number and be waiting inside listAccount before the other
  // begins. If it is run 5, "Second" becomes run 6 and sets lastShown to 6; once answered, run 5
  // finds 5 < 6 and leaves the store alone.
  while (!answer) await new Promise(resolve => setTimeout(resolve, 1))
  await app.dispatch(modules.reloadWallet('Second'))
  answer()
  await slow
  expect(modules.defaultAccountSelector(app.getState()).name).toBe('Second')
})
