/*
 * Chooses the icon, colours and close button of a message from its kind. The host lays the
 * resulting container style over its own base style, so a kind needs to give only what differs.
 * Success and error take just the text style and close icon from the caller, info lets the caller
 * replace anything, and warning takes nothing.
 */
import type { ReactNode } from 'react'
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { Glyph, type GlyphName } from '@/components/icons/Glyph'
import type { ToastKind, ToastOptions } from '@/services/toast'
import { COLORS } from '@/theme/colors'

/** How one message is drawn. */
export interface ToastLook {
  icon?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  messageStyle?: StyleProp<TextStyle>
  closeIconProps?: Record<string, unknown>
}

const styles = StyleSheet.create({
  success: { backgroundColor: COLORS.toastBackgroundSuccess, borderColor: '#019788' },
  error: { backgroundColor: COLORS.toastBackgroundError, borderColor: '#FF580F' },
  info: { backgroundColor: COLORS.toastBackgroundDefault, borderColor: '#8C9C9D' },
  warning: { backgroundColor: COLORS.toastBackgroundWarning, borderColor: '#FECD01' },
  warningMessage: { color: '#47412C' },
  // A long message must not squeeze it.
  icon: { flexShrink: 0 },
})

const icon = (name: GlyphName, color: string = COLORS.white) => (
  <Glyph name={name} size={20} color={color} style={styles.icon} />
)

/** The kind's own look, and which of the caller's options may change it. */
export const lookOf = (kind: ToastKind | undefined, options: ToastOptions): ToastLook => {
  const { closeIconProps, messageStyle } = options
  switch (kind) {
    case 'success':
      return { icon: icon('check'), containerStyle: styles.success, closeIconProps, messageStyle }
    case 'error':
      return { icon: icon('error'), containerStyle: styles.error, closeIconProps, messageStyle }
    case 'info':
      // The spread comes last, so a caller's container style replaces this one whole, border
      // colour included; the two aren't merged.
      return { icon: icon('info'), containerStyle: styles.info, ...options }
    case 'warning':
      // The text, icon and close button are dark together, so the caller's options for them are
      // dropped.
      return {
        icon: icon('warning', COLORS.dark1),
        containerStyle: styles.warning,
        closeIconProps: { color: COLORS.dark1 },
        messageStyle: styles.warningMessage,
      }
    // Without a known kind there is no icon unless the caller gives one.
    default:
      return options
  }
}
