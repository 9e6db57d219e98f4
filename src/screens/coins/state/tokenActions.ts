import type { ReactNode } from 'react'
import { PrivacyVersion, Validator } from 'chain-sdk'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { QIV_ID } from '@/constants/tokenIds'
import { holderOf } from '@/screens/wallet/state/account/holderOf'
import { watchDefaultAccount } from '@/screens/wallet/state/account/watchDefaultAccount'
import { setWallet, walletSelector, type WalletState } from '@/screens/wallet/state/walletSlice'
import { clearCache, KEYS } from '@/services/memoryCache'
import { accountServices } from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import { sleep } from '@/utils/async/wait'
import { Decimal, type Amount } from '@/utils/numbers/decimal'
import type { RootState, Thunk } from '@/utils/store/state'
import { getTokenList, isWholeList, type ListOptions } from '../api/tokenApi'
import { tokenService } from '../api/tokenService'
import type { CustomTokenModel } from '../models/CustomTokenModel'
import type { ShadeTokenModel } from '../models/ShadeTokenModel'
import { getPrivacyDataByTokenID, type MaybeCoin } from './coinLookup'
import {
  actionAddFollowTokenFail,
  getBalanceFinish,
  getBalanceStart,
  setListInternalToken,
  setListRead,
  setListShadeToken,
  setListToken,
  setToken,
} from './tokenCreators'
import { followedById, internalTokens, isGettingBalance, shadeTokens } from './tokenSelectors'
import type { CoinListName } from './tokenState'

export * from './tokenCreators'

const accountInUse = (getState: () => RootState) => ({
  ...holderOf(getState()),
  isStillDefault: watchDefaultAccount(getState),
})

/** Hands the store the wallet that was changed, unless another one has taken its place meanwhile. */
export const handBack =
  (wallet: WalletState): Thunk =>
  (dispatch, getState) => {
    if (wallet && walletSelector(getState()) === wallet) dispatch(setWallet(wallet))
  }

/** Reads the default account's balance of a coin, which it follows from now on. */
export const getBalance =
  (tokenId: string): Thunk<Promise<number>> =>
  async (dispatch, getState) => {
    new Validator('getTokenBalance-tokenId', tokenId).required().string()
    const { account, wallet, isStillDefault } = accountInUse(getState)
    const coin = { id: tokenId, amount: 0, loading: false }
    try {
      dispatch(getBalanceStart(tokenId))
      await dispatch(actionAddFollowToken(tokenId))
      const version = PrivacyVersion.ver2
      const amount = (await accountServices.getBalance({ account, wallet, tokenID: tokenId, version })) || 0
      if (isStillDefault()) dispatch(setToken({ ...coin, amount }))
      return amount
    } catch (error) {
      if (isStillDefault()) dispatch(setToken({ ...coin, isUnknown: true }))
      throw error
    } finally {
      // The next account's coin may be loading by now.
      if (isStillDefault()) dispatch(getBalanceFinish(tokenId))
    }
  }

const LIST_KEYS: Readonly<Record<CoinListName, string>> = {
  shadeTokens: KEYS.SHADE_TOKEN,
  internalTokens: KEYS.SHADE_CUSTOM_TOKEN,
}

/** Counts the loads of each list. */
const started: Record<CoinListName, number> = { shadeTokens: 0, internalTokens: 0 }
/** Loads up to this one come too late: the store has a later answer, or the list has gained a coin since. */
const outdated: Record<CoinListName, number> = { shadeTokens: 0, internalTokens: 0 }

/** A coin has joined the list: one that was asked for before lacks it, be it kept or still on its way. */
export const forgetList = (name: CoinListName): void => {
  clearCache(LIST_KEYS[name])
  outdated[name] = started[name]
}

/**
 * Loads a coin list into the store, which drops an answer that comes too late, and notes how that goes: by that the
 * store tells coins minted here from coins that weren't read.
 */
const loadList =
  <Coin extends object>(
    name: CoinListName,
    ask: () => Promise<Coin[]>,
    show: (coins: Coin[]) => Thunk,
  ): Thunk<Promise<Coin[]>> =>
  async dispatch => {
    const own = (started[name] += 1)
    let isRead = false
    dispatch(setListRead(name, 'loading'))
    try {
      const coins = await ask()
      if (own > outdated[name]) {
        outdated[name] = own
        dispatch(show(coins))
        isRead = isWholeList(coins)
      }
      return coins
    } finally {
      dispatch(setListRead(name, isRead ? 'read' : 'failed'))
    }
  }

/** What an earlier load brought stays in the place of a row that couldn't be read now. */
const fill = <Coin extends object>(fresh: readonly Coin[], old: readonly Coin[], idOf: (coin: Coin) => unknown) => {
  if (isWholeList(fresh)) return fresh
  const ids = new Set(fresh.map(idOf))
  return [...fresh, ...old.filter(coin => !ids.has(idOf(coin)))]
}

/** Loads the coin service's list. */
export const getShadeTokenList = (options?: ListOptions): Thunk<Promise<ShadeTokenModel[]>> =>
  loadList(
    'shadeTokens',
    () => getTokenList(options),
    tokens => (dispatch, getState) =>
      dispatch(setListShadeToken(fill(tokens, shadeTokens(getState()), ({ tokenId }) => tokenId))),
  )

