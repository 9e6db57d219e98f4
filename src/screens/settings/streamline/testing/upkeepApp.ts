/*
 * Builds the store for tests of account upkeep and fills it with a wallet that holds one account.
 * The wallet is a plain object, but its account is a real AccountWallet, so spies on the prototype
 * take effect.
 */
import { AccountWallet, type Wallet } from 'chain-sdk'
import { keyValueStore } from '@/platform/keyValueStore'
import { createCoinStore } from '@/screens/coins/testing/coinStore'
import { setListAccount } from '@/screens/wallet/state/account/accountActions'
import { setWallet } from '@/screens/wallet/state/walletSlice'
import { navigationReducer } from '@/utils/navigation/navigationSlice'
import { convertReducer } from '../../convert/state/convertSlice'
import { performanceReducer } from '../../state/performanceSlice'
import { streamlineReducer } from '../state/streamlineSlice'

/** A store with one account, whose calls to the chain a test replaces on `AccountWallet.prototype`. */
export const upkeepApp = () => {
  const store = createCoinStore({
    convert: convertReducer,
    navigation: navigationReducer,
    performance: performanceReducer,
    streamline: streamlineReducer,
  })
  // Calling it again replaces wallet and account list, which acts as a switch of account. The same
  // PaymentAddress goes into both, because a check stores its entries only if the wallet's address
  // equals that of the listed account.
  const openAccount = (PaymentAddress: string, value: number | null = 0) => {
    const child = [new AccountWallet('Anon', { PrivateKey: '', PaymentAddress } as AccountWallet['texts'])]
    child[0]!.setStorageServices(keyValueStore)
    const wallet = { Name: 'test', MasterAccount: { child }, getAccountByName: () => child[0] }
    store.dispatch(setWallet(wallet as unknown as Wallet))
    store.dispatch(setListAccount([{ name: 'Anon', AccountName: 'Anon', PaymentAddress, value }]))
  }
  openAccount('alice')
  return { store, openAccount }
}

/**
 * Value is in base units, so 31 coins add up to 31000.
 */
export const coinsOf = (count: number) => Array.from({ length: count }, () => ({ Value: '1000' }))
