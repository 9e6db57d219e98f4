import { useRoute } from '@react-navigation/native'
import type { ComponentType } from 'react'
import { useNavigation, type Params, type ScreenNavigation } from '@/utils/navigation/useNavigation'

export interface NavigationProps {
  navigation: ScreenNavigation
  /** A push message can leave out the parameters, or put texts in their place. */
  route: { key: string; name: string; params?: Params }
}

/** Hands a class screen what function screens read with hooks. */
export const withNavigation = <Props extends Partial<NavigationProps>>(Screen: ComponentType<Props>) =>
  function WithNavigation(props: Omit<Props, keyof NavigationProps>) {
    return <Screen {...(props as Props)} navigation={useNavigation()} route={useRoute()} />
  }
