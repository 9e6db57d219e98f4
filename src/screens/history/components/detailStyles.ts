import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/** The rows of detail screens. */
export const styled = StyleSheet.create({
  container: { flex: 1 },
  rowText: { flexDirection: 'row', alignItems: 'center', marginTop: 30 },
  rowFullText: { minHeight: 30 },
  // As wide as the longest label of a history, so that the values stand in one column.
  labelText: { fontFamily: FONT.NAME.medium, fontSize: 15, lineHeight: 18, flex: 1, minWidth: 118, marginRight: 4 },
  // For screens whose labels are all short: a small phone then has room for a whole date or amount.
  shortLabel: { minWidth: 96 },
  extra: { flex: 5, flexDirection: 'row', alignItems: 'center' },
  valueText: { fontFamily: FONT.NAME.bold, fontSize: 15, lineHeight: 18, textAlign: 'left', flexShrink: 1 },
  copyIcon: { marginLeft: 5 },
  linkingIcon: { marginLeft: 5 },
  btnResumeOrRetry: {
    minWidth: 70,
    height: 30,
    borderRadius: 15,
    backgroundColor: COLORS.colorGrey,
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: 10,
    marginRight: 25,
  },
  textBtnResumeOrRetry: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.small, color: COLORS.black },
  btnChevron: { width: 20, marginLeft: 'auto', alignSelf: 'stretch', alignItems: 'flex-end', justifyContent: 'center' },
})
