/*
 * Draws a text, or a caller's content in its place, as one touchable that puts `text` on the
 * clipboard. A tap runs `copy`, which leaves the copying and the toast to `clipboard.set` and then
 * calls `onPress`. The caller's props are spread between the component's own, and their order
 * decides which of them win.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Text, { type TextProps } from '@/components/core/Text'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { COPYABLE_ADDRESS } from '@/constants/testIds'
import { COLORS } from '@/theme/colors'
import { inBackground } from '@/utils/async/inBackground'
import { generateTestId } from '@/utils/text/generateTestId'
import { clipboard } from './clipboard'

interface CopiableTextProps {
  /**
   * This is what gets copied, also when `children` show something else. An empty one ends in the
   * error toast.
   */
  text?: string
  style?: StyleProp<ViewStyle>
  /** Shown in place of the text. */
  children?: ReactNode
  /**
   * Spread after the standard props, so a `style` here replaces the standard one and
   * `numberOfLines` overrides `oneLine`. The test id comes later still and stays.
   */
  textProps?: TextProps
  /**
   * A `style` in here replaces both the container's own and the `style` prop.
   */
  containerProps?: Omit<TouchableOpacityProps, 'onPress'>
  /**
   * When it is left out, `clipboard.set` uses its own "Copied".
   */
  copiedMessage?: string
  showCopyIcon?: boolean
  /** One line with the ellipsis in the middle. */
  oneLine?: boolean
  /** Called after each copy. */
  onPress?: () => void
}

const styles = StyleSheet.create({
  container: { alignItems: 'center' },
  text: { fontWeight: '400', flexShrink: 1, maxWidth: '100%' },
  icon: { marginLeft: 3 },
  iconOfLine: { marginBottom: 10 },
})

/** A text that copies itself when it is tapped. */
const CopiableText = ({
  text = '',
  style,
  children,
  textProps,
  containerProps,
  copiedMessage,
  showCopyIcon = false,
  oneLine = false,
  onPress,
}: CopiableTextProps) => {
  // `clipboard.set` answers a failure with a toast and `false` instead of rejecting, so `onPress`
  // runs after a refused copy too.
  const copy = async () => {
    await clipboard.set(text, { copiedMessage })
    onPress?.()
  }
  return (
    <TouchableOpacity style={[styles.container, style]} {...containerProps} onPress={() => inBackground(copy())}>
      {children ?? (
        <Text
          style={styles.text}
          {...(oneLine && { numberOfLines: 1, ellipsizeMode: 'middle' })}
          {...textProps}
          {...generateTestId(COPYABLE_ADDRESS.ADDRESS)}
        >
          {text}
        </Text>
      )}
      {showCopyIcon && (
        <View style={[styles.icon, oneLine && styles.iconOfLine]} {...generateTestId(COPYABLE_ADDRESS.CPY_ICO)}>
          <Glyph name="content-copy" size={20} color={COLORS.primary} />
        </View>
      )}
    </TouchableOpacity>
  )
}

export default CopiableText
