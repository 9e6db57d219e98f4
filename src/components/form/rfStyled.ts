/*
 * Styles for the column of a form field and the message lines under its control.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/**
 * Errors and warnings share these measures and differ only in colour.
 */
const message = { fontFamily: FONT.NAME.regular, fontSize: FONT.SIZE.superSmall, lineHeight: 16, marginTop: 10 }

/** What all form fields have in common. */
export const rfStyled = StyleSheet.create({
  container: { flexDirection: 'column' },
  errorText: { ...message, color: COLORS.red },
  warningText: { ...message, color: COLORS.orange },
})
