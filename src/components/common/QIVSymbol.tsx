import type { StyleProp, TextStyle } from 'react-native'
import Text from '@/components/core/Text'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { FONT } from '@/theme/font'

interface QIVSymbolProps {
  symbol?: string
  style?: StyleProp<TextStyle>
}

/** The native coin's sign, or another one. Only the special font has them, so `style` can't change the font. */
const QIVSymbol = ({ symbol, style }: QIVSymbolProps) => (
  <Text style={[{ fontSize: FONT.SIZE.regular }, style, { fontFamily: FONT.NAME.specialRegular }]}>
    {symbol || CONSTANT_COMMONS.QIV_SPECIAL_SYMBOL}
  </Text>
)

export default QIVSymbol
