/*
 * Shows a fixed welcome text with an OK button. It keeps no state and does not hide itself, so it
 * stays until the parent stops rendering it.
 */
import { StyleSheet, View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'

const styles = StyleSheet.create({
  panel: { marginTop: 32 },
  title: { ...FONT.STYLE.bold, fontSize: 20, lineHeight: 25, textAlign: 'center', marginBottom: 15 },
  text: { ...FONT.TEXT.desc, lineHeight: 24, textAlign: 'center' },
  button: { marginTop: 50 },
})

/**
 * The `unknown` result allows a handler that returns a value or a promise; nothing here waits for
 * it.
 */
const NodeWelcomePanel = ({ onPressOk }: { onPressOk: () => unknown }) => (
  <View style={styles.panel}>
    <Text style={styles.title}>Welcome to the network!</Text>
    <Text style={styles.text}>
      Thank you for powering privacy. Nodes are randomly selected to create blocks and earn. First earnings most
      commonly show up within 14 days.
    </Text>
    <RoundCornerButton title="OK" style={styles.button} onPress={onPressOk} />
  </View>
)

export default NodeWelcomePanel
