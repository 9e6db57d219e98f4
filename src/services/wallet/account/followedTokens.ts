import { Validator } from 'chain-sdk'
import type { MaybeAccount, MaybeWallet } from '../accountRecord'
import { getAccount } from '../accountWallet'

/** One coin that the account follows, as the token slice holds it. */
export interface FollowedToken {
  id: string
  /** Balance in base units. */
  amount: number
  loading: boolean
  /** Its amount of 0 is no balance that the chain has told: it wasn't read yet, or couldn't be. */
  isUnknown?: true
}

/** In the order in which they were followed. Balances are loaded later. */
export const getFollowingTokens = async (account: MaybeAccount, wallet: MaybeWallet): Promise<FollowedToken[]> => {
  new Validator('getFollowingTokens-account', account).required().object()
  new Validator('getFollowingTokens-wallet', wallet).required().object()
  const tokenIDs = await (await getAccount(account, wallet)).getListFollowingTokens()
  return tokenIDs.map(id => ({ id, amount: 0, loading: false, isUnknown: true }))
}

/** Follows the coins of these records; a record without a token id is left out. */
export const addFollowingTokens = async (
  tokens: readonly { tokenID?: unknown }[],
  account: MaybeAccount,
  wallet: MaybeWallet,
): Promise<void> => {
  new Validator('addFollowingTokens-account', account).required()
  new Validator('addFollowingTokens-wallet', wallet).required()
  new Validator('addFollowingTokens-tokens', tokens).required().array()
  const accountWallet = await getAccount(account, wallet)
  const tokenIDs = tokens.map(({ tokenID }) => tokenID).filter(tokenID => typeof tokenID === 'string')
  await accountWallet.addListFollowingToken({ tokenIDs })
}

export const removeFollowingToken = async (
  tokenID: string,
  account: MaybeAccount,
  wallet: MaybeWallet,
): Promise<void> => {
  new Validator('removeFollowingToken-account', account).required()
  new Validator('removeFollowingToken-wallet', wallet).required()
  new Validator('removeFollowingToken-tokenID', tokenID).required().string()
  await (await getAccount(account, wallet)).removeFollowingToken({ tokenID })
}
