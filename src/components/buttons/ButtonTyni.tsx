/*
 * Draws a title in a pill with the theme's secondary colour, which the caller's `style` can
 * override.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface ButtonTyniProps extends TouchableOpacityProps {
  title: string
}

/**
 * The radius exceeds half the height of 24, so the ends are fully round. The vertical padding
 * takes 2 × 3 and leaves 18 for the text.
 */
const styles = StyleSheet.create({
  pill: {
    height: 24,
    paddingVertical: 3,
    paddingHorizontal: 12,
    borderRadius: 24,
    justifyContent: 'center',
    alignItems: 'center',
  },
})

/** A small pill, often one of several labels in a row. */
const ButtonTyni = ({ title, style, ...rest }: ButtonTyniProps) => (
  <TouchableOpacity {...rest} style={[styles.pill, { backgroundColor: useColors().secondary }, style]}>
    <Text style={FONT.TEXT.quorlanSMedium}>{title}</Text>
  </TouchableOpacity>
)

export default memo(ButtonTyni)
