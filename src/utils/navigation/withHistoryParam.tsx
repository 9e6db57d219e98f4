import { useRoute } from '@react-navigation/native'
import type { ComponentType } from 'react'
import type { Params } from './useNavigation'

/** Hands a detail screen its route's parameter `history`. A push message brings none, or a text in its place. */
export const withHistoryParam = <Props extends { history?: object }>(Screen: ComponentType<Props>) =>
  function WithHistoryParam(props: Omit<Props, 'history'>) {
    const history = (useRoute().params as Params | undefined)?.history
    return <Screen {...(props as Props)} history={history && typeof history === 'object' ? history : undefined} />
  }
