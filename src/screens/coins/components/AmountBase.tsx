/*
 * Shows what an amount of a coin is worth, in two variants that differ only in which price they
 * take. Both pass their price to one shared component, which formats the product with the user's
 * setting for decimal digits. Hiding the balance takes precedence over all else, and an unknown
 * amount or price gives a placeholder instead of a number.
 */
import { memo } from 'react'
import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'
import { decimalDigitsSelector } from '@/screens/settings/state/settingSlice'
import { formatAmount } from '@/utils/numbers/formatCoinValue'
import { UNKNOWN } from '@/utils/numbers/formatUtils'
import { useAppSelector } from '@/utils/store/state'
import NormalText, { HIDDEN } from './NormalText'
import { styled } from './tokenStyles'

interface AmountBaseProps {
  /** In smallest units. */
  amount?: number
  shadeDecimals?: number
  isBalanceUnknown?: boolean
  /**
   * Has to be set by the caller: a missing price alone counts as 0 and is shown as a worth of 0.
   */
  isPriceUnknown?: boolean
  customShadeSymbolStyle?: StyleProp<TextStyle>
  customStyle?: StyleProp<TextStyle>
  hideBalance?: boolean
}

const styles = StyleSheet.create({ whole: { maxWidth: '100%' } })

/** What a balance is worth at a price. */
const AmountBase = ({
  price,
  amount = 0,
  shadeDecimals,
  isBalanceUnknown = false,
  isPriceUnknown = false,
  customShadeSymbolStyle,
  customStyle,
  hideBalance = false,
}: AmountBaseProps & { price: number }) => {
  const decimalDigits = useAppSelector(decimalDigitsSelector)
  // One unknown factor is enough, since the product can't be told without both.
  const isUnknown = isBalanceUnknown || isPriceUnknown
  const value = isUnknown ? UNKNOWN : formatAmount(price, amount, shadeDecimals, shadeDecimals, decimalDigits)
  return (
    <NormalText
      text={hideBalance ? HIDDEN : value}
      hasShadeSymbol={!hideBalance && !isUnknown}
      style={[styled.rightText, styles.whole, customStyle]}
      styleShadeSymbol={customShadeSymbolStyle}
    />
  )
}

export const AmountBaseQIV = ({ priceQiv = 0, ...rest }: AmountBaseProps & { priceQiv?: number }) => (
  <AmountBase {...rest} price={priceQiv} />
)

/**
 * The memo compares props one by one, so a style object made anew in each render of the caller
 * undoes it.
 */
export const AmountBaseUSDT = memo(({ priceUsd = 0, ...rest }: AmountBaseProps & { priceUsd?: number }) => (
  <AmountBase {...rest} price={priceUsd} />
))
// The function inside memo has no name of its own, so this is the one that developer tools show.
AmountBaseUSDT.displayName = 'AmountBaseUSDT'
