import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/** Laid out like the labelled text input. */
export const choiceStyles = StyleSheet.create({
  container: { marginTop: 30 },
  labelContainer: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    marginBottom: 10,
  },
  label: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 24 },
  row: { flexDirection: 'row', alignItems: 'center', height: 30 },
  input: {
    ...FONT.STYLE.medium,
    fontSize: FONT.SIZE.superMedium,
    lineHeight: 24,
    color: COLORS.colorGreyBold,
    marginRight: 5,
    padding: 0,
  },
  selectBox: { flex: 1, flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  optionBtn: { flex: 1, height: 45, paddingHorizontal: 15, borderRadius: 8, borderWidth: 0, justifyContent: 'center' },
  optionContent: { flexDirection: 'row', alignItems: 'center' },
  icon: { marginTop: 2, marginRight: 8 },
  textSelectBox: { fontFamily: FONT.NAME.specialMedium, fontSize: FONT.SIZE.regular, lineHeight: 22, marginLeft: 10 },
})
