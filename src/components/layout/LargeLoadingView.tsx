/*
 * Fills its parent with a themed box and centres one large spinner in it; it takes no props, so
 * callers can't restyle it.
 */
import { StyleSheet } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import View2 from '@/components/core/View2'

const styles = StyleSheet.create({ container: { flex: 1, justifyContent: 'center', alignItems: 'center' } })

/** A whole page that waits. */
const LargeLoadingView = () => (
  <View2 style={styles.container}>
    <ActivityIndicator size="large" />
  </View2>
)

export default LargeLoadingView
