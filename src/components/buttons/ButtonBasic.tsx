/*
 * Draws a filled button with theme colours, a title and an optional spinner. It keeps `disabled`
 * to itself instead of handing it to the touchable, so a press always arrives here and `onPressIn`
 * and `onPress` together decide whether to pass it on. The ref between them remembers how the
 * press began.
 */
import { useRef, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

export interface ButtonBasicProps extends TouchableOpacityProps {
  title?: string
  btnStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  /** Replaces title and spinner. */
  customContent?: ReactNode
  /**
   * Changes the look only: presses still reach `onPress`, so the handler must check for itself. Only a press during
   * which the button became disabled is dropped.
   */
  disabled?: boolean
  /**
   * Adds the spinner and `aria-busy` only; presses still go through.
   */
  loading?: boolean
}

const styles = StyleSheet.create({
  button: { height: 50, borderRadius: 8, justifyContent: 'center', alignItems: 'center', maxWidth: '100%' },
  content: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center' },
  spinner: { marginRight: 5 },
  title: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.medium, textAlign: 'center' },
})

/** The call to action. */
const ButtonBasic = ({
  title = '',
  btnStyle,
  titleStyle,
  customContent,
  disabled = false,
  loading = false,
  onPress,
  onPressIn,
  ...rest
}: ButtonBasicProps) => {
  const { ctaMain, grey7, mainText } = useColors()
  // A ref and not state, since it has to outlive the render that disables the button in mid-press
  // and draws nothing itself.
  const beganEnabled = useRef(false)
  // The disabled grey comes after `btnStyle` and so wins over any background there, while
  // `titleStyle` comes last and wins over the title's disabled colour.
  return (
    <TouchableOpacity
      aria-busy={loading}
      style={[styles.button, { backgroundColor: ctaMain }, btnStyle, disabled && { backgroundColor: grey7 }]}
      {...rest}
      onPressIn={event => {
        beganEnabled.current = !disabled
        onPressIn?.(event)
      }}
      onPress={event => {
        // Begun enabled and now disabled gives true and the press is dropped. Begun while already
        // disabled gives false, so the handler is called.
        const isOvertaken = beganEnabled.current && disabled
        beganEnabled.current = false
        if (!isOvertaken) onPress?.(event)
      }}
    >
      {customContent ?? (
        <View style={styles.content}>
          {loading && <ActivityIndicator size="small" color="white" style={styles.spinner} />}
          <Text style={[styles.title, { color: disabled ? ctaMain : mainText }, titleStyle]}>{title}</Text>
        </View>
      )}
    </TouchableOpacity>
  )
}

export default ButtonBasic
