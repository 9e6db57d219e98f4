import type { AccountWallet, Wallet } from 'chain-sdk'
import { AccountModel } from '../AccountModel'
import { walletManager } from '../walletManager'

/** The account whose validator key this is; null when the wallet has none, or can't be read. */
export const getAccountWithBLSPubKey = async (
  blsPublicKey: string | null | undefined,
  wallet: Wallet,
): Promise<AccountWallet | null> => {
  if (!blsPublicKey) return null
  try {
    const rows = await walletManager.loadListAccountWithBLSPubKey(wallet)
    const row = rows.find(({ BLSPublicKey }) => BLSPublicKey === blsPublicKey)
    return (row && wallet.getAccountByName(row.AccountName)) ?? null
  } catch {
    return null
  }
}

/** All that is known of the account with this name; null when the wallet has none, or can't be read. */
export const getFullDataOfAccount = async (
  accountName: string | null | undefined,
  wallet: Wallet,
): Promise<AccountModel | null> => {
  if (!accountName) return null
  try {
    const rows = await walletManager.loadListAccountWithBLSPubKey(wallet)
    const row = rows.find(({ AccountName }) => AccountName === accountName)
    const accountWallet = row && wallet.getAccountByName(row.AccountName)
    return accountWallet ? new AccountModel({ ...accountWallet, ...row }) : null
  } catch {
    return null
  }
}
