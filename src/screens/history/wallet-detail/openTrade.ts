import type { OpenRoute } from '@/utils/navigation/routeParams'

const TAB_OF_SIDE = { buy: 0, sell: 1 }

/** Opens the exchange on one side. It shows the pool that it showed last: there is no order form to set up yet. */
export const openTrade = (navigate: OpenRoute, side: keyof typeof TAB_OF_SIDE): void =>
  navigate('Trade', { tabIndex: TAB_OF_SIDE[side] })
