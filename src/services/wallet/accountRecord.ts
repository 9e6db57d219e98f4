import { Validator, type Wallet } from 'chain-sdk'

/**
 * Any object that names an account: a row of a wallet's listing, an `AccountModel`, an account of the master-key
 * list, or the chain library's own account.
 */
export interface AccountRecord {
  AccountName?: string
  name?: string
  accountName?: string
  PaymentAddress?: string
  paymentAddress?: string
}

/** As the store holds it: there is none until the first keychain is open. Operations refuse an absent one. */
export type MaybeWallet = Wallet | null | undefined
export type MaybeAccount = AccountRecord | null | undefined

/** The name, by which accounts are found in their wallet. */
export const getAccountNameByAccount = (account: MaybeAccount): string => {
  new Validator('account', account).required().object()
  const { AccountName, name, accountName } = account!
  return AccountName || name || accountName || ''
}

/** "" without an account. */
export const getPaymentAddress = (account: MaybeAccount): string =>
  account?.PaymentAddress || account?.paymentAddress || ''

/** The shard of the chain, 0 to 7, on which the account lives: its public key's last byte tells. */
export const parseShard = ({ PublicKeyBytes }: { PublicKeyBytes: string }): number =>
  Number(PublicKeyBytes.split(',').pop()) % 8
