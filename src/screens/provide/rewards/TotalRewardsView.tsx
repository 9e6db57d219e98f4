/*
 * Shows a total of QIV rewards with its worth in dollars below it. The total arrives as display
 * text, so it is parsed back into base units, multiplied by the price and formatted again. The
 * component holds no state: loading, the history button and the subtitle are all decided by the
 * parent through props.
 */
import { memo } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import QIVSymbol from '@/components/common/QIVSymbol'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import PaperIcon from '@/components/icons/PaperIcon'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { Decimal } from '@/utils/numbers/decimal'
import { formatUtils, UNKNOWN } from '@/utils/numbers/formatUtils'
import InfoIconButton from '../components/InfoIconButton'
import { provideHomeStyles } from '../home/provideHomeStyles'

/**
 * Every field may be absent, as the coin's data may not be there yet. Missing decimals and a
 * missing price count as 0.
 */
interface PricedCoin {
  shadeDecimals?: number
  priceUsd?: number
  isPriceUnknown?: boolean
}

interface TotalRewardsViewProps {
  /** In QIV, as the user reads it. */
  total: string
  /**
   * Left out, it gives a worth of 0.
   */
  nativeToken?: PricedCoin
  subTitle?: string
  /** The route that the button beside the subtitle opens. */
  helperScreen?: string
  /**
   * The spinner takes the place of the history button, while the total stays visible.
   */
  isLoading?: boolean
  /** Shows the history button. */
  showRight?: boolean
  onRightPress?: () => void
  style?: StyleProp<ViewStyle>
  balanceStyle?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  total: { ...FONT.TEXT.quorlanH2, flexShrink: 1, lineHeight: 44 },
  dollars: FONT.TEXT.quorlanP1,
  subTitle: { justifyContent: 'center', marginTop: 8 },
})

/**
 * For "20" at 9 decimals and a price of 0.0765432, the units are 20,000,000,000, the product is
 * 1,530,864,000 and the clipped text is "1.5308". Grouping commas in the total are accepted:
 * "1,500.5" at a price of 2 gives "3,001".
 */
export const dollarValue = (total: string, { shadeDecimals = 0, priceUsd, isPriceUnknown }: PricedCoin) => {
  const units = convertUtils.toOriginalAmount(convertUtils.toNumber(total, true), shadeDecimals, false)
  // Nothing is worth nothing at any price, so the unknown mark appears only when there are units
  // to value.
  if (units && isPriceUnknown) return UNKNOWN
  // `Decimal` keeps the product free of binary rounding, which could otherwise change the last
  // digit shown.
  return formatUtils.amountFull(new Decimal(units).times(priceUsd || 0), shadeDecimals, true)
}

/** A provider's rewards, their worth in dollars, and the way to the history. */
const TotalRewardsView = ({
  total,
  nativeToken = {},
  subTitle = '',
  helperScreen = '',
  isLoading = false,
  showRight = false,
  onRightPress,
  style,
  balanceStyle,
}: TotalRewardsViewProps) => {
  const secondary = [styles.dollars, { color: useColors().text3 }]
  // Can be the number 0, a text or the unknown mark. The dollar sign is left out below for the
  // mark alone.
  const dollars = dollarValue(total, nativeToken)
  return (
    <View testID="total-rewards" style={style}>
      <View style={[styles.line, balanceStyle]}>
        <Text numberOfLines={1} style={styles.total}>
          <QIVSymbol style={styles.total} />
          {`\u00a0${total}`}
        </Text>
        {isLoading && (
          <View style={provideHomeStyles.rightBox}>
            <ActivityIndicator size="small" />
          </View>
        )}
        {!isLoading && showRight && (
          <TouchableOpacity
            accessibilityLabel="Provider history"
            style={provideHomeStyles.rightBox}
            onPress={onRightPress}
          >
            <PaperIcon />
          </TouchableOpacity>
        )}
      </View>
      <Text style={secondary}>
        {dollars !== UNKNOWN && <QIVSymbol symbol="$" style={secondary} />}
        {`\u00a0${dollars}`}
      </Text>
      {!!subTitle && (
        <View style={[styles.line, styles.subTitle]}>
          <Text style={secondary}>{subTitle}</Text>
          <InfoIconButton screen={helperScreen} />
        </View>
      )}
    </View>
  )
}

/**
 * Skips a render when all props are shallowly equal, so a parent gains from it only if it passes
 * stable style objects and callbacks.
 */
export default memo(TotalRewardsView)
