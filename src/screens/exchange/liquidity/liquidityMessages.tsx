/*
 * Holds the titles of the liquidity screens and the warning about an unusual rate.
 */
import Text from '@/components/core/Text'
import { formStyles } from './styles'

export const LIQUIDITY_MESSAGES = {
  addLiquidity: 'Contribute liquidity',
  createPool: 'Contribute liquidity',
  removePool: 'Remove liquidity',
  // The caller supplies what the link does. The no-break space keeps "rates." and "Switch" on one
  // line.
  estRate: (onPress: () => void) => (
    <Text style={formStyles.warning}>
      {'Are you sure? This varies significantly from normal market rates.\u00a0'}
      <Text style={[formStyles.warning, formStyles.link]} accessibilityRole="link" onPress={onPress}>
        Switch to market rate.
      </Text>
    </Text>
  ),
}
