import { Validator } from 'chain-sdk'
import type { MaybeAccount, MaybeWallet } from '../accountRecord'
import { getAccount } from '../accountWallet'

const find = (account: MaybeAccount, wallet: MaybeWallet) => {
  new Validator('defaultAccount', account).required()
  new Validator('wallet', wallet).required()
  return getAccount(account, wallet)
}

/** How far the transaction is that the account builds, 0 to 100. It stays 100 until the next reset. */
export const getProgressTx = async (account: MaybeAccount, wallet: MaybeWallet): Promise<number> =>
  (await find(account, wallet)).getProgressTx()

export const resetProgressTx = async (account: MaybeAccount, wallet: MaybeWallet): Promise<void> =>
  (await find(account, wallet)).resetProgressTx()

/** The latest step, in words. */
export const getDebugMessage = async (account: MaybeAccount, wallet: MaybeWallet): Promise<string> =>
  (await find(account, wallet)).getDebugMessage()
