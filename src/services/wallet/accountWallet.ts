import { Validator, type AccountWallet, type Wallet } from 'chain-sdk'
import { sessionToken } from '@/services/sessionHttp'
import { getAccountNameByAccount, type MaybeAccount, type MaybeWallet } from './accountRecord'

/** Stands for "the wallet has no such account". It is truthy: ask for its `name`. */
export interface NoAccountWallet {
  name?: undefined
}

const NO_ACCOUNT: NoAccountWallet = Object.freeze({})

/**
 * The account's own object in the wallet, pointed at the wallet's services as they are now. Selectors call this, and
 * progress views do every 100 ms: it must stay synchronous and cheap.
 */
export const getAccountWallet = (account: MaybeAccount, wallet: MaybeWallet): AccountWallet | NoAccountWallet => {
  new Validator('getAccountWallet-account', account).required().object()
  new Validator('getAccountWallet-wallet', wallet).required().object()
  const name = getAccountNameByAccount(account)
  const accountWallet = name && wallet!.MasterAccount.child[wallet!.getAccountIndexByName(name)]
  return accountWallet ? configure(accountWallet, wallet!) : NO_ACCOUNT
}

const configure = (accountWallet: AccountWallet, wallet: Wallet): AccountWallet => {
  // The token that the wallet was opened with may have been renewed since.
  wallet.AuthToken = sessionToken() || wallet.AuthToken

  new Validator('accountWallet', accountWallet).object()
  new Validator('wallet.RpcClient', wallet.RpcClient).string()
  new Validator('wallet.Storage', wallet.Storage).object()
  new Validator('wallet.RpcCoinService', wallet.RpcCoinService).string()
  new Validator('wallet.PrivacyVersion', wallet.PrivacyVersion).number()
  new Validator('wallet.PubsubService', wallet.PubsubService).string()
  new Validator('wallet.AuthToken', wallet.AuthToken).string()
  new Validator('wallet.RpcApiService', wallet.RpcApiService).string()
  new Validator('wallet.PortalService', wallet.PortalService).string()

  accountWallet.setRPCClient(wallet.RpcClient)
  accountWallet.setStorageServices(wallet.Storage!)
  accountWallet.setRPCCoinServices(wallet.RpcCoinService)
  accountWallet.setRPCTxServices(wallet.PubsubService)
  accountWallet.setRPCRequestServices(wallet.RpcRequestService)
  accountWallet.setAuthToken(wallet.AuthToken)
  accountWallet.setRPCApiServices(wallet.RpcApiService, wallet.AuthToken)
  accountWallet.setRPCPortalServices(wallet.PortalService)
  return accountWallet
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
