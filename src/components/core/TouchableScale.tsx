/*
 * Wraps a `Pressable` that springs to a slightly smaller size under the finger and back on
 * release. Presses pass through `useSeenFirst` before they reach the caller, and `InsideButton`
 * tells touchables within that they lie in a button.
 */
import { useRef, type ComponentProps } from 'react'
import { Animated, Pressable, type GestureResponderEvent, type StyleProp, type ViewStyle } from 'react-native'
import { useNativeDriver } from '@/platform/animation'
import { useSeenFirst } from '@/platform/seenFirst'
import { InsideButton } from './InsideButton'
import type { TouchableOpacityProps } from './TouchableOpacity'

export interface TouchableScaleProps
  extends Omit<ComponentProps<typeof Pressable>, 'style'>, Pick<TouchableOpacityProps, 'seenFirst'> {
  /**
   * Only plain styles, not the function that `Pressable` would also take, because the style is put
   * in an array with the scale. That `transform` comes last and replaces one given here.
   */
  style?: StyleProp<ViewStyle>
}

/**
 * A bare `Pressable` can't follow an animated value in its style.
 */
const AnimatedPressable = Animated.createAnimatedComponent(Pressable)
const PRESSED_SCALE = 0.97

/** An area that shrinks a little while it is pressed; without `onPress` it takes no presses. */
const TouchableScale = ({
  style,
  onPress,
  onPressIn,
  onPressOut,
  disabled,
  seenFirst = false,
  ...rest
}: TouchableScaleProps) => {
  const press = useSeenFirst(seenFirst, disabled ? undefined : onPress)
  // Kept in a ref so that a render during a press goes on with the same value instead of starting
  // again at 1.
  const scale = useRef(new Animated.Value(1)).current
  // A new spring takes over from the one still running on this value, so a quick release turns
  // back from the size reached so far.
  const scaleTo = (toValue: number) => Animated.spring(scale, { toValue, speed: 40, useNativeDriver }).start()
  return (
    <InsideButton value>
      <AnimatedPressable
        accessibilityRole="button"
        {...rest}
        disabled={disabled || !onPress}
        // Phones look at `disabled` only when the finger comes down, not when it is lifted.
        onPress={press}
        onPressIn={(event: GestureResponderEvent) => {
          scaleTo(PRESSED_SCALE)
          onPressIn?.(event)
        }}
        onPressOut={(event: GestureResponderEvent) => {
          scaleTo(1)
          onPressOut?.(event)
        }}
        style={[style, { transform: [{ scale }] }]}
      />
    </InsideButton>
  )
}

export default TouchableScale
