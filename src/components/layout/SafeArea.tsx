import { createContext, useContext } from 'react'
import type { ViewProps } from 'react-native'
import SafeAreaView from '@/components/core/SafeAreaView'

const Kept = createContext(false)

/** Set by the tab bar around its screens. */
export const AboveTabBar = createContext(false)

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
export const BottomFill = ({ style }: Pick<ViewProps, 'style'>) =>
  useContext(AboveTabBar) ? null : <SafeAreaView edges={['bottom']} style={style} />
