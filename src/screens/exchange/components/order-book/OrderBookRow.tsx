/*
 * Draws one line of the order book: an amount and a price, with the amount on the outer side. The
 * same component serves for orders and for the column titles, and the presence of a colour tells
 * the two apart.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface OrderBookRowProps {
  side: 'buy' | 'sell'
  volumeStr: string
  priceStr: string
  /** The price's colour. A row without one holds the column titles. */
  color?: string
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 8, marginBottom: 8 },
  level: { flexShrink: 1, fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.superSmall },
  title: { flexShrink: 1, ...FONT.TEXT.quorlanSMedium },
})

/** The prices of both sides meet in the middle of the book. */
const OrderBookRow = ({ side, volumeStr, priceStr, color }: OrderBookRowProps) => {
  const { subText } = useColors()
  // Without a colour both texts take the title font in the muted tint. With one, the amount keeps
  // the default text colour and only the price is tinted, by the style added to it below.
  const style = color ? styles.level : [styles.title, { color: subText }]
  const volume = (
    <Text numberOfLines={1} style={style}>
      {volumeStr}
    </Text>
  )
  return (
    <View style={styles.row}>
      {side === 'buy' && volume}
      <Text numberOfLines={1} style={[style, !!color && { color }]}>
        {priceStr}
      </Text>
      {side === 'sell' && volume}
    </View>
  )
}

export default memo(OrderBookRow)
