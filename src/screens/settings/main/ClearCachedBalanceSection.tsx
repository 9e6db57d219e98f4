/*
 * Offers a settings row that, after a confirmation, deletes the stored balance data of the default
 * account and loads its followed coins again. The row opens the dialog, and accepting it
 * dispatches the thunk, which does the work in the store's context. The dialog stays open with a
 * changed button text until the thunk has ended, whether it succeeded or not.
 */
import { useState } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { ClearFillIcon } from '@/components/icons/ClearIcon'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { actionReloadFollowingToken } from '@/screens/wallet/state/account/followedCoins'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { accountServices } from '@/services/wallet/accountServices'
import { useAppDispatch, type Thunk } from '@/utils/store/state'
import ClearHistoryModal from '../components/ClearHistoryModal'
import SectionItem from '../components/SectionItem'

/** Forgets what is stored about the account's coins, and reads it anew. */
const clearCachedBalance = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  // Read once, so that the account and the wallet come from the same moment.
  const state = getState()
  try {
    await accountServices.removeCacheBalance(defaultAccountSelector(state), walletSelector(state))
    // Has to wait for the removal, or the reload could still find the old balances. If the removal
    // fails, the reload is skipped.
    await dispatch(actionReloadFollowingToken())
  } catch (error) {
    // Swallowing the error here lets the component await the thunk without a `try`: its flags are
    // reset after a failure too.
    console.debug('ERROR', error)
  }
}

const ClearCachedBalanceSection = () => {
  const dispatch = useAppDispatch()
  const [isAsking, setAsking] = useState(false)
  const [isClearing, setClearing] = useState(false)

  const clear = async () => {
    // Ignores further presses of OK while a clearing is under way. Cancel still closes the dialog
    // then but doesn't stop the work; opened again, the dialog shows "Clear..." until it ends.
    if (isClearing) return
    setClearing(true)
    await dispatch(clearCachedBalance())
    setClearing(false)
    setAsking(false)
  }

  return (
    <HocWrapper>
      <SectionItem
        icon={<ClearFillIcon />}
        title="Clear cached balance"
        desc="Remove locally stored balance"
        handlePress={() => setAsking(true)}
      />
      <ClearHistoryModal
        visible={isAsking}
        title="Clear balance"
        subTitle="This will delete balance cached. Are you sure you want to continue?"
        acceptStr={isClearing ? 'Clear...' : 'OK'}
        onPressAccept={() => void clear()}
        onPressCancel={() => setAsking(false)}
      />
    </HocWrapper>
  )
}

export default ClearCachedBalanceSection
