/*
 * Plays a success or failure sign once. Both exports feed their own pair of drawings, made once
 * when the module loads, to one component, which scales the two layers from a single progress
 * value.
 */
import { View } from 'react-native'
import { plus, tick } from '@/components/icons/drawings/parts'
import { circle, drawIn } from '@/components/icons/drawings/pen'
import { COLORS } from '@/theme/colors'
import { Layer } from './Layer'
import { useProgress, within } from './useProgress'

interface ResultAnimationProps {
  size?: number
  onEnd?: () => void
}

const marked = (colour: string, mark: () => string) => ({
  disc: drawIn(colour, 48, 48, () => [circle(24, 24, 20)]),
  mark: drawIn(COLORS.white, 48, 48, () => [mark()]),
})
const success = marked(COLORS.green5, () => tick(24, 24, 18, 3.8))
/**
 * The plus turned by 45 degrees makes the cross.
 */
const failure = marked(COLORS.red, () => plus(24, 24, 9.6, 3.8, false, 45))

/** A disc grows, then the mark on it; once. */
const ResultAnimation = ({ disc, mark, size = 48, onEnd }: ResultAnimationProps & typeof success) => {
  // Of the 700 ms the disc takes the first 420 (0.6); the mark starts at 280 (0.4), so the two
  // overlap for 140 ms.
  const progress = useProgress(700, { onEnd })
  return (
    <View style={{ width: size, height: size }}>
      <Layer drawing={disc} style={{ transform: [{ scale: within(progress, 0, 0.6) }] }} />
      <Layer drawing={mark} style={{ transform: [{ scale: within(progress, 0.4, 1) }] }} />
    </View>
  )
}

export const SuccessAnimation = (props: ResultAnimationProps) => <ResultAnimation {...success} {...props} />
export const FailureAnimation = (props: ResultAnimationProps) => <ResultAnimation {...failure} {...props} />
