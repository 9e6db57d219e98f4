/*
 * Builds the stack of the first run from `firstRunScreens`, opening at `GetStarted`. Each screen
 * is loaded through `lazyScreen` and drawn in a `ScreenBoundary`, without a header or a back
 * gesture.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { routeNames } from '@/constants/routeNames'
import { lazyScreen } from './lazyScreen'
import ScreenBoundary from './ScreenBoundary'
import { firstRunScreens } from './screens'

const Stack = createNativeStackNavigator()

/**
 * Made once, outside the component: wrapping the loaders while drawing could give React a new
 * component type each time and remount the screens.
 */
const routes = Object.entries(firstRunScreens).map(([name, load]) => ({
  name,
  component: lazyScreen(load),
}))

/** From the splash to the first keychain. Leaves for good once the wallet opens. */
const FirstRunNavigator = () => (
  <Stack.Navigator
    initialRouteName={routeNames.GetStarted}
    screenLayout={({ children }) => <ScreenBoundary>{children}</ScreenBoundary>}
    screenOptions={{ headerShown: false, gestureEnabled: false }}
  >
    {routes.map(({ name, component }) => (
      <Stack.Screen key={name} name={name} component={component} />
    ))}
  </Stack.Navigator>
)

export default FirstRunNavigator
