import { useEffect, useState } from 'react'
import { Provider } from 'react-redux'
import { PersistGate } from 'redux-persist/integration/react'
import StatusBar from '@/components/core/StatusBar'
import { MAIN_WEBSITE } from '@/constants/configs'
import { AlertHost } from '@/platform/alert'
import { updates } from '@/platform/updates'
import { updateOptions } from '@/screens/shell/components/app-updater/updateOptions'
import { LocalStore } from '@/services/LocalStore'
import { configureStore } from '@/store/configureStore'
import { FONT } from '@/theme/font'
import { useFontsReady } from '@/theme/fonts'
import ThemeProvider from '@/theme/ThemeProvider'
import { inBackground } from '@/utils/async/inBackground'
import AppNavigatorHost from './AppNavigatorHost'
import MainLayout from './MainLayout'
import { preloadWallet } from './preloadWallet'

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

  if (!useFontsReady()) return null
  return (
    <>
      <Provider store={store}>
        <PersistGate persistor={persistor}>
          <ThemeProvider>
            <StatusBar currentScreen={currentScreen ?? undefined} />
            <MainLayout>
              <AppNavigatorHost setCurrentScreen={setCurrentScreen} />
            </MainLayout>
          </ThemeProvider>
        </PersistGate>
      </Provider>
      <AlertHost fonts={FONT.NAME} />
    </>
  )
}

export default updates.withUpdates(updateOptions)(Root)
