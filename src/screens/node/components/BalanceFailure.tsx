import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text3 from '@/components/core/Text3'
import { FONT } from '@/theme/font'

const styles = StyleSheet.create({ text: { ...FONT.STYLE.medium, lineHeight: 24, marginBottom: 24 } })

/** In place of a paying button, when the balance that it needs could not be had. */
const BalanceFailure = ({ onRetry }: { onRetry: () => void }) => (
  <>
    <Text3 style={styles.text}>Your balance could not be loaded. Please check your connection.</Text3>
    <RoundCornerButton title="Try again" onPress={onRetry} />
  </>
)

export default BalanceFailure
