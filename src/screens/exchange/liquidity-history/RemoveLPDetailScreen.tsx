/*
 * Shows one removal of liquidity, taken from the `history` route param. Without the param or its
 * `removeData` no rows are built, and HistoryDetail shows its message instead.
 */
import { withLayout_2 } from '@/components/layout/withLayout'
import { useParam } from '@/utils/navigation/useNavigation'
import type { RemoveLPView } from '../models/liquidityHistoryViews'
import { removeLPRows } from './detailRows'
import HistoryDetail from './HistoryDetail'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    RemoveLPDetail: { history: RemoveLPView }
  }
}

const RemoveLPDetailScreen = () => {
  const history = useParam('RemoveLPDetail', 'history')
  return <HistoryDetail rows={history?.removeData && removeLPRows(history)} />
}

export default withLayout_2(RemoveLPDetailScreen)
