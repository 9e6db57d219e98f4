import { LayoutAnimation, Platform } from 'react-native'

/** Animations run outside the script thread. */
export const useNativeDriver = true

/** Lets new views fade in and changed ones glide, once. Only iOS does this well. */
export const animateNextLayout = (): void => {
  if (Platform.OS !== 'ios') return
  LayoutAnimation.configureNext({
    duration: 200,
    create: { type: 'linear', property: 'opacity' },
    update: { type: 'easeInEaseOut' },
  })
}
