/*
 * Mounts an element inside the providers that a screen counts on: safe area, store, navigation
 * container and native stack. The tested element is the stack's first screen, so navigation hooks
 * work in it, and a test that opens another screen finds that screen's name as text. State lives
 * in the store, which a test can make with the factory and pass in to dispatch to it or read it.
 */
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { render } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { applyMiddleware, combineReducers, legacy_createStore, type Store } from 'redux'
import { thunk } from 'redux-thunk'
import { formReducer } from '@/components/form/state/formSlice'
import { tabReducer } from '@/components/tabs/tabsSlice'
import type { Dispatch, RootState } from '@/utils/store/state'

/** A store that holds the kit's own slices only. */
export const createKitStore = () =>
  legacy_createStore(
    combineReducers({ form: formReducer, tabs: tabReducer }),
    applyMiddleware(thunk),
  ) as unknown as Store<RootState> & { dispatch: Dispatch }

const Stack = createNativeStackNavigator()
/**
 * Given up front because the provider draws no children until it has metrics, and no native side
 * measures them in a test.
 */
const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }

interface Surroundings {
  /**
   * The default is made anew on each call, so tests that leave it out share no state.
   */
  store?: ReturnType<typeof createKitStore>
  /** Names of screens that can be opened from the tested one. Each shows its name. */
  otherScreens?: readonly string[]
}

/** Draws an element as the first screen of a small app. */
export const renderInScreen = (
  element: ReactNode,
  { store = createKitStore(), otherScreens = [] }: Surroundings = {},
) =>
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Provider store={store}>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen name="Tested screen">{() => element}</Stack.Screen>
            {otherScreens.map(name => (
              <Stack.Screen key={name} name={name}>
                {() => <Text>{`screen ${name}`}</Text>}
              </Stack.Screen>
            ))}
          </Stack.Navigator>
        </NavigationContainer>
      </Provider>
    </SafeAreaProvider>,
  )
