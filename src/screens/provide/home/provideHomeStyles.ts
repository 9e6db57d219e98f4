/*
 * Holds the layout that the buttons, the list and the rows of the provide home share.
 */
import { StyleSheet } from 'react-native'

/**
 * Two action buttons of 48% each leave a gap of 4%, as `space-between` pushes them to the edges.
 */
export const provideHomeStyles = StyleSheet.create({
  sheet: { flex: 1 },
  actions: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: 16 },
  actionButton: { width: '48%', marginTop: 24 },
  /** At the right of the total rewards. */
  rightBox: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  list: { paddingTop: 8, paddingBottom: 24 },
  offer: { flexDirection: 'row', alignItems: 'center' },
  holding: { flexDirection: 'row' },
  title: { flexWrap: 'wrap', columnGap: 8, rowGap: 4 },
  amounts: { marginLeft: 8 },
  upTo: { marginHorizontal: 4 },
})
