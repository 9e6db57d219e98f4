/*
 * Holds the properties and styles that preset title buttons share. The properties leave out
 * `style` and offer `wrapperStyle` and `textStyle` instead, so box and title are styled
 * separately.
 */
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import type { TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

export interface PresetButtonProps extends Omit<TouchableOpacityProps, 'style'> {
  title: string
  wrapperStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/**
 * Common to both texts below, which therefore differ only in colour.
 */
const label = { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.medium } as const

export const presetButtonStyles = StyleSheet.create({
  body: { height: 50, justifyContent: 'center', alignItems: 'center', marginBottom: 8, borderRadius: 8 },
  disabled: { opacity: 0.5 },
  primaryText: { ...label, color: COLORS.white },
  secondaryText: { ...label, color: COLORS.blue5 },
})
