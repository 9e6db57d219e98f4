import { StyleSheet } from 'react-native'
import RefreshControl from '@/components/core/RefreshControl'
import LoadingContainer from '@/components/layout/LoadingContainer'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'

const styles = StyleSheet.create({ content: { flexGrow: 1 } })

/** The loading indicator in a view that takes the pull: it is all that a failed load leaves on the screen. */
const PullableLoading = ({ onRefresh }: { onRefresh: () => void }) => (
  <ScrollViewBorder
    testID="provide-loading"
    contentContainerStyle={styles.content}
    refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />}
  >
    <LoadingContainer />
  </ScrollViewBorder>
)

export default PullableLoading
