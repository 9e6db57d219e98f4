/*
 * Styles shared by the details screen and its status rows. In a row the label keeps its width
 * while the value shrinks, up to 200 wide. Buttons split their line evenly: at a width of 300 with
 * the gap of 12, two get 144 each.
 */
import { StyleSheet } from 'react-native'
import { FONT } from '@/theme/font'

export const detailStyles = StyleSheet.create({
  sheet: { paddingTop: 0 },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 10, marginBottom: 10 },
  button: { flex: 1, width: 'auto' },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 16, marginTop: 24 },
  label: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 24, flexShrink: 0 },
  value: {
    ...FONT.STYLE.bold,
    fontSize: FONT.SIZE.medium,
    lineHeight: 24,
    maxWidth: 200,
    flexShrink: 1,
    textAlign: 'right',
  },
  status: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  help: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: 22 },
  paragraph: { marginTop: 12 },
  underlined: { textDecorationLine: 'underline' },
})
