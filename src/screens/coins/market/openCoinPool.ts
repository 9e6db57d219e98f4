import { useCallback } from 'react'
import { routeNames } from '@/constants/routeNames'
import { actionLogEvent } from '@/screens/settings/state/actionLogEvent'
import { useNavigation, type ScreenNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, type Dispatch } from '@/utils/store/state'
import type { MaybeCoin } from '../state/coinLookup'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    Trade: { tabIndex?: number }
  }
}

/** What a tap on a row of the market does: it leads to the exchange. */
export const openCoinPool = ({ defaultPoolPair }: MaybeCoin, navigation: ScreenNavigation, dispatch: Dispatch) => {
  navigation.navigate(routeNames.Trade, { tabIndex: 0 })
  dispatch(actionLogEvent({ desc: `POOL-SELECTED-Market-${JSON.stringify(defaultPoolPair || '')}` }))
}

/** One press handler for all rows, the same on every draw. */
export const useOpenCoinPool = () => {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  return useCallback((coin: MaybeCoin) => openCoinPool(coin, navigation, dispatch), [navigation, dispatch])
}
