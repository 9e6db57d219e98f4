import { PrivacyVersion, type AccountWallet } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { actionLoadBalances, actionSetBalances, actionSetCoinListRead } from '@/screens/coins/state/balanceReadsSlice'
import { getDefaultAccountWalletSelector } from '@/screens/coins/state/coinLists'
import { getShadeTokenList } from '@/screens/coins/state/tokenActions'
import { defaultShadeTokensIDsSelector } from '@/screens/coins/state/tokenSelectors'
import type { FollowedToken } from '@/services/wallet/account/followedTokens'
import accountServices from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { walletSelector } from '../walletSlice'
import { defaultAccountSelector } from './accountSelectors'
import { holderOf } from './holderOf'
import { watchDefaultAccount } from './watchDefaultAccount'

/** The coins that every new account follows. At a first start their list may still be on its way. */
const defaultCoins = (): Thunk<Promise<readonly string[]>> => async (dispatch, getState) => {
  if (!defaultShadeTokensIDsSelector(getState()).length) await dispatch(getShadeTokenList()).catch(() => {})
  return defaultShadeTokensIDsSelector(getState())
}

/** One look at the chain gives the balances of all coins: all are read, or none is. */
const loadBalances =
  (coins: readonly FollowedToken[]): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, wallet } = holderOf(getState())
    const tokenIDs = [...new Set([QIV_ID, ...coins.map(({ id }) => id)])]
    dispatch(actionLoadBalances({ account, coins }))
    try {
      const balances = await accountServices.getBalances({ account, wallet, tokenIDs })
      dispatch(actionSetBalances({ account, balances }))
    } catch (error) {
      dispatch(actionSetBalances({ account, balances: new Map(tokenIDs.map(id => [id, null])) }))
      throw error
    }
  }

/** Lets the account begin with the default coins and with those that it holds. */
const followDefaultCoins =
  (accountWallet: AccountWallet): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { coinindex = {} } = (await accountWallet.getKeyInfo({ version: PrivacyVersion.ver2 })) ?? {}
    const defaultIds = await dispatch(defaultCoins())
    const tokenIDs = [...new Set([...defaultIds, ...Object.keys(coinindex)])]
    // Without the list of coins, or a row of it, some of them may be missing: the next load tries again.
    const isWhole = defaultIds.length > 0 && getState().token.listReads.shadeTokens === 'read'
    await accountWallet.followingDefaultTokens({ tokenIDs, isWhole })
  }

/** The list lies on the phone. The chain, which may be silent, is asked only until the default coins are followed. */
const loadFollowed = (): Thunk<Promise<FollowedToken[]>> => async (dispatch, getState) => {
  const wallet = walletSelector(getState())
  const account = defaultAccountSelector(getState())
  const accountWallet = getDefaultAccountWalletSelector(getState())
  if (!accountWallet.name) throw new Error('Can not get account wallet!')

  const stored = () => accountServices.getFollowingTokens(account, wallet)
  if (!(await accountWallet.isFollowedDefaultTokens()))
    await dispatch(followDefaultCoins(accountWallet)).catch(async error => {
      // Coins that are followed already show all the same.
      if (!(await stored()).length) throw error
    })
  // Read last: while the chain was asked, the user or another load may have changed the list.
  return stored()
}

/** Loads the coins that the account in use follows, and starts loading their balances. */
export const actionReloadFollowingToken = (): Thunk<Promise<FollowedToken[]>> => async (dispatch, getState) => {
  const isStillDefault = watchDefaultAccount(getState)
  const address = defaultAccountSelector(getState()).PaymentAddress
  dispatch(actionSetCoinListRead(address, 'loading'))
  try {
    const followed = await dispatch(loadFollowed())
    dispatch(actionSetCoinListRead(address, 'read'))
    if (isStillDefault()) inBackground(dispatch(loadBalances(followed)))
    return followed
  } catch (error) {
    dispatch(actionSetCoinListRead(address, 'failed'))
    throw error
  }
}
