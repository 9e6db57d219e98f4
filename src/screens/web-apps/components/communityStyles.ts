/*
 * Layout of a filling container and a 55-high row of quarter-width slots.
 */
import { StyleSheet } from 'react-native'

export const communityStyles = StyleSheet.create({
  container: { flex: 1 },
  bar: { height: 55, flexDirection: 'row' },
  slot: { width: '25%', justifyContent: 'center', alignItems: 'center' },
})
