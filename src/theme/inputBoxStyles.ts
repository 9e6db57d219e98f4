import { StyleSheet } from 'react-native'
import { FONT } from './font'

/** Boxes with a large amount to type into. */
export const inputBoxStyles = StyleSheet.create({
  inputContainer: { width: '60%' },
  bigText: { fontSize: 26, ...FONT.STYLE.bold },
  input: { flex: 1 },
})
