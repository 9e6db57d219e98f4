import { useEffect, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { listAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useAppDispatch, useAppSelector, type Thunk } from '@/utils/store/state'
import { IN_NETWORK_RECEIVERS as keySave } from '../models/receiver'
import { isKeychainAddressSelector, sendInReceiversSelector } from '../state/receivers/receiversSelectors'
import { actionDelete, actionMigrateQuorlanAddress } from '../state/receivers/receiversSlice'

const dropOwnAccounts = (): Thunk => (dispatch, getState) => {
  const { receivers, migrateQuorlanAddress } = sendInReceiversSelector(getState())
  if (migrateQuorlanAddress) return
  try {
    for (const receiver of receivers.filter(isKeychainAddressSelector(getState())))
      dispatch(actionDelete({ keySave, receiver }))
  } catch (error) {
    console.debug('The address book could not be tidied', error)
  }
  dispatch(actionMigrateQuorlanAddress(keySave))
}

/** Once for all: takes the keychain's own accounts out of the saved list, since they have their own section. */
export const withSyncQuorlanAddress = <Props extends object>(Screen: ComponentType<Props>) => {
  const TidiedScreen = (props: Props) => {
    const dispatch = useAppDispatch()
    const accounts = useAppSelector(listAccountSelector)
    useEffect(() => dispatch(dropOwnAccounts()), [accounts, dispatch])
    return (
      <HocWrapper>
        <Screen {...props} />
      </HocWrapper>
    )
  }
  return TidiedScreen
}

/** An entry gets its network when it is saved, so there is nothing to detect. */
export const withSyncDetectNetwork = <Props extends object>(Screen: ComponentType<Props>) => Screen
