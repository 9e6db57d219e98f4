import { cloneElement, useMemo, useRef, useState, type PropsWithChildren, type ReactElement } from 'react'
import { Animated, PanResponder, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useNativeDriver } from '@/platform/animation'
import { moveRow } from './movingRows'

interface RowButtonProps {
  onPress?: (...args: never[]) => void
  onFocus?: () => void
  onBlur?: () => void
  style?: StyleProp<ViewStyle>
}

interface SwipeRowProps extends PropsWithChildren {
  /** What a swipe to the left uncovers. After its press the row closes. */
  button: ReactElement<RowButtonProps>
  /** Width of the uncovered part. */
  buttonWidth?: number
  style?: StyleProp<ViewStyle>
}

/** Less than this is a tap, or the start of scrolling. */
const SLOP = 8

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  row: { zIndex: 1 },
  button: { position: 'absolute', top: 0, bottom: 0, right: 0 },
  fill: { flex: 1 },
})

/** A row that can be drawn aside to reach a button beneath it. Its content needs a background of its own. */
const SwipeRow = ({ button, buttonWidth = 80, style, children }: SwipeRowProps) => {
  const offset = useRef(new Animated.Value(0)).current
  const start = useRef(0)
  // A browser reports a click where a mouse lets go of the row; the row must not take it for a press.
  const [isMoving, setMoving] = useState(false)
  const [isFocused, setFocused] = useState(false)

  const { settle, responder, buttonOpacity } = useMemo(() => {
    const settle = (open: boolean) => {
      setMoving(false)
      start.current = open ? -buttonWidth : 0
      Animated.timing(offset, { toValue: start.current, duration: 160, useNativeDriver }).start()
    }
    const at = (dx: number) => Math.min(0, Math.max(-buttonWidth, start.current + dx))
    const responder = PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_event, { dx, dy }) =>
        Math.abs(dx) > SLOP && Math.abs(dx) > 2 * Math.abs(dy),
      onPanResponderGrant: () => setMoving(true),
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_event, { dx }) => offset.setValue(at(dx)),
      onPanResponderRelease: (_event, { dx }) => settle(at(dx) < -buttonWidth / 2),
      onPanResponderTerminate: () => settle(false),
    })
    // Else the closed row would show a hair's breadth of the button at its edge.
    const buttonOpacity = offset.interpolate({ inputRange: [-1, 0], outputRange: [1, 0], extrapolate: 'clamp' })
    return { settle, responder, buttonOpacity }
  }, [buttonWidth, offset])

  // Who can't swipe gets to the button by the keyboard: after the row, which makes room and stays in sight.
  const focus = () => {
    start.current = 0
    offset.setValue(0)
    setFocused(true)
  }

  return (
    <View style={[styles.frame, style]}>
      <Animated.View
        style={[styles.row, { marginRight: isFocused ? buttonWidth : 0, transform: [{ translateX: offset }] }]}
        {...responder.panHandlers}
      >
        <View pointerEvents={isMoving ? 'none' : 'auto'}>{children}</View>
      </Animated.View>
      <Animated.View style={[styles.button, { width: buttonWidth, opacity: isFocused ? 1 : buttonOpacity }]}>
        {cloneElement(button, {
          style: [styles.fill, button.props.style],
          onFocus: focus,
          onBlur: () => setFocused(false),
          onPress: (...args) => {
            settle(false)
            moveRow(offset, () => button.props.onPress?.(...args), args[0])
          },
        })}
      </Animated.View>
    </View>
  )
}

export default SwipeRow
