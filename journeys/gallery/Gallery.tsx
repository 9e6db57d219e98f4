/*
 * Shows the app's components one page at a time, outside the wallet itself. The query of the URL
 * picks the first page and the theme; after that the row of buttons on top switches pages through
 * local state. Pages and screens come from two tables and share one small store, the theme, a
 * navigator and the hosts for toasts, alerts and the scanner.
 */
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { useState } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { applyMiddleware, combineReducers, legacy_createStore } from 'redux'
import { thunk } from 'redux-thunk'
import ButtonTyni from '@/components/buttons/ButtonTyni'
import ScrollView from '@/components/core/ScrollView'
import StatusBar from '@/components/core/StatusBar'
import View from '@/components/core/View'
import View2 from '@/components/core/View2'
import { formReducer } from '@/components/form/state/formSlice'
import QrScanner from '@/components/scanner/QrScanner'
import { tabReducer } from '@/components/tabs/tabsSlice'
import Toast from '@/components/toast/Toast'
import { AlertHost } from '@/platform/alert'
import { FONT } from '@/theme/font'
import { useFontsReady } from '@/theme/fonts'
import ThemeProvider from '@/theme/ThemeProvider'
import { THEME_KEYS, themeReducer } from '@/theme/themeSlice'
import { pages, screens } from './pages'

/**
 * Where there is no location, the query is empty and each lookup gives null, so the defaults below
 * apply.
 */
const asked = new URLSearchParams(globalThis.location?.search)
/**
 * Only the exact word "light" gives the light theme; a missing or different value gives the dark
 * one.
 */
const themeMode = asked.get('theme') === 'light' ? THEME_KEYS.LIGHT_THEME : THEME_KEYS.DARK_THEME
/**
 * Holds just three slices. The theme alone gets a starting value here, while form and tabs start
 * from their reducers' own. Thunk is needed for actions that are functions.
 */
const store = legacy_createStore(
  combineReducers({ form: formReducer, tabs: tabReducer, theme: themeReducer }),
  { theme: { themeMode } },
  applyMiddleware(thunk),
)

const Stack = createNativeStackNavigator()

const Gallery = () => {
  // Pressing a button changes this state but not the URL, so a reload returns to the page that was
  // asked for.
  const [name, setName] = useState(asked.get('page') ?? 'buttons')
  // The hook runs on every render, before any return, which keeps the order of hooks the same.
  if (!useFontsReady()) return null
  const Page = pages[name]
  const Screen = screens[name]
  // A screen gets the bare space, a page a padded scroll view. A name found in neither table
  // leaves just the buttons. The key makes a switch mount afresh, even between two names that
  // share a component.
  return (
    <SafeAreaProvider>
      <Provider store={store}>
        <ThemeProvider>
          <StatusBar />
          <NavigationContainer>
            <Stack.Navigator screenOptions={{ headerShown: false }}>
              <Stack.Screen name="Gallery">
                {() => (
                  <View2 fullFlex>
                    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 12 }}>
                      {Object.keys({ ...pages, ...screens }).map(page => (
                        <ButtonTyni key={page} title={page} onPress={() => setName(page)} />
                      ))}
                    </View>
                    {Screen && <Screen key={name} />}
                    {Page && (
                      <View fullFlex borderTop style={{ overflow: 'hidden' }}>
                        <ScrollView paddingBottom contentContainerStyle={{ padding: 24, paddingBottom: 60 }}>
                          <Page key={name} />
                        </ScrollView>
                      </View>
                    )}
                  </View2>
                )}
              </Stack.Screen>
            </Stack.Navigator>
          </NavigationContainer>
          <QrScanner />
          <Toast />
        </ThemeProvider>
      </Provider>
      <AlertHost fonts={FONT.NAME} />
    </SafeAreaProvider>
  )
}

export default Gallery
