import { StyleSheet } from 'react-native'
import Notice from '@/components/common/Notice'
import RefreshControl from '@/components/core/RefreshControl'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import LoadingContainer from '@/components/layout/LoadingContainer'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'

interface NoRowsProps {
  /** Why there are none; absent while they may still come. */
  reason?: string
  hasFailed: boolean
  onRefresh: () => void
}

const styles = StyleSheet.create({ content: { flexGrow: 1 } })

/** Stands in place of a screen's rows, and takes the pull. */
const NoRows = ({ reason, hasFailed, onRefresh }: NoRowsProps) => (
  <ScrollViewBorder
    testID="provide-loading"
    contentContainerStyle={styles.content}
    refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />}
  >
    {!reason ? (
      <LoadingContainer />
    ) : hasFailed ? (
      // At the top: in the middle of a small screen the error's toast would cover the button.
      <Notice text={reason} onRetry={onRefresh} />
    ) : (
      <EmptyBookIcon message={reason} />
    )}
  </ScrollViewBorder>
)

export default NoRows
