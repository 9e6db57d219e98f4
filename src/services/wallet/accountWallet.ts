import { Validator, type AccountWallet, type Wallet } from 'chain-sdk'
import { sessionToken } from '@/services/sessionHttp'
import { getAccountNameByAccount, type MaybeAccount, type MaybeWallet } from './accountRecord'

/** Stands for "the wallet has no such account". It is truthy: ask for its `name`. */
export interface NoAccountWallet {
  name?: undefined
}

const NO_ACCOUNT: NoAccountWallet = Object.freeze({})

/** The account's own object in the wallet, pointed at the wallet's services as they are now. */
export const getAccountWallet = (account: MaybeAccount, wallet: MaybeWallet): AccountWallet | NoAccountWallet => {
  new Validator('getAccountWallet-account', account).required().object()
  new Validator('getAccountWallet-wallet', wallet).required().object()
  const name = getAccountNameByAccount(account)
  if (!name) return NO_ACCOUNT
  // The token that the wallet was opened with may have been renewed since.
  wallet!.AuthToken = sessionToken() || wallet!.AuthToken
  checkServices(wallet!)
  return wallet!.getAccountByName(name) ?? NO_ACCOUNT
}

const checkServices = (wallet: Wallet): void => {
  new Validator('wallet.RpcClient', wallet.RpcClient).string()
  new Validator('wallet.Storage', wallet.Storage).object()
  new Validator('wallet.RpcCoinService', wallet.RpcCoinService).string()
  new Validator('wallet.PrivacyVersion', wallet.PrivacyVersion).number()
  new Validator('wallet.PubsubService', wallet.PubsubService).string()
  new Validator('wallet.AuthToken', wallet.AuthToken).string()
  new Validator('wallet.RpcApiService', wallet.RpcApiService).string()
  new Validator('wallet.PortalService', wallet.PortalService).string()
}

/** As `getAccountWallet`, for work that needs the account: fails when the wallet doesn't hold it. */
export const getAccount = async (account: MaybeAccount, wallet: MaybeWallet): Promise<AccountWallet> => {
  new Validator('getAccount-defaultAccount', account).required().object()
  new Validator('getAccount-wallet', wallet).required().object()
  const accountWallet = getAccountWallet(account, wallet)
  new Validator('getAccount-account', accountWallet).required().object()
  if (!accountWallet.name) throw new Error('Can not get account wallet!')
  return accountWallet
}
