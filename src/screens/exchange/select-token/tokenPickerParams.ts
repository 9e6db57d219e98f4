/*
 * Declares, by module augmentation, what the two coin picker routes accept. Every param is
 * optional, so the screens must cope without it.
 */
import type { CoinView } from '@/screens/coins/state/coinLookup'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    /** `onPress` is called when the picker has closed. */
    SelectTokenModal: { data?: readonly CoinView[]; onPress?: (token: CoinView) => unknown }
    SelectTokenTrade: SelectTokenTradeParams
  }
}

export interface SelectTokenTradeParams {
  data?: readonly CoinView[]
  onSelectToken?: (token: CoinView) => unknown
}
