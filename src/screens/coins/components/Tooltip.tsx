/*
 * Stacks any content above a downward pointer, with each part open to restyling.
 */
import { memo, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { COLORS } from '@/theme/colors'

interface TooltipProps {
  content: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  triangleStyle?: StyleProp<ViewStyle>
  triangleContainerStyle?: StyleProp<ViewStyle>
}

/**
 * The triangle is a view without a size, made of its borders: 10 + 10 wide and 15 high, with only
 * the top one coloured. Its offset of 5 plus 15 fills the box's bottom padding of 20, so a change
 * to one needs the others adjusted.
 */
const styles = StyleSheet.create({
  box: { width: '100%', paddingBottom: 20 },
  triangleRow: { position: 'absolute', left: 0, right: 0, bottom: 5, alignItems: 'center' },
  triangle: {
    borderLeftWidth: 10,
    borderRightWidth: 10,
    borderTopWidth: 15,
    borderLeftColor: COLORS.transparent,
    borderRightColor: COLORS.transparent,
    borderTopColor: COLORS.white,
  },
})

/** A box with a pointer under it. */
const Tooltip = ({ content, containerStyle, triangleStyle, triangleContainerStyle }: TooltipProps) => (
  <View style={[styles.box, containerStyle]}>
    {content}
    <View style={[styles.triangleRow, triangleContainerStyle]}>
      <View style={[styles.triangle, triangleStyle]} />
    </View>
  </View>
)

export default memo(Tooltip)
