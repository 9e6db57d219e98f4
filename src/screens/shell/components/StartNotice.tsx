import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import Text3 from '@/components/core/Text3'

interface StartNoticeProps {
  text: string
  /** The way on, under the text. */
  button: string
  onPress: () => void
  /** Other ways, under the button. */
  children?: ReactNode
}

const styles = StyleSheet.create({
  notice: { flex: 1, justifyContent: 'center', alignItems: 'center', padding: 24, gap: 24 },
  text: { textAlign: 'center', lineHeight: 24 },
  button: { alignSelf: 'center', paddingHorizontal: 40 },
})

/** Says what keeps the wallet from starting, and what the user can do about it. */
const StartNotice = ({ text, button, onPress, children }: StartNoticeProps) => (
  <View style={styles.notice}>
    <Text3 style={styles.text}>{text}</Text3>
    <ButtonBasic title={button} btnStyle={styles.button} onPress={onPress} />
    {children}
  </View>
)

export default StartNotice
