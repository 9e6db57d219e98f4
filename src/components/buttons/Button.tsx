/*
 * Draws a button whose handler runs one animation frame after the press and whose busy state
 * follows both the handler's promise and the caller's `isLoading`. A press first passes the
 * guards, then waits in `frame`, then calls `onPress`; a returned promise sets `loading` until it
 * settles. That state feeds `aria-busy`, the optional spinner and a `children` function.
 */
import { useEffect, useRef, useState, type ReactNode } from 'react'
import {
  StyleSheet,
  View,
  type GestureResponderEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import TouchableScale, { type TouchableScaleProps } from '@/components/core/TouchableScale'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { THEME } from '@/theme/presets'
import { isPromise } from '@/utils/async/isPromise'

export interface ButtonProps extends Omit<TouchableScaleProps, 'children' | 'onPress'> {
  title?: string
  /** Replaces the whole content; a function gets the busy state. */
  children?: ReactNode | ((isLoading: boolean) => ReactNode)
  /** Shown before the title. */
  prepend?: ReactNode
  type?: 'primary' | 'danger' | 'secondary'
  /** While a promise that it returns is pending, the button is busy and takes no presses. */
  onPress?: ((event: GestureResponderEvent) => unknown) | null
  disabled?: boolean
  /**
   * Sets the busy state from outside. A change of this value wins over the state that a pending
   * handler has set.
   */
  isLoading?: boolean
  /** Shows a spinner after the title while busy. */
  isAsync?: boolean
  /**
   * Matters only with `isAsync` and without `children`, as the spinner belongs to the default
   * content.
   */
  loadingColor?: string
  buttonStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  textContainerStyle?: StyleProp<ViewStyle>
  disabledStyle?: StyleProp<ViewStyle>
  disabledTitleStyle?: StyleProp<TextStyle>
}

const { button, buttonText, disabled: faded } = THEME.opacityButton

/**
 * The keys `primary`, `danger` and `secondary` have to match the values of `type`, which are
 * looked up here by name.
 */
const styles = StyleSheet.create({
  button: { ...button, borderRadius: 4 },
  text: { ...buttonText, fontFamily: FONT.NAME.medium },
  textContainer: { marginHorizontal: 5, flexShrink: 1 },
  primary: { ...button, backgroundColor: COLORS.blue },
  danger: { ...button, backgroundColor: COLORS.red },
  secondary: { ...button, backgroundColor: COLORS.dark3 },
  loadingIcon: { marginHorizontal: 2 },
})

/** The general button: runs its handler after the touch feedback is drawn, and never twice at once. */
const Button = ({
  title,
  children,
  prepend,
  type,
  onPress,
  disabled = false,
  isLoading = false,
  isAsync = false,
  loadingColor = COLORS.white,
  style,
  buttonStyle,
  titleStyle,
  textContainerStyle,
  disabledStyle,
  disabledTitleStyle,
  ...rest
}: ButtonProps) => {
  const [loading, setLoading] = useState(isLoading)
  // The id of the scheduled frame, undefined when none waits. It is a ref because a second press
  // can come before any new render, when `loading` is still false.
  const frame = useRef<number | undefined>(undefined)

  // Runs only when the property changes, so a render with the same `isLoading` leaves the busy
  // state of a pending handler alone.
  useEffect(() => setLoading(isLoading), [isLoading])

  const press = (event: GestureResponderEvent) => {
    if (loading || disabled || !onPress || frame.current !== undefined) return
    frame.current = requestAnimationFrame(() => {
      // Cleared before the handler is called, so that a handler that throws doesn't block later
      // presses.
      frame.current = undefined
      const result = onPress(event)
      if (!isPromise(result)) return
      setLoading(true)
      const settled = () => setLoading(false)
      // Both outcomes end the busy state. A rejection counts as handled here and is not shown, so
      // a handler has to report its own errors.
      result.then(settled, settled)
    })
  }

  const content = () => (
    <>
      {prepend}
      <View style={[styles.textContainer, textContainerStyle]}>
        <Text numberOfLines={1} ellipsizeMode="tail" style={[styles.text, disabled && disabledTitleStyle, titleStyle]}>
          {title}
        </Text>
      </View>
      {isAsync && loading && <ActivityIndicator size="small" color={loadingColor} style={styles.loadingIcon} />}
    </>
  )

  // Later styles win: the type's colour over the base, the disabled look over both, then
  // `buttonStyle` and last `style`.
  return (
    <TouchableScale
      {...rest}
      disabled={disabled}
      aria-busy={loading}
      onPress={onPress && press}
      style={[styles.button, type && styles[type], disabled && [faded, disabledStyle], buttonStyle, style]}
    >
      {children === undefined || children === null
        ? content()
        : typeof children === 'function'
          ? children(loading)
          : children}
    </TouchableScale>
  )
}

export default Button
