import type { ScrollViewProps } from 'react-native'

/** Properties for a list, which then tells when a scroll has come to rest. */
export const useScrollRest = (onRest: () => void): Pick<ScrollViewProps, 'onMomentumScrollEnd' | 'onScroll'> => ({
  onMomentumScrollEnd: onRest,
})
