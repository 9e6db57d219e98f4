import { BottomTabBarHeightContext } from '@react-navigation/bottom-tabs'
import { createContext, useContext } from 'react'
import SafeAreaView from '@/components/core/SafeAreaView'
import type { ViewProps } from 'react-native'

const Kept = createContext(false)

/**
 * Keeps a screen's frame clear of the notch. A frame inside another adds nothing: each safe-area view
 * insets by the whole screen's measure, wherever it lies.
 */
export const SafeArea = ({ children, ...rest }: ViewProps) => {
  const kept = useContext(Kept)
  return (
    <SafeAreaView edges={kept ? [] : ['top', 'left', 'right']} {...rest}>
      <Kept value>{children}</Kept>
    </SafeAreaView>
  )
}

/** Fills the area under the screen's lower edge, unless a tab bar does. */
export const BottomFill = ({ style }: Pick<ViewProps, 'style'>) => {
  const hasTabBar = useContext(BottomTabBarHeightContext) !== undefined
  return hasTabBar ? null : <SafeAreaView edges={['bottom']} style={style} />
}
