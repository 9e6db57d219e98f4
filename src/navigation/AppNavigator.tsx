import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { routeNames, type RouteName } from '@/constants/routeNames'
import { lazyScreen } from './lazyScreen'
import NotBuiltScreen from './NotBuiltScreen'
import { screens } from './screens'

const Stack = createNativeStackNavigator()

const routes = (Object.entries(screens) as [RouteName, (typeof screens)[RouteName]][]).map(([name, load]) => ({
  name,
  component: load ? lazyScreen(load) : NotBuiltScreen,
}))

/** The main stack: the tab bar at the bottom, every other screen above it. */
const AppNavigator = () => (
  <Stack.Navigator initialRouteName={routeNames.MainTabBar} screenOptions={{ headerShown: false, gestureEnabled: false }}>
    {routes.map(({ name, component }) => (
      <Stack.Screen key={name} name={name} component={component} />
    ))}
  </Stack.Navigator>
)

export default AppNavigator
