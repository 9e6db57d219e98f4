/*
 * Holds the look that the back-up, manage and restore screens share for their labels, text fields
 * and buttons.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

export const storageToolStyles = StyleSheet.create({
  label: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, marginTop: 16, marginBottom: 8 },
  input: { height: 44, paddingHorizontal: 12, borderWidth: 1, borderRadius: 8, borderColor: COLORS.newGrey },
  button: { marginTop: 16 },
})
