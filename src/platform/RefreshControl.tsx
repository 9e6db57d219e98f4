import type { ComponentProps } from 'react'
import { RefreshControl } from 'react-native'

export type RefreshControlProps = ComponentProps<typeof RefreshControl>

/** Pull to refresh. Screens take the themed one of the components. */
export { RefreshControl }
