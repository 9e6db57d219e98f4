/*
 * Turns the `screens` table into the routes of one native stack, with each loader wrapped by
 * `lazyScreen` and each screen drawn inside its own `ScreenBoundary`. The library's header is off
 * by default; an entry in `withHeader` turns it on for its route and has `StackHeader` draw it.
 */
import {
  createNativeStackNavigator,
  type NativeStackHeaderProps,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack'
import { routeNames, type RouteName } from '@/constants/routeNames'
import { lazyScreen } from './lazyScreen'
import ScreenBoundary from './ScreenBoundary'
import { screens } from './screens'
import StackHeader, { type StackHeaderOptions } from './StackHeader'

const Stack = createNativeStackNavigator()

/**
 * The library doesn't know `stackHeader`; it merely travels along in the options until `header`
 * reads it back.
 */
type Options = NativeStackNavigationOptions & { stackHeader?: StackHeaderOptions }

/**
 * `back` is undefined for the bottom screen, which gives index 0 and so no back button. The
 * route's name is the title unless `stackHeader` brings another, as "Receive" does for
 * `WhyReceive`.
 */
const header = ({ route, options, back }: NativeStackHeaderProps) => (
  <StackHeader index={back ? 1 : 0} options={{ title: route.name, ...(options as Options).stackHeader }} />
)

/** The two screens under a header of the stack; all others draw their own. */
const withHeader: Partial<Record<RouteName, Options>> = {
  shadeApps: { headerShown: true, header },
  WhyReceive: { headerShown: true, header, stackHeader: { title: 'Receive' } },
}

const routes = Object.entries(screens).map(([name, load]) => ({
  name,
  component: lazyScreen(load),
  options: withHeader[name as RouteName],
}))

/** The main stack: the tab bar at the bottom, every other screen above it. */
const AppNavigator = () => (
  <Stack.Navigator
    initialRouteName={routeNames.MainTabBar}
    screenLayout={({ children }) => <ScreenBoundary>{children}</ScreenBoundary>}
    screenOptions={{ headerShown: false, gestureEnabled: false }}
  >
    {routes.map(({ name, component, options }) => (
      <Stack.Screen key={name} name={name} component={component} options={options} />
    ))}
  </Stack.Navigator>
)

export default AppNavigator
