import { StyleSheet } from 'react-native'
import { FONT } from '@/theme/font'

/** The look that the searchable pickers share. */
export const tokenSelectStyles = StyleSheet.create({
  container: { paddingTop: 24, paddingBottom: 40 },
  row: { flexDirection: 'row', paddingBottom: 16, backgroundColor: 'transparent' },
  networkName: { ...FONT.STYLE.medium, fontSize: 16, lineHeight: 23, marginRight: 5 },
  input: { ...FONT.STYLE.medium, flex: 1, fontSize: 18 },
  tokenName: { ...FONT.STYLE.medium, fontSize: 18, lineHeight: 24, marginBottom: 4 },
})
