import ActivityIndicator from '@/components/core/ActivityIndicator'
import { ScreenTrouble, StandIn } from './StandIn'

interface ScreenLoadingProps {
  failed: boolean
  onRetry: () => void
}

/** Stands in for a screen while its code is on the way. */
const ScreenLoading = ({ failed, onRetry }: ScreenLoadingProps) =>
  failed ? (
    <ScreenTrouble text="This screen could not be loaded. Check your connection and try again." onRetry={onRetry} />
  ) : (
    <StandIn>
      <ActivityIndicator testID="screen-loading" />
    </StandIn>
  )

export default ScreenLoading
