/*
 * Draws the round refresh button shown beside the segments in "Pro" mode; the press handler comes
 * from the caller.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { useColors } from '@/theme/useColors'

const styles = StyleSheet.create({
  pill: { width: 56, height: 32, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
})

/** Puts slippage and priority back to what they were at first. */
const RetryTradeInfoButton = ({ style, ...rest }: TouchableOpacityProps) => {
  const { background3, text4 } = useColors()
  // The order of props matters: `rest` may replace the label, while `style` is merged last, so it
  // adjusts the pill without losing its shape.
  return (
    <TouchableOpacity
      accessibilityLabel="Reset"
      {...rest}
      style={[styles.pill, { backgroundColor: background3 }, style]}
    >
      <Glyph name="refresh" size={18} color={text4} />
    </TouchableOpacity>
  )
}

export default memo(RetryTradeInfoButton)