/** Loads the coins minted on the chain, which are kept for 40 seconds whatever the options say. */
export const getInternalTokenList = (_options?: ListOptions): Thunk<Promise<CustomTokenModel[]>> =>
  loadList(
    'internalTokens',
    tokenService.getPrivacyTokens,
    tokens => (dispatch, getState) =>
      dispatch(setListInternalToken(fill(tokens, internalTokens(getState()), ({ id }) => id))),
  )

/** Loads what is missing of the coin lists, or joins the load under way. The start brings what none has asked for. */
export const loadMissingLists = (): Thunk<Promise<unknown>> => async (dispatch, getState) => {
  const { listReads } = getState().token
  const load = (name: CoinListName, again: () => Thunk<Promise<unknown>>) =>
    (listReads[name] === 'failed' || (listReads[name] === 'loading' && started[name])) && dispatch(again())
  return Promise.all([load('shadeTokens', getShadeTokenList), load('internalTokens', getInternalTokenList)])
}

/** For payments whose amount isn't typed: throws for a coin in which nobody could have read it. */
export const refuseUnread =
  ({ isUnread }: MaybeCoin): Thunk =>
  dispatch => {
    if (!isUnread) return
    inBackground(dispatch(loadMissingLists()))
    throw new Error('This coin’s details were not loaded yet. Please try again in a moment.')
  }

/**
 * Reads the followed coins again after a change. Balances already loaded stay; of a new coin the account may hold some.
 * While the account was never loaded, all but `newId` are left to its first load, which reads them in one look.
 */
const reloadFollowed =
  ({ account, wallet, isStillDefault }: ReturnType<typeof accountInUse>, newId?: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const tokens = await accountServices.getFollowingTokens(account, wallet)
    if (!isStillDefault()) return
    const listed = followedById(getState())
    const loading = new Set(isGettingBalance(getState()))
    const isWanted = (id: string) => !loading.has(id) && (id === newId || account.value !== undefined)
    const added = tokens.filter(({ id }) => !listed.has(id) && isWanted(id))
    // Before they show, or they would pass for coins that couldn't be read.
    for (const { id } of added) dispatch(getBalanceStart(id))
    dispatch(setListToken(tokens))
    inBackground(...added.map(({ id }) => dispatch(getBalance(id))))
  }

/** Until the list of the account in use is read, the store may name the coins of the one before. */
const canFollow = (state: RootState, tokenId: string) =>
  !!tokenId && tokenId !== QIV_ID && !(state.token.isListed && getPrivacyDataByTokenID(state)(tokenId).isFollowed)

/** Follows a coin; does nothing for QIV and for a coin that is followed already. */
export const actionAddFollowToken =
  (tokenId: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const inUse = accountInUse(getState)
    const { account, wallet } = inUse
    if (!canFollow(getState(), tokenId)) return
    try {
      await accountServices.addFollowingTokens([{ tokenID: tokenId }], account, wallet)
      dispatch(handBack(wallet))
      await dispatch(reloadFollowed(inUse, tokenId))
    } catch (error) {
      dispatch(actionAddFollowTokenFail(tokenId))
      throw error
    }
  }

/**
 * For a transaction that brings the account in use these coins. They are noted as followed while it is made, or a kill
 * would hide them. Call the result once it has ended: that shows them, and a payment would wait for their balances.
 */
export const followIncoming =
  (tokenIds: readonly string[]): Thunk<() => void> =>
  (dispatch, getState) => {
    const { account, wallet, isStillDefault } = accountInUse(getState)
    const tokens = tokenIds.filter(id => canFollow(getState(), id)).map(tokenID => ({ tokenID }))
    if (tokens.length) inBackground(accountServices.addFollowingTokens(tokens, account, wallet))
    return () => {
      if (isStillDefault()) inBackground(...tokenIds.map(id => dispatch(actionAddFollowToken(id))))
    }
  }

/** Follows the coin that the user has just minted, as soon as the services know it. */
export const actionAddFollowTokenAfterMint =
  (tokenId: string): Thunk<Promise<void>> =>
  async dispatch => {
    if (!tokenId || tokenId === QIV_ID) return
    await sleep()
    forgetList('shadeTokens')
    forgetList('internalTokens')
    const shadeTokens = await dispatch(getShadeTokenList({ expiredTime: 0 }))
    const internalTokens = await dispatch(getInternalTokenList({ expiredTime: 0 }))
    const isKnown =
      shadeTokens.some(token => token.tokenId === tokenId) || internalTokens.some(({ id }) => id === tokenId)
    // The mint has succeeded whatever becomes of this; the coin can still be followed by hand.
    if (isKnown) dispatch(actionAddFollowToken(tokenId)).catch(() => {})
  }

export const actionRemoveFollowToken =
  (tokenId: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!tokenId) return
    const inUse = accountInUse(getState)
    const { account, wallet } = inUse
    try {
      await accountServices.removeFollowingToken(tokenId, account, wallet)
      await dispatch(reloadFollowed(inUse))
      dispatch(handBack(wallet))
    } catch (error) {
      dispatch(actionAddFollowTokenFail(tokenId))
      throw error
    }
  }

/** The least QIV, in base units, with which a trade can pay its fee. */
const ENOUGH_QIV = 100

/** Shows the faucet prompt to an account that can't pay fees, and tells whether it did. */
export const actionCheckNeedFaucetQIV =
  (content: ReactNode, balance: Amount = 0): Thunk<Promise<boolean>> =>
  async dispatch => {
    if (!new Decimal(balance || 0).lt(ENOUGH_QIV)) return false
    dispatch(actionToggleModal({ shouldCloseModalWhenTapOverlay: true, visible: true, data: content }))
    return true
  }
