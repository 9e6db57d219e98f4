import { StyleSheet, View } from 'react-native'
import LoadingContainer from '@/components/layout/LoadingContainer'

/** Lies over a page that is still loading, and lets touches through. */
const PageSpinner = () => (
  <View style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
    <LoadingContainer size="large" />
  </View>
)

export default PageSpinner
