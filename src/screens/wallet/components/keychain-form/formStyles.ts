/*
 * Puts 30 of space above a form's button.
 */
import { StyleSheet } from 'react-native'

export const formStyles = StyleSheet.create({ button: { marginTop: 30 } })
