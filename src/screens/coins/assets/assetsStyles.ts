/*
 * Holds the styles of the header, the notice, the list and its rows. Several sizes depend on each
 * other, so that a change of state doesn't shift the layout.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

const { STYLE, SIZE } = FONT

/**
 * `figure` has a fixed height, so the content below stays put when the total gives way to a
 * spinner or a dash.
 */
export const styledBalance = StyleSheet.create({
  header: { paddingHorizontal: 24, paddingTop: 24, paddingBottom: 8 },
  title: { ...STYLE.medium, fontSize: SIZE.regular },
  figure: { height: 60, marginTop: 16, alignItems: 'center', justifyContent: 'center' },
  line: { maxWidth: '100%' },
  amount: { ...STYLE.medium, fontSize: SIZE.veryLarge, lineHeight: 44 },
  failure: { ...STYLE.normal, fontSize: SIZE.small, color: COLORS.orange, textAlign: 'center' },
})

export const groupButtonStyled = StyleSheet.create({ shield: { marginTop: 16 } })

export const styledFollow = StyleSheet.create({ list: { flex: 1 }, end: { height: 70 } })

/**
 * `names` takes the room that `amounts` leaves, down to 48; only then do the amounts shrink. The
 * spinner is as high as a line of `first`, which it replaces.
 */
export const tokenStyled = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 24, paddingVertical: 16 },
  icon: { width: 40, height: 40, borderRadius: 20, marginRight: 12 },
  // A balance that is cut looks like another balance: the names give way.
  names: { flex: 1, minWidth: 48, marginRight: 12 },
  amounts: { flexShrink: 1, alignItems: 'flex-end' },
  first: { ...STYLE.medium, fontSize: SIZE.medium, lineHeight: 24, maxWidth: '100%' },
  second: { ...STYLE.normal, fontSize: SIZE.small, lineHeight: 20, maxWidth: '100%' },
  line: { maxWidth: '100%' },
  spinner: { height: 24 },
})
