import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'

export const communityStyles = StyleSheet.create({
  container: { flex: 1 },
  /** Under a page that has loaded: without colours of its own it is black on whatever lies there. */
  paper: { backgroundColor: COLORS.white },
  bar: { height: 55, flexDirection: 'row' },
  slot: { width: '25%', justifyContent: 'center', alignItems: 'center' },
})
