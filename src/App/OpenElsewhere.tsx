import { StyleSheet, Text, View } from 'react-native'

// Drawn before theme and fonts are loaded, on the launch picture.
const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'flex-end', padding: 32, paddingBottom: 96 },
  text: { color: 'white', fontSize: 18, lineHeight: 26, textAlign: 'center' },
})

/** What a second tab of the browser shows until the first one is closed. */
const OpenElsewhere = () => (
  <View style={styles.page}>
    <Text style={styles.text}>Your wallet is open in another tab. Close that tab to go on here.</Text>
  </View>
)

export default OpenElsewhere
