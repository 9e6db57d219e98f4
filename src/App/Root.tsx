import { useEffect, useLayoutEffect, useMemo, useState } from 'react'
import { Provider } from 'react-redux'
import { PersistGate } from 'redux-persist/integration/react'
import StatusBar from '@/components/core/StatusBar'
import { MAIN_WEBSITE } from '@/constants/configs'
import { AlertHost } from '@/platform/alert'
import { updates } from '@/platform/updates'
import { updateOptions } from '@/screens/shell/components/app-updater/updateOptions'
import { LocalStore } from '@/services/LocalStore'
import { leaveRoot } from '@/services/payOnce'
import { configureStore } from '@/store/configureStore'
import { FONT } from '@/theme/font'
import { useFontsReady } from '@/theme/fonts'
import ThemeProvider from '@/theme/ThemeProvider'
import { afterStart, holdForStart } from '@/utils/async/afterStart'
import { inBackground } from '@/utils/async/inBackground'
import { onEnterWallet } from '@/utils/navigation/useNavigation'
import AppNavigatorHost from './AppNavigatorHost'
import MainLayout from './MainLayout'
import { preloadWallet } from './preloadWallet'

// What the root itself begins waits too, like the work that the opening wallet puts off.
onEnterWallet(holdForStart())
inBackground(preloadWallet())
const { store, persistor } = configureStore()

/** The app: store, restored state, theme, navigators and the hosts that exist once. */
const Root = () => {
  const [currentScreen, setCurrentScreen] = useState<string | null>('Wizard')

  // The community pages open at the site's home after every start. A write would hold up the start's reads.
  useEffect(() => {
    LocalStore.getUriWebviewCommunity()
      .then(uri => (uri === MAIN_WEBSITE ? undefined : LocalStore.setUriWebviewCommunity(MAIN_WEBSITE)))
      .catch(() => undefined)
  }, [])

  // At once: who comes back to the app sees the new root, and what ended meanwhile must not pass for seen.
  useLayoutEffect(() => leaveRoot, [])

  // The root is drawn again at every change of screen, for the status bar's sake alone.
  const screens = useMemo(
    () => (
      <MainLayout>
        <AppNavigatorHost setCurrentScreen={setCurrentScreen} />
      </MainLayout>
    ),
    [],
  )

  if (!useFontsReady()) return null
  return (
    <>
      <Provider store={store}>
        <PersistGate persistor={persistor}>
          <ThemeProvider>
            <StatusBar currentScreen={currentScreen ?? undefined} />
            {screens}
          </ThemeProvider>
        </PersistGate>
      </Provider>
      <AlertHost fonts={FONT.NAME} />
    </>
  )
}

export default updates.withUpdates(updateOptions, afterStart)(Root)
