import { StyleSheet } from 'react-native'
import Notice from '@/components/common/Notice'
import LoadingContainer from '@/components/layout/LoadingContainer'

// At the top: in the middle of a small screen a failure's toast would cover the button.
const styles = StyleSheet.create({ failure: { marginTop: 24 } })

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
