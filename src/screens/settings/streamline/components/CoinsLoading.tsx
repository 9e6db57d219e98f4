import { StyleSheet } from 'react-native'
import Notice from '@/components/common/Notice'
import LoadingContainer from '@/components/layout/LoadingContainer'

const styles = StyleSheet.create({ failure: { flex: 1 } })

/** Stands in place of the account's coins until they are there: a spinner, or the way to another try. */
const CoinsLoading = ({ hasFailed, onRetry }: { hasFailed: boolean; onRetry: () => void }) =>
  hasFailed ? (
    <Notice
      text="Your coins could not be loaded. Please check your connection."
      onRetry={onRetry}
      style={styles.failure}
    />
  ) : (
    <LoadingContainer />
  )

export default CoinsLoading
