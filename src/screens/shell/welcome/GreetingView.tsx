/*
 * Lays out a centred greeting: title, paragraphs, main button, then whatever the caller passes as
 * children. It is shared by greetings that differ only in text and actions, and it scrolls when
 * the content is higher than the screen.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import ScrollView from '@/components/core/ScrollView'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import { frameSize } from '@/platform/screenFrame'
import { FONT } from '@/theme/font'
import NetworkWayBack from '../components/NetworkWayBack'

interface GreetingViewProps {
  title: string
  /**
   * The texts serve as React keys as well, so no two in one greeting may be equal.
   */
  paragraphs?: readonly string[]
  button: string
  onPress: () => void
  /** Under the button. */
  children?: ReactNode
}

const LOW_SCREEN = 550

const styles = StyleSheet.create({
  view: { flexGrow: 1, justifyContent: 'center' },
  title: { ...FONT.STYLE.bold, fontSize: 30, lineHeight: 40, textAlign: 'center' },
  text: { ...FONT.STYLE.medium, lineHeight: 25, textAlign: 'center' },
})

/** A greeting with the way on. */
const GreetingView = ({ title, paragraphs = [], button, onPress, children }: GreetingViewProps) => {
  // Shrinks the vertical gaps on low screens. At a height of 500 the title's margin is 40 * 0.4 =
  // 16 and a paragraph's 9.6; from 550 up they are the full 40 and 24.
  const gap = frameSize().height < LOW_SCREEN ? 0.4 : 1
  return (
    <ScrollView contentContainerStyle={styles.view} alwaysBounceVertical={false}>
      <Text style={[styles.title, { marginBottom: 40 * gap }]}>{title}</Text>
      {paragraphs.map(text => (
        <Text3 key={text} style={[styles.text, { marginBottom: 24 * gap }]}>
          {text}
        </Text3>
      ))}
      <RoundCornerButton title={button} style={{ marginTop: 16 * gap, marginBottom: 20 * gap }} onPress={onPress} />
      {children}
      <NetworkWayBack />
    </ScrollView>
  )
}

export default GreetingView
