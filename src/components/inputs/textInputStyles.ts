/*
 * Holds the styles of the labelled input: a base set, and entries for the older look and for the
 * focus that are laid over it in style arrays.
 */
import { StyleSheet } from 'react-native'
import { plainInput } from '@/platform/inputs'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/**
 * `focus` sets a colour but no width, so it shows only on a row with a bottom border, such as
 * `rowOld` gives.
 */
export const textInputStyles = StyleSheet.create({
  container: { marginTop: 30 },
  noMarginTop: { marginTop: 0 },
  labelContainer: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    marginBottom: 8,
  },
  label: { ...FONT.TEXT.formLabel },
  labelOld: { fontFamily: FONT.NAME.regular, fontSize: FONT.SIZE.regular, lineHeight: 20 },
  labelFocus: { color: COLORS.primary },
  row: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', height: 30 },
  rowOld: { borderBottomWidth: 0.5, borderBottomColor: COLORS.colorGreyMedium },
  focus: { borderBottomColor: COLORS.primary },
  input: { flex: 1, ...FONT.TEXT.formInput, marginRight: 5, padding: 0, ...plainInput },
  oldInput: { fontFamily: FONT.NAME.regular, fontSize: FONT.SIZE.regular },
})
