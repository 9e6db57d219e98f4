/*
 * Draws a centred text that can be pressed. All props but the title are spread onto the touchable
 * after its style, so `onPress` and `seenFirst` reach it as the caller gave them.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'

const styles = StyleSheet.create({
  link: { alignSelf: 'center', padding: 10 },
  text: { ...FONT.STYLE.medium, textAlign: 'center' },
})

interface TextLinkProps extends Pick<TouchableOpacityProps, 'seenFirst'> {
  title: string
  onPress: () => void
}

/** The second way on, under a button. */
const TextLink = ({ title, ...rest }: TextLinkProps) => (
  <TouchableOpacity style={styles.link} {...rest}>
    <Text style={styles.text}>{title}</Text>
  </TouchableOpacity>
)

export default TextLink
