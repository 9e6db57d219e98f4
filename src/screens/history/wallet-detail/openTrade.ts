import { actionWantPool } from '@/screens/exchange/state/trade/tradeSlice'
import type { OpenRoute } from '@/utils/navigation/routeParams'
import type { Dispatch } from '@/utils/store/state'

const TAB_OF_SIDE = { buy: 0, sell: 1 }

/** Opens the exchange on one side of a coin's pool. For a coin without one it shows the pool that it showed last. */
export const openTrade = (
  side: keyof typeof TAB_OF_SIDE,
  poolId: string | undefined,
  navigate: OpenRoute,
  dispatch: Dispatch,
): void => {
  navigate('Trade', { tabIndex: TAB_OF_SIDE[side] })
  if (poolId) dispatch(actionWantPool({ poolId, side }))
}
