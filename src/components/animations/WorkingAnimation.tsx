/*
 * Turns a band over a still ring, driven by a looping progress value that stops when the component
 * unmounts.
 */
import { View } from 'react-native'
import { arc, circle, drawIn, line } from '@/components/icons/drawings/pen'
import { COLORS } from '@/theme/colors'
import { Layer } from './Layer'
import { useProgress } from './useProgress'

const track = drawIn(COLORS.colorGreyLight, 48, 48, () => [circle(24, 24, 20) + circle(24, 24, 16, true)])
/**
 * Radius 18 with a width of 4 covers 16 to 20, just the ring of `track`.
 */
const band = drawIn(COLORS.colorBlue, 48, 48, () => [line(arc(24, 24, 18, -90, 20), 4)])

/** A band that runs round a ring for as long as the work lasts. */
export const WorkingAnimation = ({ size = 48 }: { size?: number }) => {
  // 0 and 360 degrees look the same, so the restart every 900 ms doesn't show.
  const turn = useProgress(900, { loop: true }).interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] })
  return (
    <View style={{ width: size, height: size }}>
      <Layer drawing={track} />
      <Layer drawing={band} style={{ transform: [{ rotate: turn }] }} />
    </View>
  )
}
