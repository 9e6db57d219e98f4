import { useCallback, useLayoutEffect } from 'react'
import { routeNames } from '@/constants/routeNames'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import ShadeAppList from './ShadeAppList'
import ShadeAppUrlBar from './ShadeAppUrlBar'

/** The start page of shadeApps: an address bar in the stack's header, and the built-in ones below. */
const ShadeAppsScreen = () => {
  const { navigate, setOptions } = useNavigation()
  const { background2 } = useColors()
  const onGo = useCallback(({ url }: { url: string }) => navigate(routeNames.shadeApp, { url }), [navigate])

  useLayoutEffect(
    () => setOptions({ stackHeader: { customHeader: <ShadeAppUrlBar onGo={onGo} />, headerBackground: background2 } }),
    [setOptions, onGo, background2],
  )

  return <ShadeAppList onGo={onGo} />
}

export default ShadeAppsScreen
