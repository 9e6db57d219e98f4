import { RefreshControl as PlatformControl, type RefreshControlProps } from '@/platform/RefreshControl'
import { useColors } from '@/theme/useColors'

/** Pull to refresh, for the `refreshControl` of lists and scroll views. */
const RefreshControl = (props: RefreshControlProps) => {
  const { contrast, background3 } = useColors()
  return <PlatformControl {...props} tintColor={contrast} colors={[contrast]} progressBackgroundColor={background3} />
}

export default RefreshControl
