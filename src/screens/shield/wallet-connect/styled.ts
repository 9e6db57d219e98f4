/*
 * Text, button and box styles for the WalletConnect deposit screens. The red and orange entries
 * set a colour alone, so font and size have to come from another style.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

export const styled = StyleSheet.create({
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: 22 },
  note: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.regular, lineHeight: 22, textAlign: 'center', marginBottom: 16 },
  rejected: { color: COLORS.red },
  warning: { color: COLORS.orange },
  button: { marginTop: 24, marginBottom: 16 },
  box: { flexDirection: 'row', alignItems: 'center', gap: 12, borderWidth: 1, borderRadius: 8, padding: 16 },
})
