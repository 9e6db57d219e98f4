import type { UnknownAction } from 'redux'
import { QIV_ID } from '@/constants/tokenIds'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { readBalances } from '@/screens/coins/state/loadBalance'
import { actionAddFollowToken, actionCheckNeedFaucetQIV } from '@/screens/coins/state/tokenActions'
import { showError } from '@/services/toast'
import { sleep } from '@/utils/async/wait'
import type { Thunk } from '@/utils/store/state'
import FaucetModal from './FaucetModal'

interface Press {
  /** All that it takes of each coin, in base units. */
  needs: Readonly<Record<string, number>>
  /** Whether a field of the form tells what is wrong, so that the faucet isn't offered. */
  hasOwnWords: () => boolean
  /** Whether form and keychain are still those of the press. */
  isWanted: () => boolean
  /** Shows and hides the waiting dialog. */
  setWaiting: (isWaiting: boolean) => UnknownAction
}

/** The store keeps the balance of a followed coin only, and a form may have chosen its coin just now. */
const read =
  (tokenIds: readonly string[]): Thunk<Promise<boolean>> =>
  async dispatch => {
    try {
      await Promise.all(tokenIds.map(id => dispatch(actionAddFollowToken(id))))
    } catch {
      return false
    }
    return dispatch(readBalances(tokenIds))
  }

/**
 * For a press that sells coins, and pays its fee in QIV: where a stored balance is too little or unknown, the chain is
 * asked. The form's own load may still be on its way, and the store learns nothing of coins that have come since. Tells
 * whether the press can go on, and offers the faucet to who has no QIV. Where `isWanted` denies it by then, the press
 * ends in silence: nothing may be ordered that nobody has confirmed.
 */
export const findCoins =
  ({ needs, hasOwnWords, isWanted, setWaiting }: Press): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const stored = (id: string) => getPrivacyDataByTokenID(getState())(id)
    const short = Object.keys(needs).filter(id => {
      const { amount, isBalanceUnknown } = stored(id)
      return isBalanceUnknown || (amount || 0) < needs[id]!
    })
    if (short.length) {
      dispatch(setWaiting(true))
      const isRead = await dispatch(read(short))
      dispatch(setWaiting(false))
      // The fields judge their amounts by the new balance once they are drawn.
      await sleep(0)
      if (!isWanted()) return false
      if (!isRead) {
        showError('Your balance is not loaded yet. Please try again in a moment.')
        return false
      }
    }
    return hasOwnWords() || !(await dispatch(actionCheckNeedFaucetQIV(<FaucetModal />, stored(QIV_ID).amount)))
  }
