/*
 * Shows a working, success or failure animation on the same round white card. The sizes are taken
 * from the screen width once, when the module loads, so they do not follow a later change of
 * width.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FailureAnimation, SuccessAnimation } from '@/components/animations/ResultAnimation'
import { WorkingAnimation } from '@/components/animations/WorkingAnimation'
import { COLORS } from '@/theme/colors'
import { THEME } from '@/theme/presets'
import { ScreenWidth } from '@/theme/screenDimensions'

const DIAMETER = ScreenWidth / 5
/**
 * Leaves a rim around the animation: a screen 400 wide gives a card of 80 and an animation of 64.
 */
const SIZE = 0.8 * DIAMETER
/**
 * `as const` keeps the literal types, which the style types demand in place of plain strings.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const

const styles = StyleSheet.create({
  fill: { flex: 1, ...centred },
  card: {
    ...THEME.SHADOW.imageAvatar,
    ...centred,
    width: DIAMETER,
    height: DIAMETER,
    borderRadius: DIAMETER / 2,
    borderWidth: 0.5,
    backgroundColor: COLORS.white,
  },
})

const Card = ({ border = '#EDEDED', children }: { border?: string; children: ReactNode }) => (
  <View style={styles.fill}>
    <View style={[styles.card, { borderColor: border }]}>{children}</View>
  </View>
)

export const LoadingAnimationView = () => (
  <Card border="#E6EEEF">
    <WorkingAnimation size={SIZE} />
  </Card>
)

export const SuccessAnimationView = () => (
  <Card>
    <SuccessAnimation size={SIZE} />
  </Card>
)

export const FailureAnimationView = () => (
  <Card>
    <FailureAnimation size={SIZE} />
  </Card>
)
