import type { Wallet } from 'chain-sdk'
import type { DefaultAccount } from './defaultAccount'
import type { RootState, Thunk } from './state'

/** One account of any keychain. */
export interface KeychainAccount {
  AccountName?: string
  name?: string
  accountName?: string
  MasterKeyName: string
}

/** What shared components need of the wallets. */
export interface WalletAccess {
  /** The current keychain. */
  walletSelector: (state: RootState) => Wallet | null
  listAllMasterKeyAccounts: (state: RootState) => readonly KeychainAccount[]
  getAccountName: (account: KeychainAccount) => string
  switchMasterKey: (masterKeyName: string, accountName: string) => Thunk<unknown>
  /** How far the account's current transaction is, 0 to 100. */
  getProgressTx: (account: DefaultAccount, wallet: Wallet | null) => Promise<number>
  resetProgressTx: (account: DefaultAccount, wallet: Wallet | null) => Promise<unknown>
  /** The step that the chain library is at. */
  getDebugMessage: (account: DefaultAccount, wallet: Wallet | null) => Promise<string>
}

const noWallet = async (): Promise<never> => {
  throw new Error('The wallet is not loaded yet')
}

/**
 * The components stand below the wallet's state, which puts its own functions in when it loads:
 * `Object.assign(walletAccess, { walletSelector, … })`. Until then there is no wallet and no account.
 */
export const walletAccess: WalletAccess = {
  walletSelector: () => null,
  listAllMasterKeyAccounts: () => [],
  getAccountName: account => account.AccountName ?? account.name ?? account.accountName ?? '',
  switchMasterKey: () => noWallet,
  getProgressTx: noWallet,
  resetProgressTx: noWallet,
  getDebugMessage: noWallet,
}
