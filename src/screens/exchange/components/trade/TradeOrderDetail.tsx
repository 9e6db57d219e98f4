/*
 * Draws label and value pairs for orders and swaps. A row takes the label, the custom content and
 * the outer style for itself and passes the rest on to the value part, which can also be used
 * alone, without a label.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import BtnCopy from '@/components/buttons/BtnCopy'
import BtnOpenUrl from '@/components/buttons/BtnOpenUrl'
import { clipboard } from '@/components/copy-qr/clipboard'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface DetailValue {
  /** Also what a copy of all rows holds for this one. */
  value?: string
  /**
   * The copy takes the full value, even where the text on screen is shortened in the middle.
   */
  copiable?: boolean
  openUrl?: boolean
  /**
   * Without it the button that `openUrl` brings up does nothing when pressed.
   */
  handleOpenUrl?: () => unknown
}

/**
 * A `customValue` of null or undefined falls back to the plain value; anything else, even false,
 * replaces it along with the buttons.
 */
export interface DetailRow extends DetailValue {
  label: string
  /** Stands in place of the value and its buttons. */
  customValue?: ReactNode
  hookStyled?: StyleProp<ViewStyle>
}

/**
 * Shared by label and value, so that both sides of a row keep the same line height.
 */
const text = { ...FONT.STYLE.medium, fontSize: FONT.SIZE.small, lineHeight: 24 }

export const styled = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 16 },
  label: { ...text, width: 104 },
  rowValue: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  value: { ...text, flex: 1, textAlign: 'right' },
  button: { marginLeft: 10 },
})

export const OrderDetailValue = ({ value, copiable, openUrl, handleOpenUrl }: DetailValue) => (
  <View style={styled.rowValue}>
    <Text numberOfLines={1} ellipsizeMode="middle" style={styled.value}>
      {value}
    </Text>
    {copiable && <BtnCopy style={styled.button} onPress={() => void clipboard.set(value)} />}
    {openUrl && <BtnOpenUrl style={styled.button} onPress={() => void handleOpenUrl?.()} />}
  </View>
)

/** One line of the details of an order or a swap. */
const TradeOrderDetail = ({ label, customValue, hookStyled, ...value }: DetailRow) => (
  <View style={[styled.row, hookStyled]}>
    <Text numberOfLines={1} ellipsizeMode="middle" style={[styled.label, { color: useColors().subText }]}>
      {`${label}: `}
    </Text>
    {customValue ?? <OrderDetailValue {...value} />}
  </View>
)

export default TradeOrderDetail
