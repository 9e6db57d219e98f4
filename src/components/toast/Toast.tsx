import { useEffect, useRef, useState } from 'react'
import { Animated, Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { useNativeDriver } from '@/platform/animation'
import { uncovered } from '@/platform/seenFirst'
import { setToastHost, show, showError, showInfo, showSuccess, showWarning } from '@/services/toast'
import { COLORS } from '@/theme/colors'
import { DECOR } from '@/theme/decor'
import { lookOf, type ToastLook } from './toastKinds'

const DURATION = 3000
const FADE_IN = 300
const FADE_OUT = 200
const MARGIN = 30
const AROUND = { top: 8, right: 8, bottom: 8, left: 8 }

interface ShownToast {
  message: string
  duration: number
  look: ToastLook
}

const styles = StyleSheet.create({
  container: {
    position: 'absolute',
    bottom: 150,
    alignSelf: 'center',
    margin: MARGIN,
    padding: 10,
    paddingTop: 20,
    maxHeight: 300,
    backgroundColor: COLORS.toastBackgroundDefault,
    borderWidth: DECOR.borderWidth,
    borderRadius: 4,
  },
  content: { flexDirection: 'row' },
  message: { color: COLORS.white, marginHorizontal: 10, lineHeight: 21, flexShrink: 1, minWidth: 0 },
  closeBtn: { position: 'absolute', top: 0, right: 0, padding: 3 },
})

/**
 * The one host of short messages, mounted at the root after the screens. Everything else calls
 * `Toast.showSuccess(message, options)` and its like; the latest message replaces the one on screen.
 */
const ToastHost = () => {
  const [toast, setToast] = useState<ShownToast>()
  // A word that is wider than the screen, such as a keychain's name, must break.
  const maxWidth = useWindowDimensions().width - 2 * MARGIN
  // Starts opaque: the first message after the start needs no fade-in.
  const opacity = useRef(new Animated.Value(1)).current

  useEffect(
    () =>
      setToastHost(({ kind, message, options }) => {
        Keyboard.dismiss()
        setToast(message ? { message, duration: options.duration || DURATION, look: lookOf(kind, options) } : undefined)
      }),
    [],
  )

  useEffect(() => {
    if (!toast) return
    const fade = Animated.sequence([
      Animated.timing(opacity, { toValue: 1, duration: FADE_IN, useNativeDriver }),
      Animated.delay(toast.duration),
      Animated.timing(opacity, { toValue: 0, duration: FADE_OUT, useNativeDriver }),
    ])
    fade.start()
    // A newer message may wait to be drawn: the end of this one must not clear it.
    const clear = () => setToast(now => (now === toast ? undefined : now))
    const end = setTimeout(clear, FADE_IN + toast.duration + FADE_OUT)
    return () => {
      fade.stop()
      clearTimeout(end)
    }
  }, [toast, opacity])

  if (!toast) return null
  const { icon, containerStyle, messageStyle, closeIconProps } = toast.look
  return (
    <Animated.View
      // What lies below can be pressed: a passcode must not lose a digit to a message.
      pointerEvents="box-none"
      accessibilityLiveRegion="polite"
      role="alert"
      style={[styles.container, { maxWidth }, containerStyle, { opacity }]}
    >
      <TouchableOpacity
        style={styles.closeBtn}
        onPress={() => {
          setToast(undefined)
          uncovered()
        }}
        hitSlop={AROUND}
        accessibilityLabel="Close"
      >
        <Glyph name="cancel" size={14} color={COLORS.white} {...closeIconProps} />
      </TouchableOpacity>
      <View style={styles.content} pointerEvents="none">
        {icon}
        <Text style={[styles.message, messageStyle]} numberOfLines={10} ellipsizeMode="tail">
          {toast.message}
        </Text>
      </View>
    </Animated.View>
  )
}

const Toast = Object.assign(ToastHost, { show, showSuccess, showError, showInfo, showWarning })

export default Toast
