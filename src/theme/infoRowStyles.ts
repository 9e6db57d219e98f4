import { StyleSheet } from 'react-native'
import { FONT } from './font'
import { ScreenWidth } from './screenDimensions'
import { UTILS } from './utils'

/** Summary lines: a label at the left, a value at the right. */
export const infoRowStyles = StyleSheet.create({
  wrapper: { flexDirection: 'row', justifyContent: 'space-between', marginVertical: UTILS.heightScale(6) },
  text: { ...FONT.STYLE.normal },
  textLeft: { marginRight: 10 },
  textRight: { textAlign: 'right', maxWidth: ScreenWidth - 155 },
  btnChevron: { justifyContent: 'center' },
  message: { ...FONT.STYLE.medium, fontSize: 14, marginVertical: 10 },
})
