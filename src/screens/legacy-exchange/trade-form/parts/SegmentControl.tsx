/*
 * Draws a row of tabs of which one is selected. The choice belongs to the caller: a press reports
 * an index, and the highlight moves when `selectedIndex` comes back changed.
 */
import { memo } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { animateNextLayout } from '@/platform/animation'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface SegmentControlProps {
  values: readonly string[]
  selectedIndex?: number
  onChange: (index: number) => void
  style?: StyleProp<ViewStyle>
}

/**
 * The segment's radius is the container's less its padding, 16 - 2 = 14, which keeps the two
 * curves parallel.
 */
const styles = StyleSheet.create({
  container: { flexDirection: 'row', height: 32, padding: 2, borderRadius: 16 },
  segment: { minWidth: 76, paddingHorizontal: 12, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
  label: { ...FONT.STYLE.medium, fontSize: 14 },
})

/**
 * Labels double as React keys, so `values` must not hold the same text twice.
 */
const SegmentControl = ({ values, selectedIndex = 0, onChange, style }: SegmentControlProps) => {
  const { background1, background3, text1, text4 } = useColors()
  // A press on the selected tab ends early, so it neither calls `onChange` nor asks for an
  // animation that no change of layout would use up.
  const select = (index: number) => {
    if (index === selectedIndex) return
    onChange(index)
    animateNextLayout()
  }
  return (
    <View accessibilityRole="tablist" style={[styles.container, { backgroundColor: background3 }, style]}>
      {values.map((label, index) => (
        <TouchableOpacity
          key={label}
          accessibilityRole="tab"
          aria-selected={index === selectedIndex}
          style={[styles.segment, index === selectedIndex && { backgroundColor: background1 }]}
          onPress={() => select(index)}
        >
          <Text style={[styles.label, { color: index === selectedIndex ? text1 : text4 }]}>{label}</Text>
        </TouchableOpacity>
      ))}
    </View>
  )
}

export default memo(SegmentControl)
