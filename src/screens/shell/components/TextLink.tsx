import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'

const styles = StyleSheet.create({
  link: { alignSelf: 'center', padding: 10 },
  text: { ...FONT.STYLE.medium, textAlign: 'center' },
})

/** The second way on, under a button. */
const TextLink = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <TouchableOpacity seenFirst style={styles.link} onPress={onPress}>
    <Text style={styles.text}>{title}</Text>
  </TouchableOpacity>
)

export default TextLink
