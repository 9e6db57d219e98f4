/*
 * Shows a history picture in the middle of a 24 by 24 touchable. The caller's `style` is merged
 * after the fixed one, so it can change single values without losing the centring.
 */
import { StyleSheet, type ImageSourcePropType } from 'react-native'
import Image from '@/components/core/Image'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'

interface BtnOrderHistoryProps extends TouchableOpacityProps {
  /**
   * Any picture given here is drawn at 16.67 by 20 too.
   */
  source?: ImageSourcePropType
}

const history = require('@/assets/images/new-icons/history_order.png')

const styles = StyleSheet.create({
  button: { width: 24, height: 24, justifyContent: 'center', alignItems: 'center' },
})

const BtnOrderHistory = ({ source = history, style, ...rest }: BtnOrderHistoryProps) => (
  <TouchableOpacity accessibilityLabel="Order history" {...rest} style={[styles.button, style]}>
    <Image source={source} style={{ width: 16.67, height: 20 }} />
  </TouchableOpacity>
)

export default BtnOrderHistory
