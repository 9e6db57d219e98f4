import { View, type StyleProp, type TextStyle } from 'react-native'
import { currencySelector } from '@/screens/settings/state/settingSlice'
import { formatPrice } from '@/utils/numbers/formatCoinValue'
import { useAppSelector } from '@/utils/store/state'
import NormalText from './NormalText'
import { styled } from './tokenStyles'

interface PriceProps {
  priceUsd?: number
  priceQiv?: number
  textStyle?: StyleProp<TextStyle>
}

/** The price of one coin in the currency that the wallet shows. */
const Price = ({ priceUsd = 0, priceQiv = 0, textStyle }: PriceProps) => {
  const isToggleUSD = useAppSelector(currencySelector)
  return (
    <View style={styled.priceContainer}>
      <NormalText
        text={formatPrice(isToggleUSD ? priceUsd : priceQiv)}
        style={[styled.bottomText, textStyle]}
        styleShadeSymbol={textStyle}
        hasShadeSymbol
      />
    </View>
  )
}

export default Price
