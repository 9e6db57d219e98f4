import '@/platform/shims'
import '@/platform/screenFrame'
import '@/platform/stylesOnUse'
import { registerRootComponent } from 'expo'

// Only one of the two may be loaded: the app must choose its network before anything of the kit is there.
const isApp = new URLSearchParams(globalThis.location?.search).get('page') === 'app'
const { default: Shown } = (isApp ? require('./app/AppPage') : require('./Gallery')) as typeof import('./Gallery')

registerRootComponent(Shown)
