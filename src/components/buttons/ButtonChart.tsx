/*
 * Draws a candle picture in a round button. The radius of 20 is half of the 40 by 40 box, which
 * makes it a circle; the caller's `style` comes last and can change the theme's background.
 */
import { StyleSheet } from 'react-native'
import Image1 from '@/components/core/Image1'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { useColors } from '@/theme/useColors'

const candle = require('@/assets/images/new-icons/candle.png')

const styles = StyleSheet.create({
  button: { width: 40, height: 40, justifyContent: 'center', alignItems: 'center', borderRadius: 20 },
})

/** Opens a price chart. */
const ButtonChart = ({ style, ...rest }: TouchableOpacityProps) => (
  <TouchableOpacity
    accessibilityLabel="Chart"
    {...rest}
    style={[{ backgroundColor: useColors().background1 }, styles.button, style]}
  >
    <Image1 source={candle} style={{ width: 20.7, height: 12 }} />
  </TouchableOpacity>
)

export default ButtonChart
