import { StyleSheet } from 'react-native'

export const historyListStyles = StyleSheet.create({
  /** Around the spinner at the end of a list that loads a further page. */
  loadingContainer: { marginVertical: 15 },
})
