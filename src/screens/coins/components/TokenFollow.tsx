/*
 * Draws the market list's lines and the titles above them, from one set of column styles. A line
 * turns its item into a price text and a coloured change, and hands the item back on a press of
 * the line or of its star. It keeps no state of its own: the star follows `isFollowed`, so a
 * toggle shows only when a new item arrives. Both components are memoized, which makes the
 * identity of the props matter.
 */
import { memo, useMemo } from 'react'
import { StyleSheet, View, type GestureResponderEvent } from 'react-native'
import BtnStar from '@/components/buttons/BtnStar'
import ImageCached from '@/components/common/ImageCached'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { readPriceChange } from '@/components/token/priceChange'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { formatPrice } from '@/utils/numbers/formatCoinValue'
import { UNKNOWN } from '@/utils/numbers/formatUtils'
import type { MaybeCoin } from '../state/coinLookup'
import NormalText from './NormalText'

const { STYLE, SIZE } = FONT
/**
 * Given to `ImageCached` as the default image beside the coin's own address.
 */
const logo = require('@/assets/images/new-icons/quorlan.png')

/** The columns of a line and of the titles above the list. */
export const styles = StyleSheet.create({
  line: { flexDirection: 'row', marginHorizontal: 24, borderBottomWidth: 1 },
  press: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingVertical: 12 },
  header: { flexDirection: 'row', alignItems: 'center', marginHorizontal: 24, marginTop: 24, marginBottom: 5 },
  coin: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  icon: { width: 32, height: 32, borderRadius: 16, marginRight: 14 },
  names: { flex: 1 },
  symbol: { ...STYLE.medium, fontSize: SIZE.medium, maxWidth: '100%' },
  name: { ...STYLE.normal, fontSize: SIZE.small, color: COLORS.colorGrey1, maxWidth: '100%' },
  price: { maxWidth: '50%', marginLeft: 8, alignItems: 'flex-end' },
  priceText: { ...STYLE.medium, fontSize: SIZE.medium, maxWidth: '100%' },
  change: { ...STYLE.normal, fontSize: SIZE.small },
  still: { color: COLORS.lightGrey34 },
  fall: { color: COLORS.red },
  rise: { color: COLORS.green },
  star: { width: 24, alignItems: 'flex-end', justifyContent: 'center' },
  title: { ...STYLE.normal, fontSize: SIZE.small, color: COLORS.colorGrey1 },
  coinTitle: { flex: 1 },
  changeTitle: { width: 90, textAlign: 'right' },
  priceTitle: { flex: 1, textAlign: 'right' },
})

interface TokenFollowProps {
  item: MaybeCoin
  /**
   * The star is then left out of the line. `keepStarPlace` has an effect only together with this,
   * putting an empty view as wide as the star, 24, at the line's end.
   */
  hideStar?: boolean
  /** Among lines with a star, one without keeps its price in their column. */
  keepStarPlace?: boolean
  /**
   * The star lies beside the pressable part of the line, not inside it, so pressing it doesn't
   * call `onPress` as well.
   */
  handleToggleFollowToken?: (item: MaybeCoin, press: GestureResponderEvent) => unknown
  /** Gets the item too, so that one function serves all lines and they stay as they are drawn. */
  onPress?: (item: MaybeCoin, press: GestureResponderEvent) => unknown
}

/** A line of the market: a coin with its price in dollars, how that moved, and the star of followed coins. */
const TokenFollow = ({ item, hideStar, keepStarPlace, handleToggleFollowToken, onPress }: TokenFollowProps) => {
  // A missing `priceUsd` is shown as a price of 0; only `isPriceUnknown` marks a price as not
  // known.
  const { symbol, name, iconUrl, priceUsd = 0, isPriceUnknown = false, change, isFollowed } = item
  const { border4 } = useColors()
  // `isPriceUnknown` is tested first, so a number left in `priceUsd` isn't shown then. The
  // currency sign is dropped by the same flag further down.
  const price = useMemo(() => (isPriceUnknown ? UNKNOWN : formatPrice(priceUsd)), [isPriceUnknown, priceUsd])
  // Gives nothing when there is no movement to show. The line then falls back to "0%", or to
  // `UNKNOWN` if the price is unknown too. A movement that was read is shown even beside an
  // unknown price.
  const moved = useMemo(() => readPriceChange(change), [change])
  // Three cases: no movement is grey, a negative one red, any other green. The colour thus agrees
  // with the fallback text, as both depend on `moved`.
  const color = moved ? (moved.isNegative ? styles.fall : styles.rise) : styles.still
  return (
    <View testID="market-coin" style={[styles.line, { borderBottomColor: border4 }]}>
      <TouchableOpacity style={styles.press} onPress={press => onPress?.(item, press)}>
        <View style={styles.coin}>
          <ImageCached uri={iconUrl} style={styles.icon} defaultImage={logo} />
          <View style={styles.names}>
            <NormalText text={symbol} style={styles.symbol} />
            <NormalText text={name} style={styles.name} />
          </View>
        </View>
        <View style={styles.price}>
          <NormalText text={price} hasShadeSymbol={!isPriceUnknown} style={styles.priceText} />
          <Text style={[styles.change, color]}>{moved?.text ?? (isPriceUnknown ? UNKNOWN : '0%')}</Text>
        </View>
        {hideStar && keepStarPlace && <View style={styles.star} />}
      </TouchableOpacity>
      {!hideStar && (
        <BtnStar style={styles.star} isBlue={isFollowed} onPress={press => handleToggleFollowToken?.(item, press)} />
      )}
    </View>
  )
}

/**
 * Compares props shallowly. A line is skipped only if it gets the same item object and the same
 * functions, so a changed coin must come as a new object, and an inline arrow from the parent
 * would redraw all lines.
 */
export default memo(TokenFollow)

/** The titles above such lines. */
export const FollowHeader = memo(({ hideStar }: { hideStar: boolean }) => (
  <View style={styles.header}>
    <Text style={[styles.title, styles.coinTitle]}>Assets</Text>
    <Text style={[styles.title, styles.priceTitle]}>Price</Text>
    <Text style={[styles.title, styles.changeTitle]}>Change</Text>
    {!hideStar && <View style={styles.star} />}
  </View>
))
// The arrow function inside `memo` has no name of its own; this one appears in React's developer
// tools and warnings.
FollowHeader.displayName = 'FollowHeader'
