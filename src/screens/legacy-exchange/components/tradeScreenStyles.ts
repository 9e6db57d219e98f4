import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'

export const tradeScreenStyles = StyleSheet.create({
  wrapper: { flex: 1 },
  componentWrapper: { flex: 1 },
  wrapperContainer: { flex: 1, marginHorizontal: 25 },
  buttonBlack: { backgroundColor: COLORS.black },
})
