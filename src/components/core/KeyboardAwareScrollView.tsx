import { KeyboardAvoidingView, StyleSheet } from 'react-native'
import { globalStyles } from '@/theme/globalStyles'
import { isAndroid } from '@/theme/platformInfo'
import { useColors } from '@/theme/useColors'
import ScrollView, { type ScrollViewProps } from './ScrollView'

interface KeyboardAwareScrollViewProps extends ScrollViewProps {
  fullFlex?: boolean
  /** False drops the view's own inset of 24. */
  defaultPadding?: boolean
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
  ...rest
}: KeyboardAwareScrollViewProps) => {
  const { background1 } = useColors()
  const size = fullFlex ? styles.fullFlex : styles.shrink
  return (
    <KeyboardAvoidingView behavior={isAndroid() ? 'padding' : undefined} style={size}>
      <ScrollView
        automaticallyAdjustKeyboardInsets
        showsVerticalScrollIndicator={false}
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
  )
}

export default KeyboardAwareScrollView
