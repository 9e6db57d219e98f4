/*
 * Asks at mount whether the phone is connected and mounts the wrapped screen only after a yes.
 * While a check runs there is a spinner; after a no, a notice whose button runs the same check
 * again.
 */
import { useCallback, useEffect, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { ExHandler } from '@/errors/ExHandler'
import { isConnected } from '@/platform/connectivity'
import GateSpinner from '../components/GateSpinner'
import StartNotice from '../components/StartNotice'

const OFFLINE = 'Your internet connection is currently unstable. Please check your network settings and try again!'

/** Lets nothing start while the phone has no network. Once passed, it asks no more. */
export const withConnectivityCheck = (Screen: ComponentType) => {
  const ConnectivityGate = () => {
    const [isChecking, setChecking] = useState(true)
    const [isOnline, setOnline] = useState(false)

    // A check that throws leaves `isOnline` as it was, which is false, since the button that
    // repeats a check is drawn only while offline. The user then sees the toast and the notice.
    const check = useCallback(async () => {
      setChecking(true)
      try {
        setOnline(await isConnected())
      } catch (error) {
        new ExHandler(error).showErrorToast()
      }
      setChecking(false)
    }, [])
    useEffect(() => void check(), [check])

    const content = () => {
      if (isChecking) return <GateSpinner size="large" />
      return isOnline ? <Screen /> : <StartNotice text={OFFLINE} button="Try again" onPress={() => void check()} />
    }
    return <HocWrapper>{content()}</HocWrapper>
  }
  return ConnectivityGate
}
