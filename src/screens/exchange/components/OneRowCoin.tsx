/*
 * Draws a line with a coin's icon, its symbol and one figure at the right, either as plain content
 * or as a button. The memo at the end compares chosen fields instead of whole objects, so a new
 * coin record with equal fields causes no redraw.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import Icon from '@/components/common/Icon'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { coinStyles, itemStyle } from './styles/stakingStyles'

interface OneRowCoinProps<Data> {
  token: { tokenId?: string; symbol?: string; iconUrl?: string; amount?: unknown }
  /** The amount formatters give the number 0 for nothing. */
  valueText: string | number
  /** Without it the line is no button. */
  onPress?: (data: Data) => void
  /**
   * Handed back to `onPress` as it is, so that one handler can serve many lines. It is undefined
   * if the caller gave none.
   */
  data?: Data
  disabled?: boolean
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 24 },
  value: { flex: 1, marginLeft: 12 },
})

/** A coin and one figure. */
const OneRowCoin = <Data,>({ token, valueText, onPress, data, disabled = false }: OneRowCoinProps<Data>) => {
  // The disabled look applies to the plain line as well as to the button.
  const style = [styles.row, disabled && coinStyles.disabled]
  const content = (
    <>
      <Icon iconUrl={token.iconUrl ?? ''} style={itemStyle.image} />
      <Text style={itemStyle.title}>{token.symbol}</Text>
      <Text style={[itemStyle.title, itemStyle.textRight, styles.value]}>{valueText}</Text>
    </>
  )
  // `onPress` is also compared by identity in the memo, so callers need a stable function to
  // profit from it.
  if (!onPress) return <View style={style}>{content}</View>
  return (
    <TouchableOpacity style={style} disabled={disabled} onPress={() => onPress(data as Data)}>
      {content}
    </TouchableOpacity>
  )
}

// Coin records are made anew with every price, which the line doesn't show.
export default memo(
  OneRowCoin,
  (before, now) =>
    before.token.tokenId === now.token.tokenId &&
    before.token.symbol === now.token.symbol &&
    before.token.amount === now.token.amount &&
    before.valueText === now.valueText &&
    before.onPress === now.onPress &&
    before.disabled === now.disabled,
) as typeof OneRowCoin
