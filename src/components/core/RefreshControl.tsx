import type { ComponentProps } from 'react'
import { RefreshControl as NativeRefreshControl } from 'react-native'
import { useColors } from '@/theme/useColors'

export type RefreshControlProps = ComponentProps<typeof NativeRefreshControl>

/** Pull to refresh, for the `refreshControl` of lists and scroll views. */
const RefreshControl = (props: RefreshControlProps) => {
  const { contrast, background3 } = useColors()
  return (
    <NativeRefreshControl
      {...props}
      tintColor={contrast}
      colors={[contrast]}
      progressBackgroundColor={background3}
    />
  )
}

export default RefreshControl
