import { StyleSheet } from 'react-native'
import RFError from '@/components/form/RFError'
import { FONT } from '@/theme/font'

// The input above leaves room below itself.
const styles = StyleSheet.create({
  text: { fontSize: FONT.SIZE.small, lineHeight: 20, marginTop: -14, marginBottom: 24 },
})

/** What is wrong with the input above it. */
const MasterKeyError = ({ text }: { text: string }) => <RFError errMsg={text} style={styles.text} />

export default MasterKeyError
