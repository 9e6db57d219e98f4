/*
 * Runs the whole logo sequence from one 2000 ms progress value, cut into overlapping spans for
 * disc, letter and keyhole. The wrapper then fades everything out together, and `onEnd` follows
 * when the logo has gone.
 */
import { Animated, StyleSheet, View } from 'react-native'
import { logoDisc, logoKeyhole, logoLetter } from '@/components/icons/drawings/logo'
import { Layer } from './Layer'
import { useProgress, within } from './useProgress'

/** The logo puts itself together, once; as wide as its parent. */
export const SplashAnimation = ({ onEnd }: { onEnd?: () => void }) => {
  const progress = useProgress(2000, { onEnd })
  const letter = within(progress, 0.14, 0.42)
  // Opaque up to 0.88, which is 1760 ms, then gone within the last 240 ms.
  const leaving = progress.interpolate({ inputRange: [0, 0.88, 1], outputRange: [1, 1, 0] })
  // Follows the letter's scale, overshoot included: at 1.08 the angle is -120 + 120 * 1.08 = 9.6
  // degrees, before it settles at 0.
  const turn = letter.interpolate({ inputRange: [0, 1], outputRange: ['-120deg', '0deg'] })

  return (
    <View style={styles.square}>
      <Animated.View style={[styles.logo, { opacity: leaving }]}>
        <Layer drawing={logoDisc} style={{ transform: [{ scale: within(progress, 0, 0.26) }] }} />
        <Layer drawing={logoLetter} style={{ transform: [{ rotate: turn }, { scale: letter }] }} />
        <Layer drawing={logoKeyhole} style={{ transform: [{ scale: within(progress, 0.4, 0.6) }] }} />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  square: { width: '100%', aspectRatio: 1, justifyContent: 'center', alignItems: 'center' },
  logo: { width: '38%', height: '38%' },
})
