import { useEffect, type ReactNode } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import QrScanner from '@/components/scanner/QrScanner'
import Toast from '@/components/toast/Toast'
import { getSettings } from '@/screens/shell/state/system-settings/settingsActions'
import { THEME } from '@/theme/presets'
import { afterStart } from '@/utils/async/afterStart'
import { useAppDispatch } from '@/utils/store/state'

const style = { flex: 1, backgroundColor: THEME.header.backgroundColor }

/**
 * The screens, and the hosts that are drawn over them. Its own provider measures the safe area from here:
 * the strip of the status bar above is not to be kept free twice.
 */
const MainLayout = ({ children }: { children: ReactNode }) => {
  const dispatch = useAppDispatch()
  useEffect(() => {
    // Without an answer the app does with what it has.
    afterStart(() => dispatch(getSettings()).catch(() => undefined))
  }, [dispatch])

  return (
    <SafeAreaProvider style={style}>
      {children}
      <QrScanner />
      <Toast />
    </SafeAreaProvider>
  )
}

export default MainLayout
