import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import { decimalDigitsSelector } from '@/screens/settings/state/settingSlice'
import { formatAmount } from '@/utils/numbers/formatCoinValue'
import { formatUtils, UNKNOWN } from '@/utils/numbers/formatUtils'
import { useAppSelector } from '@/utils/store/state'
import NormalText, { HIDDEN } from './NormalText'
import { styled } from './tokenStyles'

interface AmountProps {
  /** Of the spinner. */
  size?: 'small' | 'large'
  /** In smallest units. */
  amount?: number
  shadeDecimals?: number
  isBalanceUnknown?: boolean
  symbol?: string
  customStyle?: StyleProp<TextStyle>
  showSymbol?: boolean
  isGettingBalance?: boolean
  showGettingBalance?: boolean
  /** Puts the currency sign before the amount. */
  hasShadeSymbol?: boolean
  styleShadeSymbol?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
  hideBalance?: boolean
  /** The wallet's total: hidden, it is drawn large. */
  fromBalance?: boolean
}

const HIDDEN_TOTAL = '•••••••'

const styles = StyleSheet.create({
  // A balance that is cut looks like another balance: the name beside it gives way.
  whole: { maxWidth: '100%' },
  hiddenTotal: { fontSize: 56, lineHeight: 60 },
})

/** A balance. */
const Amount = ({
  size = 'small',
  amount = 0,
  shadeDecimals = 0,
  isBalanceUnknown = false,
  symbol = '',
  customStyle,
  showSymbol = true,
  isGettingBalance = false,
  showGettingBalance = false,
  hasShadeSymbol = false,
  styleShadeSymbol,
  containerStyle,
  hideBalance = false,
  fromBalance = false,
}: AmountProps) => {
  const decimalDigits = useAppSelector(decimalDigitsSelector)
  if (isGettingBalance || showGettingBalance) return <ActivityIndicator size={size} />
  const isHiddenTotal = hideBalance && fromBalance
  // A balance that the limit would cut to 0 is written whole.
  const written =
    formatAmount(1, amount, shadeDecimals, shadeDecimals, decimalDigits) ||
    formatUtils.amountVer2(amount, shadeDecimals)
  const known = isBalanceUnknown ? UNKNOWN : written
  const shown = hideBalance ? HIDDEN : known
  return (
    <NormalText
      text={isHiddenTotal ? HIDDEN_TOTAL : `${shown} ${showSymbol ? symbol : ''}`}
      style={[styled.bottomText, styled.boldText, styles.whole, customStyle, isHiddenTotal && styles.hiddenTotal]}
      hasShadeSymbol={hasShadeSymbol && !hideBalance}
      styleShadeSymbol={styleShadeSymbol}
      containerStyle={containerStyle}
    />
  )
}

export default Amount
