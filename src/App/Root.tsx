import { useState } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { PersistGate } from 'redux-persist/integration/react'
import StatusBar from '@/components/core/StatusBar'
import { AlertHost } from '@/platform/alert'
import { ScreenFrame } from '@/platform/screenFrame'
import { configureStore } from '@/store/configureStore'
import { useFontsReady } from '@/theme/fonts'
import ThemeProvider from '@/theme/ThemeProvider'
import AppNavigatorHost from './AppNavigatorHost'
import MainLayout from './MainLayout'

const { store, persistor } = configureStore()

/** The app: store, restored state, theme, navigators and the hosts that exist once. */
const Root = () => {
  const [currentScreen, setCurrentScreen] = useState<string | null>('Wizard')
  if (!useFontsReady()) return null
  return (
    <ScreenFrame>
      <SafeAreaProvider>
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
        <AlertHost />
      </SafeAreaProvider>
    </ScreenFrame>
  )
}

export default Root
