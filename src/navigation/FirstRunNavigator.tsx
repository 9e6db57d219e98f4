import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { routeNames } from '@/constants/routeNames'
import GetStartedScreen from '@/screens/get-started/GetStartedScreen'
import { lazyScreen, type ScreenLoader } from './lazyScreen'
import NotBuiltScreen from './NotBuiltScreen'
import { firstRunScreens } from './screens'

const Stack = createNativeStackNavigator()

const componentOf = (name: string, load?: ScreenLoader) => {
  // The first screen of every start comes with the app itself.
  if (name === routeNames.GetStarted) return GetStartedScreen
  return load ? lazyScreen(load) : NotBuiltScreen
}

const routes = Object.entries(firstRunScreens).map(([name, load]) => ({ name, component: componentOf(name, load) }))

/** From the splash to the first keychain. Leaves for good once the wallet opens. */
const FirstRunNavigator = () => (
  <Stack.Navigator initialRouteName={routeNames.GetStarted} screenOptions={{ headerShown: false, gestureEnabled: false }}>
    {routes.map(({ name, component }) => (
      <Stack.Screen key={name} name={name} component={component} />
    ))}
  </Stack.Navigator>
)

export default FirstRunNavigator
