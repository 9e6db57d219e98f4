import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import QIVSymbol from '@/components/common/QIVSymbol'
import Text from '@/components/core/Text'
import { QIV } from '@/constants/coins'
import { isAndroid } from '@/theme/platformInfo'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { rewardStyle } from './nodeStyles'

interface RewardItemProps {
  symbol: string
  /** In base units. */
  balance: number
  shadeDecimals?: number
  balanceStyle?: StyleProp<TextStyle>
  containerItemStyle?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({ glyph: { marginRight: 4, marginTop: isAndroid() ? 3 : 0 } })

/** An amount of rewards: the native coin with its sign in front, any other with its symbol behind. */
const RewardItem = ({ symbol, balance, shadeDecimals = 0, balanceStyle, containerItemStyle }: RewardItemProps) => {
  const isNative = symbol === QIV.symbol
  return (
    <View style={[rewardStyle.container, containerItemStyle]}>
      {isNative && <QIVSymbol style={[balanceStyle, styles.glyph]} />}
      <Text numberOfLines={1} style={[rewardStyle.balance, balanceStyle]}>
        {`${formatUtils.amountFull(balance, shadeDecimals, true)} ${isNative ? '' : symbol}`}
      </Text>
    </View>
  )
}

export default RewardItem
