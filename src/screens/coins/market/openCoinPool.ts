import { useCallback } from 'react'
import { routeNames } from '@/constants/routeNames'
import { actionWantPool } from '@/screens/exchange/state/trade/tradeSlice'
import { actionLogEvent } from '@/screens/settings/state/actionLogEvent'
import { useNavigation, type ScreenNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, type Dispatch } from '@/utils/store/state'
import type { MaybeCoin } from '../state/coinLookup'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    /** Who lacks a coin names it and the amount; the exchange presets nothing from them. */
    Trade: { tabIndex?: number; inputTokenId?: string; outputTokenId?: string; outputValue?: number }
  }
}

/** What a tap on a row of the market does: it leads to the exchange, ready to buy in the coin's pool. */
export const openCoinPool = ({ defaultPoolPair }: MaybeCoin, navigation: ScreenNavigation, dispatch: Dispatch) => {
  navigation.navigate(routeNames.Trade, { tabIndex: 0 })
  dispatch(actionLogEvent({ desc: `POOL-SELECTED-Market-${JSON.stringify(defaultPoolPair || '')}` }))
  if (defaultPoolPair) dispatch(actionWantPool({ poolId: defaultPoolPair, side: 'buy' }))
}

/** One press handler for all rows, the same on every draw. */
export const useOpenCoinPool = () => {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  return useCallback((coin: MaybeCoin) => openCoinPool(coin, navigation, dispatch), [navigation, dispatch])
}
