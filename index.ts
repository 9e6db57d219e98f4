import '@/platform/shims'
import '@/platform/headStart'
import '@/platform/screenFrame'
import '@/platform/stylesOnUse'
import '@/App/packages'
import { registerRootComponent } from 'expo'
import { AppRegistry, LogBox } from 'react-native'
import Boot from '@/App/Boot'

// What packages time and count costs a little and tells nothing, and warnings don't belong on the screen.
for (const measure of ['time', 'timeLog', 'timeEnd', 'count', 'countReset'] as const) console[measure] = () => undefined
LogBox.ignoreAllLogs()

AppRegistry.registerComponent('BrevantMobile', () => Boot)
registerRootComponent(Boot)
