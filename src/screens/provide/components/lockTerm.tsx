import { StyleSheet, View, type ImageStyle, type StyleProp } from 'react-native'
import Image from '@/components/core/Image'
import LockIcon from '@/components/icons/LockIcon'
import { useColors } from '@/theme/useColors'

const sum = require('@/assets/images/icons/sum_icon.png')
const upTo = require('@/assets/images/icons/upto_icon.png')

const styles = StyleSheet.create({
  badge: { width: 24, height: 24, marginLeft: 8, borderRadius: 6, alignItems: 'center', justifyContent: 'center' },
  sum: { width: 16, height: 16, marginRight: 4 },
  upTo: { width: 14, height: 16 },
})

/** Marks a coin that is provided for a fixed term. */
export const LockTimeComp = () => (
  <View accessibilityLabel="Locked" style={[styles.badge, { backgroundColor: useColors().background3 }]}>
    <LockIcon />
  </View>
)

/** Before a reward that adds up several terms. */
export const SumIconComp = () => <Image source={sum} style={styles.sum} />

/** Beside a rate that is the best of several terms. */
export const UpToIconComp = ({ style }: { style?: StyleProp<ImageStyle> }) => (
  <Image source={upTo} tintColor={useColors().blue1} style={[styles.upTo, style]} />
)
