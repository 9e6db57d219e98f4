// The yardstick of the bench: the smallest app of the same toolkit that has a screen to go to.
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { registerRootComponent } from 'expo'
import { Text } from 'react-native'

const Stack = createNativeStackNavigator()
const Home = () => <Text testID="ready">Ready</Text>

registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator>
      <Stack.Screen name="Home" component={Home} />
    </Stack.Navigator>
  </NavigationContainer>
))
