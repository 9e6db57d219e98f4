/*
 * A red notice naming the keychains that the backup lacks, parted by commas. `BackupKeys` draws it
 * only when there are such names; an empty list would leave a gap in the sentence.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

const styles = StyleSheet.create({
  text: { ...FONT.STYLE.medium, color: COLORS.red, lineHeight: 24, marginBottom: 24 },
})

const MissingKeychains = ({ names }: { names: readonly string[] }) => (
  <Text style={styles.text}>
    Not in this backup, because it could not be opened: {names.join(', ')}. Restart the app and try again, or look for
    its keys under Keychain, Actions, Restore.
  </Text>
)

export default MissingKeychains
