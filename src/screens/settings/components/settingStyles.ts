import { StyleSheet } from 'react-native'
import { FONT } from '@/theme/font'

/** Shared by sections and rows, so that their icons, names and descriptions stand in line. */
export const settingStyles = StyleSheet.create({
  block: { paddingVertical: 16, borderBottomWidth: 1 },
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 28 },
  icon: { width: 24, height: 24, marginRight: 12, alignItems: 'center', justifyContent: 'center' },
  name: { ...FONT.STYLE.medium, flex: 1, fontSize: FONT.SIZE.medium },
  below: { marginLeft: 36, marginTop: 4 },
  description: { fontSize: FONT.SIZE.small, lineHeight: 20 },
})
