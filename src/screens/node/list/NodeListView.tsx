/*
 * Chooses what the node screen shows: an error notice, a welcome, a loading state, the list with
 * its rewards, or a panel for adding a node. Data and handlers come as props from the surrounding
 * wrappers; this code itself keeps just the row keys and the measured height of the rewards area.
 * A pull calls `refreshData`, the rows refresh their nodes when `isRefreshing` turns true, and the
 * rewards are hidden until it ends.
 */
import { useState } from 'react'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Notice from '@/components/common/Notice'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import RefreshControl from '@/components/core/RefreshControl'
import ScrollView from '@/components/core/ScrollView'
import View from '@/components/core/View'
import LoadingContainer from '@/components/layout/LoadingContainer'
import LoadingModal from '@/components/modals/LoadingModal'
import SuccessModal from '@/components/modals/SuccessModal'
import type { Device } from '@/services/node/Device'
import MissingSetupDialog from '../components/MissingSetupModal'
import { nodeListLabels } from '../components/nodeListLabels'
import RewardsCarousel from '../components/RewardsCarousel'
import StakingServiceLink from '../components/StakingServiceLink'
import AddNodePanel from './AddNodePanel'
import NodeItem from './NodeItem'
import { nodeListStyles as styles } from './nodeListStyles'
import NodesBehindTheScenes from './NodesBehindTheScenes'
import NodeWelcomePanel from './NodeWelcomePanel'
import { withMissingSetup } from './withMissingSetup'
import type { NodeHeaderProps } from './withNodeHeader'
import type { NodesInfoProps } from './withNodesInfo'
import type { NodeStateProps } from './withNodeState'
import type { NodeUserProps } from './withNodeUser'
import type { NodeWelcomeProps } from './withNodeWelcome'
import type { NodeWithdrawProps } from './withNodeWithdraw'
import type { RemoveNodeProps } from './withRemoveNode'
import type { StakeNavigationProps } from './withStakeNavigation'

type Props = NodeStateProps &
  NodeWelcomeProps &
  RemoveNodeProps &
  NodeWithdrawProps &
  StakeNavigationProps &
  NodesInfoProps &
  NodeUserProps &
  NodeHeaderProps

/**
 * Wrapped once at module level: doing it during a render would create a new component type each
 * time and remount the dialog.
 */
const MissingSetupModal = withMissingSetup(MissingSetupDialog)

// A row belongs to its record: a product id may be missing or change, and a row that mounts again refreshes again.
const rowKeys = new WeakMap<Device, number>()
let lastKey = 0
/**
 * The first record asked for gets 1, the next 2, and asking again for the first gives 1. A new
 * object for the same device gets a new key, and so a fresh row.
 */
const keyOf = (node: Device) => rowKeys.get(node) ?? rowKeys.set(node, ++lastKey).get(node)

/**
 * The order of the checks matters. If loading were tested before failure, a failed first load,
 * which leaves no rewards, would show the spinner instead of the retry. A failure with earlier
 * rewards at hand keeps showing those.
 */
const Rewards = (props: Props) => {
  const { isRefreshing, isFetching, isFailed, nodeRewards, noRewards, withdrawable, withdrawing } = props
  if (isRefreshing) return null
  if (isFailed && !nodeRewards) return <Notice text="Your rewards could not be loaded." onRetry={props.refreshData} />
  if (isFetching || !nodeRewards) return <ActivityIndicator />
  // Title and disabled state both follow this value: if `withdrawable` and `withdrawing` are both
  // true, it is false, and the button is disabled with the withdrawing label.
  const canWithdraw = withdrawable && !withdrawing
  return (
    <>
      <RewardsCarousel rewards={nodeRewards} />
      {!noRewards && (
        <RoundCornerButton
          title={canWithdraw ? nodeListLabels.withdraw_all : nodeListLabels.withdrawing}
          disabled={!canWithdraw}
          style={styles.withdrawAll}
          seenFirst
          onPress={props.handleWithdrawAll}
        />
      )}
    </>
  )
}

/** It is empty during a pull, and keeps its height then: the list must not jump under the finger. */
const RewardsArea = (props: Props) => {
  // Zero until the first layout. With 180 measured, a pull that empties the area holds it at 180;
  // afterwards it sizes itself again and the new height is recorded.
  const [height, setHeight] = useState(0)
  return (
    <View
      style={[styles.rewards, (props.isRefreshing || props.isFetching) && height > 0 && { height }]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      <Rewards {...props} />
    </View>
  )
}

/**
 * Handlers are passed on without inline arrows, because the rows are memoized and a new function
 * at each render would draw them all again.
 */
const NodeList = (props: Props) => (
  <>
    <RewardsArea {...props} />
    {/* All rows are drawn, not only those in sight: each refreshes its node, and the rewards wait for that. */}
    <ScrollView
      style={styles.list}
      contentContainerStyle={styles.listContent}
      showsVerticalScrollIndicator={false}
      refreshControl={<RefreshControl refreshing={props.isRefreshing} onRefresh={props.refreshData} />}
    >
      {props.listDevice.map(node => (
        <NodeItem
          key={keyOf(node)}
          item={node}
          withdrawTxs={props.withdrawTxs}
          onStake={props.handlePressStake}
          onUnstake={props.handlePressUnstake}
          onWithdraw={props.handlePressWithdraw}
          onRemove={props.handlePressRemoveDevice}
          onImport={props.importAccount}
        />
      ))}
    </ScrollView>
  </>
)

/**
 * The first match wins, so a storage error hides even a loaded list. An empty list still counts as
 * a list while it is fetched; the add panel needs both `isFetching` false and no devices.
 */
const Content = (props: Props) => {
  if (props.errorStorage) return <NodesBehindTheScenes />
  if (props.showWelcome) return <NodeWelcomePanel onPressOk={props.onClearNetworkNextTime} />
  if (props.isReading) return <LoadingContainer />
  if (props.isFetching || props.listDevice.length) return <NodeList {...props} />
  return <AddNodePanel onAddShadeNode={props.handleAddNodePress} onAddVNode={props.handleAddVirtualNodePress} />
}

/**
 * The success modal serves as a question here: `closeSuccessDialog` confirms the removal and
 * `onSuccess` cancels it. Keep each label with its handler when changing either.
 */
const NodeListView = (props: Props) => (
  <>
    <View fullFlex borderTop style={styles.sheet}>
      <Content {...props} />
      <SuccessModal
        visible={!!props.removingDevice}
        title={nodeListLabels.remove_from_display}
        extraInfo={nodeListLabels.add_node_again}
        buttonTitle={nodeListLabels.remove}
        closeSuccessDialog={() => void props.handleConfirmRemoveDevice()}
        successTitle={nodeListLabels.cancel}
        onSuccess={props.handleCancelRemoveDevice}
      />
      <MissingSetupModal />
      <LoadingModal loading={props.loading} />
    </View>
    <StakingServiceLink />
  </>
)

export default NodeListView
