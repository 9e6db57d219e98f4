import '@/platform/shims'
import '@/platform/screenFrame'
import { registerRootComponent } from 'expo'
import Gallery from './Gallery'

registerRootComponent(Gallery)
