import { useEffect, useRef, type ComponentType } from 'react'
import ErrorBoundary from '@/components/common/ErrorBoundary'
import { listAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { actionInit } from '@/screens/wallet/state/pushRegistration'
import { onReturn } from '@/utils/navigation/onReturn'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { createSelector } from '@/utils/store/createSelector'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionNavigate } from './actionNavigate'
import { noteArrival, noteReturn } from './coinMessages'
import { startPushMessages } from './pushMessages'

/** What the service knows of the accounts. The list changes with every balance; that is none of its business. */
const registeredSelector = createSelector([listAccountSelector], accounts =>
  JSON.stringify(
    accounts.map(({ PublicKeyCheckEncode, PaymentAddress, accountName }) => [
      PublicKeyCheckEncode,
      PaymentAddress,
      accountName,
    ]),
  ),
)

/** Receives push messages for as long as the screen is mounted, and opens tapped ones from there. */
export const withPushNotifications = <Props extends object>(Screen: ComponentType<Props>) => {
  const PushScreen = (props: Props) => {
    const navigation = useNavigation()
    const dispatch = useAppDispatch()
    const accounts = useAppSelector(registeredSelector)
    const registered = useRef(accounts)

    useEffect(
      () =>
        startPushMessages({
          open: notification => dispatch(actionNavigate(notification, navigation)),
          note: notification => dispatch(noteArrival(notification)),
        }),
      [dispatch, navigation],
    )
    useEffect(() => onReturn(() => dispatch(noteReturn()), true), [dispatch])
    // The loader of the keychains registers the accounts at the start; here later changes follow.
    useEffect(() => {
      if (accounts === registered.current) return
      registered.current = accounts
      dispatch(actionInit()).catch(() => undefined)
    }, [accounts, dispatch])

    return (
      <ErrorBoundary>
        <Screen {...props} />
      </ErrorBoundary>
    )
  }
  return PushScreen
}
