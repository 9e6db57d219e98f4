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
import { actionSetCoinListRead } from './balanceReadsSlice'
import { getBalance, loadMissingLists, setToken } from './tokenActions'
import { followed } from './tokenSelectors'

// QIV's balance is kept with the account, every other with its followed coin. There are three ways to read one:
//
// - `loadBalance` is for a form or screen that needs a coin. It marks the coin as loading, and follows it.
// - `updateBalances` is for amounts that are on screen. Nothing shows that it runs. What was read in the last 40
//   seconds may do, but not in the minutes after a payment.
// - `readBalances` does that too, and always asks the chain: once for all coins.

/** Loads the coin lists as well if they are missing: no form works without. */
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

/** Sets no loading mark, which would take an open form away. A failure leaves the amounts as they are. */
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

/** Ends what a failed load has left: once all listed coins were read, none of them is old. */
const noteRead =
  (balances: ReadonlyMap<string, number>): Thunk =>
  (dispatch, getState) => {
    const { token, balanceReads } = getState()
    const { PaymentAddress = '' } = defaultAccountSelector(getState())
    // The list itself may be what is missing.
    if (!token.isListed || balanceReads.lists[PaymentAddress] !== 'failed') return
    if (listedCoinIds(getState()).every(id => balances.has(id))) dispatch(actionSetCoinListRead(PaymentAddress, 'read'))
  }

/** Never rejects: it tells whether they could be read. */
export const readBalances =
  (tokenIds: readonly string[]): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isStillDefault = watchDefaultAccount(getState)
    try {
      const balances = await accountServices.getBalances({ ...holderOf(getState()), tokenIDs: tokenIds })
      if (isStillDefault()) {
        for (const [id, amount] of balances) dispatch(store(id, amount))
        dispatch(noteRead(balances))
      }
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
