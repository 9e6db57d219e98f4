import type { StyleProp, TextStyle } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import { formatUtils } from '@/utils/numbers/formatUtils'
import ExpandableInfoRow from './ExpandableInfoRow'

interface BalanceProps {
  token: { symbol: string; shadeDecimals: number }
  /** In the coin's smallest unit; null while it isn't known. */
  balance?: number | null
  title?: string
  style?: StyleProp<TextStyle>
  hideRightSymbol?: boolean
}

/** A coin's balance as a line of a summary. */
const Balance = ({ token, balance = null, title = '', style, hideRightSymbol = false }: BalanceProps) => {
  const { symbol, shadeDecimals } = token
  const amount = () => `${formatUtils.amountFull(balance, shadeDecimals)}${hideRightSymbol ? '' : ` ${symbol}`}`
  return (
    <ExpandableInfoRow
      left={title || `${symbol} balance`}
      right={balance === null ? <ActivityIndicator size="small" /> : amount()}
      style={style}
      numberOfLines={2}
    />
  )
}

export default Balance
