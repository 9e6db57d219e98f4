/*
 * Fills the screen with the splash animation, centred on black, and hands the caller's `onEnd`
 * straight to it, keeping no state of its own.
 */
import { StyleSheet, View } from 'react-native'
import { SplashAnimation } from '@/components/animations/SplashAnimation'
import { COLORS } from '@/theme/colors'

const styles = StyleSheet.create({ screen: { flex: 1, justifyContent: 'center', backgroundColor: COLORS.black } })

/** The greeting of a new installation. */
const SplashWizard = ({ onEnd }: { onEnd: () => void }) => (
  <View style={styles.screen}>
    <SplashAnimation onEnd={onEnd} />
  </View>
)

export default SplashWizard
