/*
 * Holds three style sheets for the screens around a web page: the page with its scanner and
 * chooser button, the payment request that a page asks for, and a plain container with an empty
 * state. Fonts and most colours come from the theme.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/**
 * The chooser button is a circle because its radius of 20 is half of its side of 40.
 */
export const shadeAppStyles = StyleSheet.create({
  page: { overflow: 'hidden' },
  webView: { backgroundColor: 'transparent' },
  scannerStrip: { height: 40, justifyContent: 'center' },
  scanner: { flex: 1 },
  noCamera: { flex: 1, justifyContent: 'center', paddingHorizontal: 24 },
  centered: { textAlign: 'center' },
  chooserButton: {
    width: 40,
    height: 40,
    borderRadius: 20,
    marginLeft: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLORS.white,
  },
})

/**
 * `flexGrow: 0` with a `maxHeight` keeps a box as low as its content, up to 120 or 200, instead of
 * letting it stretch. Where a font is spread, it comes first, so that the colour or margin after
 * it wins.
 */
export const requestSendTxStyle = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', padding: 24 },
  title: { ...FONT.TEXT.quorlanH4, textAlign: 'center', marginBottom: 12 },
  line: { paddingVertical: 12, gap: 4, borderBottomWidth: StyleSheet.hairlineWidth },
  label: FONT.TEXT.quorlanP2,
  // A long text scrolls by itself, so that it can't push the amount out of sight of the buttons.
  valueBox: { maxHeight: 120, flexGrow: 0 },
  value: FONT.TEXT.quorlanP1,
  receivers: { maxHeight: 200, flexGrow: 0 },
  receiver: { ...FONT.TEXT.quorlanP1, marginBottom: 12 },
  warning: { ...FONT.TEXT.quorlanP1, color: COLORS.orange },
  news: { ...FONT.TEXT.quorlanP1, color: COLORS.orange, marginTop: 12 },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 24 },
  button: { flex: 1 },
})

/**
 * `flex: 1` gives the empty state the whole height, without which its hint would not be centred
 * vertically.
 */
export const containerStyle = StyleSheet.create({
  body: { flex: 1 },
  empty: { flex: 1, justifyContent: 'center', alignItems: 'center', gap: 20 },
  hint: { ...FONT.TEXT.quorlanP1, color: COLORS.lightGrey16, textAlign: 'center' },
})
