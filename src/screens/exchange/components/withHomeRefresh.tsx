/*
 * Ties the loading of the exchange's home data to the life of a screen, and hands that screen the
 * same load as `handleOnRefresh`.
 */
import { useCallback, useEffect, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionRefresh } from '../state/home/homeActions'
import { actionFreeHomeShadeDexV3 } from '../state/home/homeSlice'

/** Loads pools and portfolio when the screen opens, and anew for each account that is chosen while it is open. */
export const withHomeRefresh = (Screen: ComponentType<{ handleOnRefresh: () => void }>) => {
  const RefreshedScreen = () => {
    const dispatch = useAppDispatch()
    const address = useAppSelector(state => defaultAccountSelector(state).PaymentAddress)
    const refresh = useCallback(() => void dispatch(actionRefresh()), [dispatch])
    // The effect doesn't read `address`; it is a dependency so that a new value runs it again.
    // React then runs the cleanup first, so the old data is freed before the next load is
    // dispatched.
    useEffect(() => {
      refresh()
      return () => void dispatch(actionFreeHomeShadeDexV3())
    }, [address, dispatch, refresh])
    return (
      <HocWrapper>
        <Screen handleOnRefresh={refresh} />
      </HocWrapper>
    )
  }
  return RefreshedScreen
}
