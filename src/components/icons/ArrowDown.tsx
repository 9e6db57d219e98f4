/*
 * Offers two downward marks: a small chevron in a wrapper that takes the style, and a line arrow
 * painted in the palette's `text1`.
 */
import { memo } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import View from '@/components/core/View'
import { useColors } from '@/theme/useColors'
import { arrowDownLine, chevronDownSmall } from './drawings/marks'
import { Picture } from './Picture'

interface ArrowDownProps {
  style?: StyleProp<ViewStyle>
  width?: number
  height?: number
}

/**
 * Memoised on two numbers, so a new `style` object re-renders the wrapper but not the drawing.
 */
const Chevron = memo(({ width, height }: { width: number; height: number }) => (
  <Picture drawing={chevronDownSmall} width={width} height={height} />
))
Chevron.displayName = 'Chevron'

const ArrowDown = ({ style, width = 6, height = 4 }: ArrowDownProps) => (
  <View style={style}>
    <Chevron width={width} height={height} />
  </View>
)

export default ArrowDown

export const ArrowDownLine = () => <Picture drawing={arrowDownLine} paint={useColors().text1} />
