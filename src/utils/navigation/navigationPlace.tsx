import { NavigationContext, NavigationProvider, NavigationRouteContext } from '@react-navigation/native'
import { useContext, type ComponentProps, type PropsWithChildren } from 'react'

/** A screen's place in the navigators. */
export type NavigationPlace = Pick<ComponentProps<typeof NavigationProvider>, 'navigation' | 'route'>

/** The place of the screen that draws the caller; nothing outside the navigators. */
export const useNavigationPlace = (): NavigationPlace | undefined => {
  const navigation = useContext(NavigationContext)
  const route = useContext(NavigationRouteContext)
  return navigation && route ? { navigation, route } : undefined
}

/** Lets what is drawn elsewhere navigate as if it stood on that screen. */
export const AtNavigationPlace = ({ place, children }: PropsWithChildren<{ place?: NavigationPlace }>) =>
  place ? <NavigationProvider {...place}>{children}</NavigationProvider> : children
