/*
 * Lets the user change the number of devices one at a time, within 1 and MAX_QUANTITY. It holds no
 * state: each button reports the new number through onChange, and the parent passes it back as
 * quantity.
 */
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { useColors } from '@/theme/useColors'
import { MAX_QUANTITY } from '../models/order'
import { buyStyles } from './buyStyles'

const styles = StyleSheet.create({
  stepper: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  step: { width: 40, height: 40, borderRadius: 20, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  off: { opacity: 0.5 },
})

const QuantityStepper = ({ quantity, onChange }: { quantity: number; onChange: (quantity: number) => void }) => {
  const { text4 } = useColors()
  // Takes the number a press would lead to, not the difference. At quantity 1 the minus button
  // aims at 0 and is switched off; at MAX_QUANTITY the plus button aims one too high and is off
  // likewise.
  const step = (to: number, sign: string, label: string) => {
    const isOff = to < 1 || to > MAX_QUANTITY
    return (
      <View style={isOff && styles.off}>
        <TouchableOpacity
          accessibilityLabel={label}
          disabled={isOff}
          style={[styles.step, { borderColor: text4 }]}
          onPress={() => onChange(to)}
        >
          <Text style={buyStyles.bold}>{sign}</Text>
        </TouchableOpacity>
      </View>
    )
  }
  // The number is padded to two digits, so 3 shows as 03 while 12 stays 12.
  return (
    <View style={buyStyles.line}>
      <Text style={buyStyles.bold}>Quantity</Text>
      <View style={styles.stepper}>
        {step(quantity - 1, '−', 'One less')}
        <Text style={buyStyles.bold}>{String(quantity).padStart(2, '0')}</Text>
        {step(quantity + 1, '+', 'One more')}
      </View>
    </View>
  )
}

export default QuantityStepper
