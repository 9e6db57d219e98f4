import type { ReactNode } from 'react'
import { View, type StyleProp, type TextProps, type TextStyle, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import { useAppSelector } from '@/utils/store/state'
import { prefixCurrency } from '../state/coinLists'
import { styled } from './tokenStyles'

export interface NormalTextProps {
  text?: string | number
  style?: StyleProp<TextStyle>
  styleShadeSymbol?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
  /** Puts the currency sign before the text. */
  hasShadeSymbol?: boolean
  /** False puts dots in the text's place. */
  showBalance?: boolean
  /** Stands after the dots. */
  symbol?: string
  rightIcon?: ReactNode
  ellipsizeMode?: TextProps['ellipsizeMode']
  numberOfLinesValue?: number
}

export const HIDDEN = '•••'

const CurrencySign = ({ style }: { style?: StyleProp<TextStyle> }) => (
  <Text style={[styled.shadeSymbol, style]}>{useAppSelector(prefixCurrency)}</Text>
)

/** One line of a coin row: names, prices and balances are all drawn by it. */
const NormalText = ({
  text = '',
  style,
  styleShadeSymbol,
  containerStyle,
  hasShadeSymbol = false,
  showBalance = true,
  symbol = '',
  rightIcon,
  ellipsizeMode = 'tail',
  numberOfLinesValue = 1,
}: NormalTextProps) => (
  <View style={[styled.normalText, containerStyle]}>
    {hasShadeSymbol && showBalance && <CurrencySign style={styleShadeSymbol} />}
    <Text style={[styled.text, style]} numberOfLines={numberOfLinesValue} ellipsizeMode={ellipsizeMode}>
      {showBalance ? String(text).trim() : `${HIDDEN} ${symbol}`}
    </Text>
    {rightIcon}
  </View>
)

export default NormalText
