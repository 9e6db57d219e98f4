/*
 * Shows three tabs of liquidity history, each a list read from the store through selectors of its
 * own. One action loads them all; it is dispatched through `useFocus` and again by a pull on a
 * list. The list components differ in selectors, keys and row component, and share the rest
 * through `useHistoryList`. A press on a row is handled by the row itself, not here.
 */
import { StyleSheet, useWindowDimensions } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import View from '@/components/core/View'
import { withGlobalModal } from '@/components/global-modal/withGlobalModal'
import { withLayout_2 } from '@/components/layout/withLayout'
import Tabs from '@/components/tabs/Tabs'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import PullList from '../components/PullList'
import { actionGetHistories } from '../state/liquidity-history/liquidityHistoryActions'
import * as select from '../state/liquidity-history/liquidityHistorySelectors'
import { liquidityHistorySelector, type HistoryKind } from '../state/liquidity-history/liquidityHistorySlice'
import { ContributeHistoryItem, RemoveLPHistoryItem, WithdrawFeeLPHistoryItem } from './historyItems'
import { TABS } from './historyTabs'

const styles = StyleSheet.create({ spinner: { marginTop: 25 }, tight: { paddingHorizontal: 8 } })

/** What the three lists have in common: a pull on any of them loads all. */
const useHistoryList = (kind: HistoryKind) => {
  const dispatch = useAppDispatch()
  // The state is split by kind, so each tab judges by its own load whether it is empty or has
  // failed.
  const { isFetched, load } = useAppSelector(state => liquidityHistorySelector(state)[kind])
  // Three cases for the empty text: once fetched, the history is truly empty; not fetched but with
  // a `load`, the failure is told; with neither, the falsy `load` itself is passed on and no text
  // appears. The first case must be tested first, or an empty history with a `load` would read as
  // a failure.
  return {
    testID: 'liquidity-histories',
    emptyMessage: isFetched
      ? 'Your history is empty'
      : load && 'Your history could not be loaded. Pull down to try again.',
    onRefresh: () => void dispatch(actionGetHistories()),
  }
}

/**
 * Removals and withdrawals are told apart by the transaction that requested them.
 */
const requestOf = ({ requestTx }: { requestTx: string }) => requestTx

/**
 * An empty `key` falls back to `pairHash` too, because `||` is used and not `??`; otherwise such
 * entries would share one key.
 */
const ContributeHistories = () => (
  <PullList
    {...useHistoryList('contribute')}
    data={useAppSelector(select.mapContributeData)}
    refreshing={useAppSelector(select.isFetchingContribute)}
    keyOf={({ key, pairHash }) => key || pairHash}
    renderRow={(history, isLast) => <ContributeHistoryItem history={history} isLast={isLast} />}
  />
)

const RemoveLPHistories = () => {
  // All hooks run before the early return below, since React needs the same hooks in the same
  // order on each render.
  const list = useHistoryList('removeLP')
  const data = useAppSelector(select.mapRemoveLPData)
  const refreshing = useAppSelector(select.isFetchingRemoveLP)
  // The spinner stands in only while there is nothing to show. With 5 entries already there, a
  // refresh keeps the list in place and only its `refreshing` flag changes.
  if (refreshing && !data.length) return <ActivityIndicator style={styles.spinner} />
  return (
    <PullList
      {...list}
      data={data}
      refreshing={refreshing}
      keyOf={requestOf}
      renderRow={(history, isLast) => <RemoveLPHistoryItem history={history} isLast={isLast} />}
    />
  )
}

const WithdrawFeeLPHistories = () => (
  <PullList
    {...useHistoryList('withdrawFeeLP')}
    data={useAppSelector(select.mapWithdrawFeeLPData)}
    refreshing={useAppSelector(select.isFetchingWithdrawFeeLP)}
    keyOf={requestOf}
    renderRow={(history, isLast) => <WithdrawFeeLPHistoryItem history={history} isLast={isLast} />}
  />
)

/** What the account put into pools, took out of them, and collected. */
const LiquidityHistoriesScreen = () => {
  const dispatch = useAppDispatch()
  // A window 359 wide gets the tighter tabs, one of 360 doesn't.
  const isNarrow = useWindowDimensions().width < 360
  const address = useAppSelector(state => defaultAccountSelector(state).PaymentAddress)
  useFocus(() => void dispatch(actionGetHistories()), address)
  return (
    <Tabs
      rootTabID={TABS.ROOT_TAB_HOME_LIQUIDITY_HISTORIES}
      useTab1
      defaultTabHeader
      hideBackButton={false}
      styledTabs={isNarrow && styles.tight}
    >
      <View tabID={TABS.TAB_CONTRIBUTE_HISTORIES_ID} label="Contribute">
        <ContributeHistories />
      </View>
      <View tabID={TABS.TAB_REMOVE_POOL_HISTORIES_ID} label="Remove">
        <RemoveLPHistories />
      </View>
      <View tabID={TABS.TAB_WITHDRAW_REWARD_HISTORIES_ID} label="Rewards">
        <WithdrawFeeLPHistories />
      </View>
    </Tabs>
  )
}

export default withLayout_2(withGlobalModal(LiquidityHistoriesScreen))
