import '@/platform/shims'
import '@/platform/screenFrame'
import { registerRootComponent } from 'expo'
import { AppRegistry } from 'react-native'
import Boot from '@/App/Boot'

AppRegistry.registerComponent('BrevantMobile', () => Boot)
registerRootComponent(Boot)
