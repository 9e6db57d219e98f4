import { StyleSheet, View } from 'react-native'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import Text from '@/components/core/Text'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { FONT } from '@/theme/font'

const styles = StyleSheet.create({
  failure: { flex: 1, justifyContent: 'center', gap: 24, padding: 24 },
  text: { fontSize: FONT.SIZE.regular, lineHeight: 24, textAlign: 'center' },
})

/** Stands in place of the account's coins until they are there: a spinner, or the way to another try. */
const CoinsLoading = ({ hasFailed, onRetry }: { hasFailed: boolean; onRetry: () => void }) =>
  hasFailed ? (
    <View style={styles.failure}>
      <Text style={styles.text}>Your coins could not be loaded. Please check your connection.</Text>
      <ButtonBasic title="Try again" onPress={() => onRetry()} />
    </View>
  ) : (
    <LoadingContainer />
  )

export default CoinsLoading
