import { BackHandler } from 'react-native'

/**
 * Listens to the hardware back key. The handler added last is asked first; one that answers true
 * has dealt with the key. Gives a function that stops listening.
 */
export const onBackKey = (handler: () => boolean): (() => void) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}
