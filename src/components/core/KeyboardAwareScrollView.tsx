import { useRef, useState } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { globalStyles } from '@/theme/globalStyles'
import { isAndroid } from '@/theme/platformInfo'
import { useColors } from '@/theme/useColors'
import ScrollView, { type ScrollViewProps } from './ScrollView'
import { useRoomAboveKeyboard } from './useRoomAboveKeyboard'

interface KeyboardAwareScrollViewProps extends ScrollViewProps {
  fullFlex?: boolean
  /** False drops the view's own inset of 24. */
  defaultPadding?: boolean
  /** Points kept free between the focused input and the keyboard. */
  extraHeight?: number
}

const styles = StyleSheet.create({ fullFlex: { flex: 1 }, shrink: { flexShrink: 1 } })

/**
 * A content sheet for forms: it scrolls so that the focused input stays above the keyboard.
 * iOS does this by itself when asked; on Android the view must be shortened by the keyboard.
 */
const KeyboardAwareScrollView = ({
  style,
  contentContainerStyle,
  fullFlex,
  defaultPadding = true,
  extraHeight = 0,
  ...rest
}: KeyboardAwareScrollViewProps) => {
  const { background1 } = useColors()
  const size = fullFlex ? styles.fullFlex : styles.shrink

  // The avoiding view knows its place in its parent only, and the keyboard's on the screen. It must be told what
  // lies above that parent: the status bar, a header, tabs.
  const frame = useRef<View>(null)
  const [top, setTop] = useState(0)
  const measure = () => frame.current?.measure((_x, _y, _width, _height, _pageX, pageY) => setTop(pageY))
  // On Android the view ends that much higher instead.
  const keepingRoom = useRoomAboveKeyboard(isAndroid() ? 0 : extraHeight)

  return (
    <View ref={frame} style={size} onLayout={isAndroid() ? measure : undefined}>
      <KeyboardAvoidingView
        behavior={isAndroid() ? 'padding' : undefined}
        keyboardVerticalOffset={top + extraHeight}
        style={size}
      >
        <ScrollView
          automaticallyAdjustKeyboardInsets
          showsVerticalScrollIndicator={false}
          {...keepingRoom}
          {...rest}
          style={[
            { backgroundColor: background1 },
            globalStyles.defaultBorderSection,
            style,
            fullFlex && styles.fullFlex,
          ]}
          contentContainerStyle={[defaultPadding && globalStyles.defaultPadding, contentContainerStyle]}
        />
      </KeyboardAvoidingView>
    </View>
  )
}

export default KeyboardAwareScrollView
