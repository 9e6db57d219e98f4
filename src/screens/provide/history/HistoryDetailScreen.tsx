/*
 * Shows one entry of the pool history in full, with the rows about the lock only if the entry is
 * locked. The entry comes in as the `history` property, which the wrapper in the export has to
 * supply. Without it a placeholder with the same title is shown.
 */
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import NothingToShow from '@/components/layout/NothingToShow'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { stakeHistoryStyles } from '@/screens/exchange/components/styles/stakeHistoryStyles'
import { withHistoryParam } from '@/utils/navigation/withHistoryParam'
import type { PoolHistory } from '../models/poolHistory'
import TypeTag from './TypeTag'

/**
 * Merges this route into the shared `RouteParams` interface, so that the type of its parameter is
 * known wherever that interface is used.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    PoolV2HistoryDetail: { history: PoolHistory }
  }
}

/**
 * The route declares `history` as required, yet it can be absent at run time, so it is checked
 * before a field is read.
 */
const HistoryDetail = ({ history }: { history?: PoolHistory }) =>
  !history ? (
    <NothingToShow title="Provider history" />
  ) : (
    <>
      <Header title="Provider history" />
      <ScrollViewBorder testID="provider-entry-detail">
        <TypeTag type={history.type} />
        <Text style={stakeHistoryStyles.historyTitle}>{history.description}</Text>
        <ExpandableInfoRow left="ID" right={history.id} />
        <ExpandableInfoRow left="Time" right={history.time} />
        <ExpandableInfoRow left="Status" right={history.status} rightStyle={{ color: history.statusColor }} />
        <ExpandableInfoRow left="Account" right={history.account} />
        {!!history.locked && (
          <>
            <ExpandableInfoRow left="Lock term" right={`${history.lockTime} Months`} />
            <ExpandableInfoRow left="Term ends" right={history.unlockDate} />
          </>
        )}
      </ScrollViewBorder>
    </>
  )

export default withLayout_2(withHistoryParam(HistoryDetail))
