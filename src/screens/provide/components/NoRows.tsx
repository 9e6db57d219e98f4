import { StyleSheet } from 'react-native'
import BtnSecondary from '@/components/buttons/BtnSecondary'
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

const styles = StyleSheet.create({ content: { flexGrow: 1 }, button: { marginVertical: 24 } })

/** Stands in place of a screen's rows, and takes the pull. */
const NoRows = ({ reason, hasFailed, onRefresh }: NoRowsProps) => (
  <ScrollViewBorder
    testID="provide-loading"
    contentContainerStyle={styles.content}
    refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />}
  >
    {reason ? <EmptyBookIcon message={reason} /> : <LoadingContainer />}
    {hasFailed && <BtnSecondary title="Try again" wrapperStyle={styles.button} onPress={() => onRefresh()} />}
  </ScrollViewBorder>
)

export default NoRows
