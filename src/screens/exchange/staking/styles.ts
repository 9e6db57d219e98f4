import { StyleSheet } from 'react-native'

/** What the staking screens lay out alike. */
export const layout = StyleSheet.create({
  fill: { flex: 1 },
  /** The content of a list, which fills the screen so that it can be pulled anywhere. */
  list: { flexGrow: 1, paddingHorizontal: 24, paddingTop: 12 },
  form: { paddingTop: 24 },
  button: { marginTop: 24, marginBottom: 16 },
  footer: { paddingHorizontal: 24, paddingVertical: 12 },
  notice: { marginTop: 8 },
})
