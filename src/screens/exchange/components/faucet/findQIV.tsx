import type { UnknownAction } from 'redux'
import { isUnderModal } from '@/components/global-modal/modalSlice'
import { QIV_ID } from '@/constants/tokenIds'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { updateQIV } from '@/screens/coins/state/loadBalance'
import { actionCheckNeedFaucetQIV } from '@/screens/coins/state/tokenActions'
import { showError } from '@/services/toast'
import { sleep } from '@/utils/async/wait'
import type { Thunk } from '@/utils/store/state'
import FaucetModal from './FaucetModal'

interface Press {
  /** All the QIV that it takes, in base units. */
  needed: number
  /** It pays with QIV itself, so that its own field tells of a shortfall. */
  paysQIV?: boolean
  /** Whether form and keychain are still those of the press. */
  isWanted: () => boolean
  /** Shows and hides the waiting dialog. */
  setWaiting: (isWaiting: boolean) => UnknownAction
}

/**
 * For a press that takes QIV: where the stored balance is too little or unknown, the chain is asked, since the store
 * learns nothing of what the faucet has paid. Tells whether the press can go on, and offers the faucet to who has none.
 * Where `isWanted` denies it by then, the press ends in silence: nothing may be ordered that nobody has confirmed.
 */
export const findQIV =
  ({ needed, paysQIV, isWanted, setWaiting }: Press): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const stored = () => getPrivacyDataByTokenID(getState())(QIV_ID)
    const { amount, isBalanceUnknown } = stored()
    if (isBalanceUnknown || (amount || 0) < needed) {
      // Of two taps on "Top up" the second may meet the form.
      if (isUnderModal(getState())) return false
      dispatch(setWaiting(true))
      const isRead = await dispatch(updateQIV())
      dispatch(setWaiting(false))
      // The fields judge their amounts by the new balance once they are drawn.
      await sleep(0)
      if (!isWanted()) return false
      if (!isRead) {
        showError('Your balance is not loaded yet. Please try again in a moment.')
        return false
      }
    }
    return !!paysQIV || !(await dispatch(actionCheckNeedFaucetQIV(<FaucetModal />, stored().amount)))
  }
