import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ComponentType } from 'react'
import { routeNames } from '@/constants/routeNames'
import GetStartedScreen from '@/screens/shell/get-started/GetStartedScreen'
import AddPinScreen from '@/screens/shell/pin/AddPinScreen'
import { lazyScreen } from './lazyScreen'
import NotBuiltScreen from './NotBuiltScreen'
import { firstRunScreens } from './screens'

const Stack = createNativeStackNavigator()

/** These come with the app itself: the first screen of every start, and the lock that must cover it at once. */
const atHand = new Map<string, ComponentType>([
  [routeNames.GetStarted, GetStartedScreen],
  [routeNames.AddPin, AddPinScreen],
])

const routes = Object.entries(firstRunScreens).map(([name, load]) => ({
  name,
  component: atHand.get(name) ?? (load ? lazyScreen(load) : NotBuiltScreen),
}))

/** From the splash to the first keychain. Leaves for good once the wallet opens. */
const FirstRunNavigator = () => (
  <Stack.Navigator
    initialRouteName={routeNames.GetStarted}
    screenOptions={{ headerShown: false, gestureEnabled: false }}
  >
    {routes.map(({ name, component }) => (
      <Stack.Screen key={name} name={name} component={component} />
    ))}
  </Stack.Navigator>
)

export default FirstRunNavigator
