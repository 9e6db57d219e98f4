/*
 * Lays out the details of one node from top to bottom: rewards, main buttons, facts, slashing
 * notice, status and links. The screen keeps no state and decides little: `withNodeItemDetailData`
 * reads the node from the store and works out the flags, `withNodeItemDetailHandlers` stands
 * between it and the screen, and the flags choose what is drawn. The same props go whole to
 * `Rewards` and `Buttons`, which pick what they need.
 */
import { View } from 'react-native'
import BtnThreeDotsVer from '@/components/buttons/BtnThreeDotsVer'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Notice from '@/components/common/Notice'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import ArrowRightGreyIcon from '@/components/icons/ArrowRightGreyIcon'
import FlexView from '@/components/layout/FlexView'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { nodeStyles } from '@/screens/node/components/nodeStyles'
import RewardsCarousel from '@/screens/node/components/RewardsCarousel'
import StakingServiceLink from '@/screens/node/components/StakingServiceLink'
import InfoIconButton from '@/screens/provide/components/InfoIconButton'
import { isDebug } from '@/startConfig'
import { useColors } from '@/theme/useColors'
import { UNKNOWN_DECIMALS } from '@/utils/numbers/decimal'
import { detailStyles as styles } from './detailStyles'
import NodeStatusView from './NodeStatusView'
import SlashedStatusView from './SlashedStatusView'
import { withNodeItemDetailData } from './withNodeItemDetailData'
import { withNodeItemDetailHandlers, type DetailProps } from './withNodeItemDetailHandlers'

/**
 * An empty string, null and undefined all show as "-", so the row keeps its place. Long keys are
 * cut to one line.
 */
const ValueRow = ({ label, value }: { label: string; value?: string | null }) => (
  <View style={styles.row}>
    <Text3 style={styles.label}>{label}</Text3>
    <Text numberOfLines={1} style={styles.value}>
      {value || '-'}
    </Text>
  </View>
)

const LinkRow = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <TouchableOpacity style={styles.row} onPress={onPress}>
    <Text style={styles.label}>{title}</Text>
    <ArrowRightGreyIcon />
  </TouchableOpacity>
)

/**
 * Ends in one of three ways: nothing for an empty list, a notice with a retry for a node that is
 * unread and no longer loading, and otherwise the carousel.
 */
const Rewards = ({ item, isLoading, rewardsList, onRefresh }: DetailProps) => {
  // Comes before the notice, so a node without any reward entries gets no notice either.
  if (!rewardsList.length) return null
  if (item.IsUnread && !isLoading)
    return <Notice text="Its stake and rewards could not be loaded." onRetry={onRefresh} />
  // An unread node gets here only while it loads. Its amounts are not known yet, so the entries
  // are marked with `UNKNOWN_DECIMALS`, on copies that leave the node's own records as they are.
  const shown = item.IsUnread
    ? rewardsList.map(reward => ({ ...reward, shadeDecimals: UNKNOWN_DECIMALS }))
    : rewardsList
  return <RewardsCarousel rewards={shown} />
}

/**
 * Without a keychain there is nothing to withdraw to or stake from, so importing one is the single
 * choice. Otherwise the withdraw and stake buttons appear independently of each other, side by
 * side when both apply.
 */
const Buttons = ({ hasAccount, shouldShowStake, shouldShowWithdraw, withdrawable, ...handlers }: DetailProps) => {
  if (!hasAccount)
    return <RoundCornerButton title="Import a keychain" style={styles.button} onPress={handlers.onImportAccountPress} />
  // The short title leaves room for the stake button beside it. Alone, a withdrawal under way
  // reads "Withdrawing rewards..."; next to "Stake" it reads "Withdrawing...". The button stays in
  // place then, but disabled.
  const what = shouldShowStake ? '' : ' rewards'
  return (
    <>
      {shouldShowWithdraw && (
        <RoundCornerButton
          title={withdrawable ? `Withdraw${what}` : `Withdrawing${what}...`}
          style={styles.button}
          disabled={!withdrawable}
          seenFirst
          onPress={handlers.onWithdrawPress}
        />
      )}
      {shouldShowStake && (
        <RoundCornerButton
          title={shouldShowWithdraw ? 'Stake' : 'Stake required'}
          style={styles.button}
          onPress={handlers.onStakePress}
        />
      )}
    </>
  )
}

/** One node of the list: its rewards, its state, and all that can be done with it. */
const NodeItemDetailScreen = (props: DetailProps) => {
  const { item, isLoading, rewardsList, hasAccount } = props
  const { background1 } = useColors()
  // The monitor button needs the node's `PublicKeyMining`; the help button is there for every
  // node.
  const rightHeader = (
    <View style={nodeStyles.rightHeader}>
      {!!item.PublicKeyMining && <BtnThreeDotsVer accessibilityLabel="Monitor" onPress={props.onPressMonitorDetail} />}
      <InfoIconButton
        screen={routeNames.NodeItemsHelp}
        style={[nodeStyles.infoIcon, { backgroundColor: background1 }]}
      />
    </View>
  )

  // The sheet drops its top padding when there are rewards to head it. `IsShadeNode` decides
  // between `Host` and `APIUrl` for the IP, and adds the version and the Wi-Fi link; that link
  // also needs a keychain, except in debug mode.
  return (
    <>
      <Header title="Node details" rightHeader={rightHeader} />
      <FlexView>
        <ScrollViewBorder
          style={rewardsList.length > 0 && styles.sheet}
          refreshControl={<RefreshControl refreshing={isLoading} onRefresh={props.onRefresh} />}
        >
          <Rewards {...props} />
          <View style={styles.buttons}>
            <Buttons {...props} />
          </View>
          <ValueRow label="Master key" value={item.MasterKey} />
          <ValueRow label="Keychain" value={item.Name} />
          <ValueRow label="IP" value={item.IsShadeNode ? item.Host : item.APIUrl} />
          {item.IsShadeNode && <ValueRow label="Version" value={item.Firmware} />}
          <SlashedStatusView item={item} />
          <NodeStatusView item={item} isLoading={isLoading} />
          {props.shouldRenderUnstake && <LinkRow title="Unstake this Node" onPress={props.onUnStakePress} />}
          {item.IsShadeNode && (hasAccount || isDebug()) && (
            <LinkRow title="Change Wi-Fi" onPress={props.onChangeWifiPress} />
          )}
          {props.shouldShowUpdate && <LinkRow title="Update firmware" onPress={props.onUpdateNode} />}
        </ScrollViewBorder>
      </FlexView>
      <StakingServiceLink />
    </>
  )
}

/**
 * The data wrapper must be outside the handlers' one, as its result is passed inwards as props.
 */
export default withLayout_2(withNodeItemDetailData(withNodeItemDetailHandlers(NodeItemDetailScreen)))
