/*
 * Styles for the rows of a history list, where description, status, label and value share one
 * small text look.
 */
import { StyleSheet } from 'react-native'
import { FONT } from '@/theme/font'

/**
 * The line height is derived from the font size, so both change together.
 */
const small = { ...FONT.STYLE.medium, fontSize: FONT.SIZE.small, lineHeight: FONT.SIZE.small + 7 }

export const historyRowStyles = StyleSheet.create({
  row: { paddingHorizontal: 24, paddingVertical: 16, borderBottomWidth: 1 },
  last: { marginBottom: 20 },
  title: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: FONT.SIZE.regular + 8 },
  description: { ...small, flexShrink: 1, marginRight: 12 },
  status: small,
  statusButton: { position: 'absolute', right: 24, bottom: 16, flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: small,
  value: { ...small, textAlign: 'right' },
})
