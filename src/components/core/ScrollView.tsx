import type { ComponentProps } from 'react'
import { ScrollView as NativeScrollView, StyleSheet } from 'react-native'

export interface ScrollViewProps extends ComponentProps<typeof NativeScrollView> {
  /** Leaves room below the content, so that its end can be scrolled clear of the screen's edge. */
  paddingBottom?: boolean
}

const styles = StyleSheet.create({ paddingBottom: { paddingBottom: 50 } })

const ScrollView = ({ paddingBottom, contentContainerStyle, ...rest }: ScrollViewProps) => (
  <NativeScrollView
    keyboardShouldPersistTaps="handled"
    {...rest}
    contentContainerStyle={[paddingBottom && styles.paddingBottom, contentContainerStyle]}
  />
)

export default ScrollView
