/*
 * Draws the coins in a row and reports a press on one of them. It doesn't remember the choice: the
 * caller has to pass new types with another coin marked as actived before the colours change.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

export interface FeeChoice {
  tokenId: string
  symbol: string
  /** True for the chosen fee coin. */
  actived: boolean
}

export interface SelectFeeProps {
  types?: readonly FeeChoice[]
  onChangeTypeFee?: (type: FeeChoice) => void
  /**
   * Left out, it counts as false, and the whole list is read-only.
   */
  canSelected?: boolean
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  gap: { marginRight: 10 },
  symbol: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.medium, textAlign: 'right' },
})

/** The coins that the fee can be paid in. */
const SelectFee = ({ types = [], onChangeTypeFee, canSelected }: SelectFeeProps) => {
  const { mainText, subText } = useColors()
  // The chosen coin is disabled even in a selectable list, so onChangeTypeFee is called only for a
  // real change. The gap is left off the last coin, which keeps the row flush with its right edge.
  return (
    <View style={styles.row}>
      {types.map((type, index) => (
        <TouchableOpacity
          key={type.tokenId}
          style={index < types.length - 1 && styles.gap}
          disabled={!canSelected || type.actived}
          onPress={() => onChangeTypeFee?.(type)}
        >
          <Text style={[styles.symbol, { color: type.actived ? mainText : subText }]}>{type.symbol}</Text>
        </TouchableOpacity>
      ))}
    </View>
  )
}

export default memo(SelectFee)
