/*
 * Centres an icon, a text, a smaller-ranked second text and a button in a scroll view, leaving out
 * the texts and the button when they are empty. The type picks a colour, which is put on a copy of
 * the icon together with the size.
 */
import { cloneElement, type ReactElement, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import { Glyph } from '@/components/icons/Glyph'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

interface MessageBoxProps {
  text?: string
  subText?: string
  /** Decides the icon's colour. */
  type?: 'warning' | 'info' | 'success' | 'error'
  /** Drawn at size 60 in that colour, whatever it says itself. */
  icon?: ReactElement<{ size?: number; color?: string }>
  button?: ReactNode
}

/**
 * The keys match the values of `type`; the drawing code falls back to the info colour for a value
 * that isn't here.
 */
const colors = { warning: COLORS.orange, info: COLORS.blue, success: COLORS.green, error: COLORS.red }

const text = { fontFamily: FONT.NAME.regular, fontSize: FONT.SIZE.regular, textAlign: 'center' } as const

/**
 * `flexGrow` stretches short content to the full height, so it can be centred, and still lets
 * longer content grow and scroll.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', alignItems: 'center' },
  column: { alignItems: 'center' },
  icon: { height: 150, justifyContent: 'center', alignItems: 'center' },
  text: { ...text, maxWidth: 400 },
  subText: { ...text, maxWidth: 500, marginTop: 5 },
  button: { marginVertical: 50 },
})

/** A notice in the middle of a screen or panel that has nothing else to show. */
const MessageBox = ({
  text: message,
  subText,
  type = 'info',
  icon = <Glyph name="exclamation" />,
  button,
}: MessageBoxProps) => (
  <ScrollView contentContainerStyle={styles.content}>
    <View style={styles.column}>
      <View style={styles.icon}>{cloneElement(icon, { size: 60, color: colors[type] ?? colors.info })}</View>
      {!!message && <Text style={styles.text}>{message}</Text>}
      {!!subText && <Text style={styles.subText}>{subText}</Text>}
      {button && <View style={styles.button}>{button}</View>}
    </View>
  </ScrollView>
)

export default MessageBox
