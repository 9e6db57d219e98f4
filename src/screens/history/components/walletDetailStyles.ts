/*
 * Holds the layout of a coin's wallet page: its container, button pair, balance block and history
 * area.
 */
import { StyleSheet } from 'react-native'
import { FONT } from '@/theme/font'

export const styled = StyleSheet.create({ container: { flex: 1 } })

/** Two buttons side by side. */
export const groupBtnStyled = StyleSheet.create({
  groupButton: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 16 },
  btnStyle: { width: '49%', alignItems: 'center', justifyContent: 'center', marginBottom: 0 },
})

/**
 * Line heights are derived from font sizes plus 4, so they follow a change of the theme. The
 * maxWidth keeps a long amount within the padded container.
 */
export const balanceStyled = StyleSheet.create({
  container: { alignItems: 'center', marginBottom: 0, paddingHorizontal: 24, paddingTop: 24 },
  amount: {
    fontFamily: FONT.NAME.medium,
    fontSize: FONT.SIZE.veryLarge,
    lineHeight: FONT.SIZE.veryLarge + 4,
    textAlign: 'center',
    maxWidth: '100%',
  },
  hook: { flexDirection: 'row', alignItems: 'center', marginTop: 10 },
  changePrice: FONT.TEXT.quorlanP1,
  shadeSymbol: { fontFamily: FONT.NAME.specialRegular, fontSize: FONT.SIZE.regular, lineHeight: FONT.SIZE.medium + 4 },
})

/**
 * Takes the height left over, so the list inside can scroll.
 */
export const historyStyled = StyleSheet.create({ container: { flex: 1, marginTop: 25 } })
