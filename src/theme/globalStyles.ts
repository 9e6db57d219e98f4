import { StyleSheet } from 'react-native'
import { FONT } from './font'

/** Shared paddings and the text of forms. */
export const globalStyles = StyleSheet.create({
  defaultPadding: { paddingHorizontal: 24, paddingVertical: 24 },
  defaultPaddingHorizontal: { paddingHorizontal: 24 },
  defaultPaddingVertical: { paddingVertical: 24 },
  /** The rounded top of a content sheet under a header. */
  defaultBorderSection: { borderTopLeftRadius: 26, borderTopRightRadius: 26 },
  defaultPadding2: { paddingHorizontal: 24, paddingVertical: 5 },
  defaultPadding3: { paddingHorizontal: 24 },
  defaultPadding4: { paddingHorizontal: 24, paddingTop: 24 },
  defaultBorderRadius: { borderRadius: 8 },
  defaultFormLabelText: { fontSize: FONT.SIZE.medium, lineHeight: 22, fontFamily: FONT.NAME.bold },
  defaultFormLabel: { marginBottom: 8 },
  defaultFormInputText: { fontSize: FONT.SIZE.regular, lineHeight: 20, fontFamily: FONT.NAME.medium },
})
