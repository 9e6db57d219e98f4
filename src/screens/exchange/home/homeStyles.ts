/*
 * Spaces the row that holds the balance on the home tabs.
 */
import { StyleSheet } from 'react-native'

export const homeStyles = StyleSheet.create({ headerRow: { marginTop: 32, paddingHorizontal: 24 } })
