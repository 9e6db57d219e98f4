/*
 * Styles shared by the parts of the send form; `link` only adds an underline and is meant to be
 * laid over `hint`, which gives size and colour.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

export const styledForm = StyleSheet.create({
  submit: { marginVertical: 40, height: 50, borderRadius: 8, backgroundColor: COLORS.blue5 },
  unshield: { backgroundColor: COLORS.orange },
  hint: { marginTop: 10, fontSize: FONT.SIZE.small, lineHeight: FONT.SIZE.small + 6, color: COLORS.orange },
  link: { textDecorationLine: 'underline' },
  switchedOff: { marginTop: -24, marginBottom: 40, textAlign: 'center' },
})
