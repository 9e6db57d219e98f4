import type { NavigationContainerRef } from '@react-navigation/native'
import { useLayoutEffect } from 'react'
import { routeNames } from '@/constants/routeNames'
import { onBackKey } from '@/platform/backKey'

type Navigator = Pick<NavigationContainerRef<object>, 'canGoBack' | 'goBack'> & {
  getCurrentRoute: () => { name: string } | undefined
}

/** A back key that no screen takes is a step back in the navigator, which by itself does that on Android only. */
export const useBackKey = (navigator: Navigator): void =>
  // Before the screens' effects, so that it is asked last.
  useLayoutEffect(
    () =>
      onBackKey(() => {
        // The lock takes the key itself, but not before it is drawn.
        if (navigator.getCurrentRoute()?.name === routeNames.AddPin) return true
        if (!navigator.canGoBack()) return false
        navigator.goBack()
        return true
      }),
    [navigator],
  )
