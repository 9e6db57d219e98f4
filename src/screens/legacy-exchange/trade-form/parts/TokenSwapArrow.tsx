/*
 * Draws a round arrow button with a divider line on either side and passes each press to the
 * callback it was given. It keeps no state and doesn't decide whether a swap is allowed.
 */
import { memo } from 'react'
import { View } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Bitmap } from '@/components/icons/Bitmap'
import { tradeStyles as styles } from '../tradeStyles'

const picture = require('@/assets/images/icons/circle_arrow_down.png')

/** Stands between the two amount boxes and exchanges their coins. */
const TokenSwapArrow = ({ onSwapTokens }: { onSwapTokens: () => void }) => (
  <View style={styles.arrowWrapper}>
    <View style={styles.divider} />
    <TouchableOpacity accessibilityLabel="Swap" onPress={onSwapTokens}>
      <Bitmap source={picture} size={[40, 40]} style={styles.arrow} />
    </TouchableOpacity>
    <View style={styles.divider} />
  </View>
)

export default memo(TokenSwapArrow)
