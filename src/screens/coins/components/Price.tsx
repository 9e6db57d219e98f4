/*
 * Shows a coin's price by choosing between its two given prices and leaving the currency sign to
 * `NormalText`. Nothing is converted here, so the caller supplies both prices.
 */
import { View, type StyleProp, type TextStyle } from 'react-native'
import { currencySelector } from '@/screens/settings/state/settingSlice'
import { formatPrice } from '@/utils/numbers/formatCoinValue'
import { UNKNOWN } from '@/utils/numbers/formatUtils'
import { useAppSelector } from '@/utils/store/state'
import NormalText from './NormalText'
import { styled } from './tokenStyles'

interface PriceProps {
  priceUsd?: number
  priceQiv?: number
  /**
   * Wins over both prices and drops the currency sign as well. Without it, a missing price counts
   * as 0 and is formatted like one.
   */
  isPriceUnknown?: boolean
  textStyle?: StyleProp<TextStyle>
}

/** The price of one coin in the currency that the wallet shows. */
const Price = ({ priceUsd = 0, priceQiv = 0, isPriceUnknown = false, textStyle }: PriceProps) => {
  const isToggleUSD = useAppSelector(currencySelector)
  return (
    <View style={styled.priceContainer}>
      <NormalText
        text={isPriceUnknown ? UNKNOWN : formatPrice(isToggleUSD ? priceUsd : priceQiv)}
        style={[styled.bottomText, textStyle]}
        styleShadeSymbol={textStyle}
        hasShadeSymbol={!isPriceUnknown}
      />
    </View>
  )
}

export default Price
