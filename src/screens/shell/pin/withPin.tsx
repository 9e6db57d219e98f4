import { useCallback, useEffect, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { routeNames } from '@/constants/routeNames'
import { onAppStateChange } from '@/platform/appState'
import { useFocus, useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import AppUpdater from '../components/app-updater/AppUpdater'
import GateSpinner from '../components/GateSpinner'
import StartNotice from '../components/StartNotice'
import { loadPin, lockAgain } from '../state/pin/pinActions'
import { isLockedSelector } from '../state/pin/pinSlice'
import AddPIN from './AddPIN'

const UNREAD = 'The wallet could not find out whether it is locked with a passcode.'

/**
 * Keeps what it wraps behind the passcode. Once the user is in, it stays mounted, since it may be loading the wallet:
 * the lock then opens over it whenever the user leaves the app.
 */
export const withPin = (Screen: ComponentType) => {
  const PasscodeGate = () => {
    const dispatch = useAppDispatch()
    const { navigate } = useNavigation()
    const isLocked = useAppSelector(isLockedSelector)
    const [lock, setLock] = useState<'reading' | 'unread' | 'read'>('reading')
    const [wasOpen, setWasOpen] = useState(false)
    const isOpen = wasOpen || (lock === 'read' && !isLocked)
    if (isOpen && !wasOpen) setWasOpen(true)

    const readLock = useCallback(async () => {
      setLock('reading')
      setLock((await dispatch(loadPin())) === undefined ? 'unread' : 'read')
    }, [dispatch])
    useEffect(() => void readLock(), [readLock])

    const openLock = useCallback(() => navigate(routeNames.AddPin, { action: 'login' }), [navigate])
    useEffect(
      () =>
        onAppStateChange(state => {
          if (state !== 'background') return
          AppUpdater.update()
          if (dispatch(lockAgain())) openLock()
        }),
      [dispatch, openLock],
    )
    // A screen that returns here closes all screens above this one, the lock too.
    useFocus(isToLock => {
      if (isToLock) openLock()
    }, wasOpen && isLocked)

    const content = () => {
      if (isOpen) return <Screen />
      if (lock === 'reading') return <GateSpinner />
      return lock === 'read' ? (
        <AddPIN action="login" />
      ) : (
        <StartNotice text={UNREAD} button="Try again" onPress={() => void readLock()} />
      )
    }
    return <HocWrapper>{content()}</HocWrapper>
  }
  return PasscodeGate
}
