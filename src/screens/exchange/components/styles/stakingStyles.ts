/*
 * Holds the styles of the staking screens, grouped by where they are used: forms, confirmation,
 * history, lists, buttons and tabs. Three plain objects carry what the groups have in common, so
 * titles and secondary lines look alike across them. They are spread or used whole, and a change
 * to one shows in several groups at once.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/**
 * The title of a coin, of a history entry and of a list row alike.
 */
const name = { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 27 }
/**
 * Leaves the colour open, and each style that spreads it sets its own: grey for details, red for
 * errors, orange for warnings.
 */
const secondary = { ...FONT.STYLE.normal, fontSize: FONT.SIZE.small, lineHeight: 21 }
/**
 * The literal types are needed by `StyleSheet.create`. Where `itemStyle.subRow` uses this, its
 * left padding of 44 is the image's 32 plus the margin of 12, so the sub-row starts exactly under
 * the title.
 */
const row = { flexDirection: 'row', alignItems: 'center' } as const

/** Coin pickers, amount forms and the detail of a staked coin. */
export const coinStyles = StyleSheet.create({
  coinName: name,
  coinExtra: { ...secondary, color: COLORS.lightGrey36 },
  textRight: { textAlign: 'right' },
  error: { ...secondary, color: COLORS.red },
  warning: { ...secondary, color: COLORS.orange },
  disabled: { opacity: 0.5 },
  inputContainer: { ...row, justifyContent: 'space-between', marginBottom: 8 },
  input: { ...FONT.STYLE.medium, flex: 1, fontSize: FONT.SIZE.avgLarge, marginRight: 15 },
  symbol: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.superMedium },
  infinite: { marginRight: 12 },
  image: { width: 32, height: 32, marginRight: 12 },
})

export const confirmStyle = StyleSheet.create({
  bigText: { ...FONT.STYLE.bold, fontSize: 30, lineHeight: 45, color: COLORS.green },
  mainInfo: { marginVertical: 24 },
})

export const historyStyle = StyleSheet.create({
  wrapper: { paddingVertical: 16, paddingHorizontal: 24 },
  title: name,
})

/** Rows of the staking lists. */
export const itemStyle = StyleSheet.create({
  wrapper: { ...row, justifyContent: 'space-between', paddingVertical: 12 },
  image: { width: 32, height: 32, marginRight: 12 },
  title: name,
  subTitle: { ...secondary, color: COLORS.lightGrey36 },
  headerTitle: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.superSmall, lineHeight: 18, color: COLORS.lightGrey36 },
  highlight: { color: COLORS.green },
  textRight: { textAlign: 'right' },
  arrowRow: { ...row, gap: 8 },
  subRow: { ...row, justifyContent: 'space-between', paddingLeft: 44, paddingBottom: 8 },
})

export const btnStyles = StyleSheet.create({ button: { height: 50, marginTop: 24 } })

export const tabStyle = StyleSheet.create({ tabs: { paddingHorizontal: 24, paddingTop: 24 } })

export const homeStyle = StyleSheet.create({ wrapper: { flex: 1 } })
