import { StyleSheet } from 'react-native'

export const nodeListStyles = StyleSheet.create({
  sheet: { paddingHorizontal: 24, overflow: 'hidden' },
  /** As high as the total, also while that loads. */
  rewards: { minHeight: 112, justifyContent: 'center' },
  withdrawAll: { marginBottom: 50 },
  list: { flex: 1 },
  listContent: { flexGrow: 1, paddingTop: 8, paddingBottom: 50 },
  rightButton: { width: 22, height: 22 },
})
