/*
 * Wraps the core scroll view with the theme's background, padding and border. The caller's `style`
 * can replace the first two, but the border section comes after it and wins where both set a
 * property.
 */
import { StyleSheet } from 'react-native'
import ScrollView, { type ScrollViewProps } from '@/components/core/ScrollView'
import { globalStyles } from '@/theme/globalStyles'
import { useColors } from '@/theme/useColors'

const styles = StyleSheet.create({ root: { flex: 1 } })

/** The content sheet that most screens scroll in. */
const ScrollViewBorder = ({ style, ...rest }: ScrollViewProps) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    {...rest}
    style={[
      styles.root,
      { backgroundColor: useColors().background1 },
      globalStyles.defaultPadding,
      style,
      globalStyles.defaultBorderSection,
    ]}
  />
)

export default ScrollViewBorder
