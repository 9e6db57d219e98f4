import { StyleSheet } from 'react-native'
import { FONT } from '@/theme/font'
import { globalStyles } from '@/theme/globalStyles'

/** The header bar. */
export const styled = StyleSheet.create({
  container: { flexDirection: 'row', alignItems: 'center', height: 64, ...globalStyles.defaultPaddingHorizontal },
})

/** What stands between the header's buttons. */
export const styledHeaderTitle = StyleSheet.create({
  container: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  title: { ...FONT.TEXT.quorlanH4 },
  searchStyled: { textTransform: 'none', maxWidth: '100%' },
  containerTitle: {},
})
