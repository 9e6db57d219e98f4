import { Animated, StyleSheet, type ViewStyle } from 'react-native'
import type { Drawing } from '@/components/icons/drawings/pen'
import { Picture } from '@/components/icons/Picture'

type LayerStyle = Animated.WithAnimatedValue<Pick<ViewStyle, 'opacity' | 'transform'>>

/** One moving part of an animation; the parts lie over each other and fill the same square. */
export const Layer = ({ drawing, style }: { drawing: Drawing; style?: LayerStyle }) => (
  <Animated.View style={[StyleSheet.absoluteFill, style]}>
    <Picture drawing={drawing} width="100%" height="100%" />
  </Animated.View>
)
