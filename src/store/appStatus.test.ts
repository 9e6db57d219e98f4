/*
 * Feeds actions through the whole root reducer and checks the status left in `app`, which is
 * worked out after the slices from the wallet's name and the default account's value.
 */
import { Wallet } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { actionSetBalances } from '@/screens/coins/state/balanceReadsSlice'
import { setListAccount } from '@/screens/wallet/state/account/accountActions'
import { setWallet } from '@/screens/wallet/state/walletSlice'
import { setAppStatus, type AppStatus } from './appStatus'
import { rootReducer } from './configureStore'

const wallet = (Name: string) => setWallet(Object.assign(new Wallet(), { Name }))
const account = (value?: number | null) => setListAccount([{ name: 'Anon', PaymentAddress: 'a', value }])
const loaded = (value: number) =>
  actionSetBalances({ account: { PaymentAddress: 'a' }, balances: new Map([[QIV_ID, value]]) })

// Only null counts as a failed load: `account(null)` gives ACCOUNT_IS_NOT_LOADED, and `loaded(0)`
// then turns it into READY, as zero is a balance.
test.each([
  ['INIT', []],
  ['WALLET_IS_NOT_LOADED', [wallet('')]],
  ['READY', [wallet('open')]],
  ['ACCOUNT_IS_NOT_LOADED', [wallet('open'), account(null)]],
  ['READY', [wallet('open'), account(null), account(0)]],
  ['READY', [wallet('open'), account()]],
  ['READY', [wallet('open'), account(null), loaded(0)]],
  ['INIT', [wallet('open'), setAppStatus('INIT')!]],
])('%s', (status, actions) => {
  const state = [{ type: 'start' }, ...actions].reduce<ReturnType<typeof rootReducer> | undefined>(
    rootReducer,
    undefined,
  )!
  expect(state.app).toEqual({ status, isReady: status === 'READY' })
  // An unrelated action must return the very same object, not an equal copy.
  expect(rootReducer(state, { type: '[modal] anything' })).toBe(state)
})

test('a text that is no status gives no action', () => {
  expect(setAppStatus('DONE' as AppStatus)).toBeUndefined()
})
