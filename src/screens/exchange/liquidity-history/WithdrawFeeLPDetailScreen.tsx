/*
 * Shows one withdrawal of rewards, taken from the `history` route param. Without the param or its
 * `rewards` no rows are built, and HistoryDetail shows its message instead.
 */
import { withLayout_2 } from '@/components/layout/withLayout'
import { useParam } from '@/utils/navigation/useNavigation'
import type { WithdrawFeeLPView } from '../models/liquidityHistoryViews'
import { withdrawFeeLPRows } from './detailRows'
import HistoryDetail from './HistoryDetail'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    WithdrawFeeLPDetail: { history: WithdrawFeeLPView }
  }
}

const WithdrawFeeLPDetailScreen = () => {
  const history = useParam('WithdrawFeeLPDetail', 'history')
  return <HistoryDetail rows={history?.rewards && withdrawFeeLPRows(history)} />
}

export default withLayout_2(WithdrawFeeLPDetailScreen)
