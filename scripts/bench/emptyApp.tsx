// The yardstick of the bench: the smallest app of the same toolkit.
import { registerRootComponent } from 'expo'
import { Text } from 'react-native'

registerRootComponent(() => <Text>Ready</Text>)
