import { Dimensions } from 'react-native'

/** Size of the area that the app draws in. Use it instead of the toolkit's window size. */
export const frameSize = (): { width: number; height: number } => {
  const { width, height } = Dimensions.get('window')
  return { width, height }
}
