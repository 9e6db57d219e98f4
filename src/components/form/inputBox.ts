import { StyleSheet } from 'react-native'

/** The rounded box of inputs with something at their right. */
export const inputBox = StyleSheet.create({
  container: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 50,
    borderRadius: 8,
    paddingHorizontal: 16,
  },
}).container
