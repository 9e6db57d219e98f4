import View from '@/components/core/View'
import LoadingContainer from './LoadingContainer'

/** A spinner on the content sheet that a screen is still loading. */
const LoadingSheet = () => (
  <View fullFlex borderTop>
    <LoadingContainer />
  </View>
)

export default LoadingSheet
