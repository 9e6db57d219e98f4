import { StyleSheet } from 'react-native'
import { FONT } from '@/theme/font'

const centered = { justifyContent: 'center', alignItems: 'center' } as const

/** The rows of the node list and the detail screen. Grounds follow the theme, so they are set where they are drawn. */
export const nodeStyles = StyleSheet.create({
  container: { marginBottom: 30 },
  row: { flexDirection: 'row' },
  itemLeft: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, textAlign: 'left', marginRight: 'auto', maxWidth: 200 },
  itemRight: { marginLeft: 'auto', paddingVertical: 5 },
  actionButton: { height: 30, minWidth: 80 },
  balanceContainer: centered,
  text: { ...FONT.STYLE.medium },
  bold: { ...FONT.STYLE.bold },
  bigText: { fontSize: 18 },
  rightHeader: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  infoIcon: { width: 40, height: 40, borderRadius: 20, ...centered },
  infoBtnStyle: { width: 24, height: 24, borderRadius: 12, ...centered },
})

export const rewardStyle = StyleSheet.create({
  container: { flexDirection: 'row', justifyContent: 'flex-start', alignItems: 'center' },
  balance: { ...FONT.TEXT.desc, textAlign: 'center', fontVariant: ['tabular-nums'] },
})

export const nodeItemStyle = StyleSheet.create({
  wrapperRaw: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  btnStyle: { width: 30, ...centered },
  wrapperLoading: { marginLeft: -8, width: 38 },
})
