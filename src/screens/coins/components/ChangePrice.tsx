/*
 * Shows a coin's price change in green or red, with the text and sign that readPriceChange makes
 * of it.
 */
import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'
import { readPriceChange } from '@/components/token/priceChange'
import NormalText from './NormalText'
import { styled } from './tokenStyles'

interface ChangePriceProps {
  /** In percent over 24 hours. */
  change?: string | number
  customStyle?: StyleProp<TextStyle>
}

const styles = StyleSheet.create({ change: { marginLeft: 5 } })

/** How the price moved; nothing for one that didn't. */
const ChangePrice = ({ change = '0', customStyle }: ChangePriceProps) => {
  // Nothing is drawn when there is no move to show; a missing change counts as '0'.
  const moved = readPriceChange(change)
  if (!moved) return null
  const color = moved.isNegative ? styled.redText : styled.greenText
  return <NormalText text={moved.text} style={[styled.bottomText, styles.change, color, customStyle]} />
}

export default ChangePrice
