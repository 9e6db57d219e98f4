/*
 * Lays its children out side by side on a transparent background, with flags that each add one
 * alignment style.
 */
import { StyleSheet } from 'react-native'
import View, { type ViewProps } from '@/components/core/View'

interface RowProps extends ViewProps {
  /** Centres the children on both axes. */
  center?: boolean
  /** Spreads the children to both ends. */
  spaceBetween?: boolean
  /**
   * Leaves `justifyContent` alone, so it combines with `spaceBetween`.
   */
  centerVertical?: boolean
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: 'transparent' },
  center: { justifyContent: 'center', alignItems: 'center' },
  spaceBetween: { justifyContent: 'space-between' },
  centerVertical: { alignItems: 'center' },
})

/**
 * Later styles win: with `center` and `spaceBetween` both set, `justifyContent` ends as
 * 'space-between' and `alignItems` stays 'center'.
 */
const Row = ({ center, spaceBetween, centerVertical, style, ...rest }: RowProps) => (
  <View
    {...rest}
    style={[
      styles.row,
      center && styles.center,
      spaceBetween && styles.spaceBetween,
      centerVertical && styles.centerVertical,
      style,
    ]}
  />
)

export default Row
