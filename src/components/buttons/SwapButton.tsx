/*
 * Draws a swap icon between two dividers in a row. It holds no amounts: a press only calls
 * `onSwapButtons`, and the caller does the exchange.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import SwapIcon from '@/components/icons/SwapIcon'
import Divider from '@/components/layout/Divider'
import Row from '@/components/layout/Row'

interface SwapButtonProps {
  onSwapButtons: () => void
  style?: StyleProp<ViewStyle>
}

/**
 * The caller's `style` follows this one and can change the distance to the inputs.
 */
const styles = StyleSheet.create({ row: { marginVertical: 16 } })

/** Stands between two amount inputs and exchanges them. */
const SwapButton = ({ onSwapButtons, style }: SwapButtonProps) => (
  <Row centerVertical style={[styles.row, style]}>
    <Divider />
    <TouchableOpacity onPress={onSwapButtons} accessibilityLabel="Swap">
      <SwapIcon />
    </TouchableOpacity>
    <Divider />
  </Row>
)

export default SwapButton
