/*
 * Holds the styles that the parts of the trade form share, computed once when the module loads.
 * The bottom bar is positioned absolutely over the page, so the scroll content and the bar depend
 * on one common inset.
 */
import { StyleSheet } from 'react-native'
import { getBottomAreaHeight } from '@/components/layout/getBottomAreaHeight'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/**
 * Keeps the bar's content 10 clear of the bottom area.
 */
const barInset = getBottomAreaHeight() + 10

/**
 * scrollContainer ends with 60 more than the bar's inset, so that the last content can scroll
 * clear of the bar. Change the two paddings together.
 */
export const tradeStyles = StyleSheet.create({
  container: { flex: 1 },
  scrollContainer: { paddingBottom: 60 + barInset },
  wrapper: { flex: 1, marginTop: 40 },
  arrowWrapper: { flexDirection: 'row', alignItems: 'center', marginVertical: 12 },
  arrow: { marginHorizontal: 12 },
  divider: { flex: 1, borderBottomWidth: 1, borderBottomColor: COLORS.lightGrey18 },
  button: { height: 50, marginVertical: 50, backgroundColor: COLORS.blue5 },
  /** As high as a line when empty, so that nothing jumps while the user types. */
  error: { color: COLORS.red, fontSize: 14, lineHeight: 20, minHeight: 20, marginTop: -10 },
  bottomBar: { position: 'absolute', bottom: 0, width: '100%', paddingTop: 10, paddingBottom: barInset },
  bottomFloatBtn: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', minHeight: 28 },
  bottomText: { ...FONT.STYLE.medium, color: COLORS.newGrey, marginRight: 10 },
  row: { flexDirection: 'row' },
  textLeft: { marginRight: 0 },
  wrapperInfo: { marginTop: 26 },
  wrapperSegment: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
})
