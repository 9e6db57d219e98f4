/*
 * Holds the one button style, a top margin of 40 units.
 */
import { StyleSheet } from 'react-native'

export const addStyles = StyleSheet.create({ button: { marginTop: 40 } })
