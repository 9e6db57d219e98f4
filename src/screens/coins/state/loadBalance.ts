import { areBalancesSettling } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { setAccount } from '@/screens/wallet/state/account/accountActions'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { reloadBalance } from '@/screens/wallet/state/account/balance'
import { actionReloadFollowingToken } from '@/screens/wallet/state/account/followedCoins'
import { holderOf } from '@/screens/wallet/state/account/holderOf'
import { watchDefaultAccount } from '@/screens/wallet/state/account/watchDefaultAccount'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { accountServices } from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import type { RootState, Thunk } from '@/utils/store/state'
import { lacksBalancesSelector } from './balanceReads'
import { getBalance, loadMissingLists, setToken } from './tokenActions'
import { followed } from './tokenSelectors'

// QIV's balance is kept with the account, every other with its followed coin.

/** Loads any coin's balance into the store, and with it the coin lists if they are missing: no form works without. */
export const loadBalance =
  (tokenId: string): Thunk<Promise<unknown>> =>
  dispatch => {
    inBackground(dispatch(loadMissingLists()))
    return tokenId === QIV_ID ? dispatch(reloadBalance()) : dispatch(getBalance(tokenId))
  }

/** For lists of balances: reads all of them again if one is missing. */
export const loadMissingBalances = (): Thunk => (dispatch, getState) => {
  if (lacksBalancesSelector(getState())) inBackground(dispatch(actionReloadFollowingToken()))
}

const store =
  (id: string, amount: number): Thunk =>
  (dispatch, getState) => {
    if (id === QIV_ID) dispatch(setAccount({ ...defaultAccountSelector(getState()), value: amount }))
    else dispatch(setToken({ id, amount, loading: false }))
  }

/**
 * Brings shown balances up to date, after a payment or a failed load. It sets no loading mark, which would take an open
 * form away, and follows no coin; a failure leaves the amounts as they are.
 */
export const updateBalances =
  (tokenIds: readonly string[]): Thunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const [account, wallet] = [defaultAccountSelector(getState()), walletSelector(getState())]
    const isStillDefault = watchDefaultAccount(getState)
    const update = async (id: string) => {
      const amount = await accountServices.getBalance({ account, wallet, tokenID: id })
      if (isStillDefault()) dispatch(store(id, amount))
    }
    return Promise.all(tokenIds.map(update))
  }

/** Does the same by one look at the chain, past what is cached. Tells whether they could be read. */
export const readBalances =
  (tokenIds: readonly string[]): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isStillDefault = watchDefaultAccount(getState)
    try {
      const balances = await accountServices.getBalances({ ...holderOf(getState()), tokenIDs: tokenIds })
      if (isStillDefault()) for (const [id, amount] of balances) dispatch(store(id, amount))
      return true
    } catch {
      return false
    }
  }

export const updateQIV = () => readBalances([QIV_ID])

/** The coins of the Wallet tab's list. */
export const listedCoinIds = (state: RootState): string[] => [QIV_ID, ...followed(state).map(({ id }) => id)]

/** For a return to the list of balances. After a payment they move for a while: what was bought comes blocks later. */
export const updateSettlingBalances = (): Thunk => (dispatch, getState) => {
  if (areBalancesSettling()) void dispatch(readBalances(listedCoinIds(getState())))
}
