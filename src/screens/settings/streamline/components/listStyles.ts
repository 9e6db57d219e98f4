import { StyleSheet } from 'react-native'

export const listStyles = StyleSheet.create({
  sheet: { flex: 1, overflow: 'hidden' },
  // A short list can be pulled anywhere.
  content: { flexGrow: 1, paddingVertical: 10 },
})
