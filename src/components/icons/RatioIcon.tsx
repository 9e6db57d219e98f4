/*
 * Draws a 16-wide ring around a 10-wide dot whose colour alone shows the selection. The caller's
 * `style` comes after the ring's own and can override it.
 */
import { memo } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { COLORS } from '@/theme/colors'
import { useColors } from '@/theme/useColors'

const styles = StyleSheet.create({
  ring: {
    width: 16,
    height: 16,
    borderWidth: 1,
    borderColor: COLORS.lightGrey37,
    borderRadius: 8,
    justifyContent: 'center',
    alignItems: 'center',
  },
  dot: { width: 10, height: 10, borderRadius: 8 },
})

/** The mark of a radio list. Everything but `selected` goes to the ring. */
const RatioIcon = ({ selected, style, ...ring }: ViewProps & { selected: boolean }) => {
  // The dot stays mounted and turns transparent when unselected, so the layout does not change.
  const { icon1 } = useColors()
  return (
    <View style={[styles.ring, style]} {...ring}>
      <View style={[styles.dot, { backgroundColor: selected ? icon1 : 'transparent' }]} />
    </View>
  )
}

export default memo(RatioIcon)
