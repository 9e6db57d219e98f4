import { NavigationContainer, useRoute } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { render } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import type { App } from './app'

const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }

/** Stands for a screen of another feature: shows its route, and whether it was told to read anew. */
const elsewhere = (route: string) => {
  const Elsewhere = () => <Text>{`${'refresh' in (useRoute().params ?? {}) ? 'fresh ' : ''}${route}`}</Text>
  return Elsewhere
}

/** Draws real screens by their routes, the last of `open` on top. A route without a screen shows its name. */
export const renderRoutes = (
  app: App,
  routes: Record<string, ComponentType | null>,
  ...open: { name: string; params?: object }[]
) => {
  const Stack = createNativeStackNavigator()
  return render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Provider store={app}>
        <NavigationContainer initialState={{ routes: open }}>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            {Object.entries(routes).map(([name, Screen]) => (
              <Stack.Screen key={name} name={name} component={Screen ?? elsewhere(name)} />
            ))}
          </Stack.Navigator>
        </NavigationContainer>
      </Provider>
    </SafeAreaProvider>,
  )
}
