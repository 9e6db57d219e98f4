/*
 * Draws one node as a line with status dot, name, reward and at most one action button, and opens
 * the detail screen on a press. The two exported rows share one private layout; they differ in
 * what they log before navigating and in whether withdraw transactions are passed on. The action
 * button calls the stake or import handler, while those for unstaking and withdrawing are just
 * carried along to the detail screen.
 */
import pick from 'lodash/pick'
import { StyleSheet, View } from 'react-native'
import { shallowEqual } from 'react-redux'
import Button from '@/components/buttons/Button'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { QIV } from '@/constants/coins'
import { routeNames } from '@/constants/routeNames'
import { actionLogEvent } from '@/screens/settings/state/actionLogEvent'
import type { Device } from '@/services/node/Device'
import { COLORS } from '@/theme/colors'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { UNKNOWN_DECIMALS } from '@/utils/numbers/decimal'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { nodeItemStyle, nodeStyles } from '../components/nodeStyles'
import RewardItem from '../components/RewardItem'
import type { WithdrawTxs } from '../state/nodeSlice'

export interface NodeRowProps {
  /**
   * Its fields change while the object stays the same, so comparing references does not reveal a
   * change.
   */
  item: Device
  isFetching: boolean
  withdrawTxs: WithdrawTxs
  onImportAccount: () => void
  onStake: (node: Device) => void
  onUnstake: (node: Device) => void
  onWithdraw: (node: Device) => Promise<void>
}

/**
 * Limits what a virtual node's log entry holds of the account: a field added to the account stays
 * out until it is named here.
 */
const PUBLIC_FIELDS = ['AccountName', 'PaymentAddress', 'PaymentAddressV1', 'PublicKeyCheckEncode', 'BLSPublicKey']

const styles = StyleSheet.create({
  press: { flex: 1, flexDirection: 'row' },
  left: { flexShrink: 1, marginRight: 8 },
  name: { flexShrink: 1 },
  dot: { width: 12, height: 12, borderRadius: 7, marginRight: 15 },
  reward: { marginLeft: 30, marginTop: 10 },
  action: { backgroundColor: COLORS.blue5, borderRadius: 8 },
})

const StatusDot = ({ color }: { color: string }) => (
  <View style={nodeItemStyle.btnStyle}>
    <View testID="node-status" style={[styles.dot, { backgroundColor: color }]} />
  </View>
)

/**
 * A missing balance is not the same as zero: `undefined` is drawn as 0 with UNKNOWN_DECIMALS, a
 * real 0 with the decimals of QIV.
 */
const NodeRowReward = ({ balance }: { balance?: number }) => (
  <RewardItem
    symbol={QIV.symbol}
    balance={balance ?? 0}
    shadeDecimals={balance === undefined ? UNKNOWN_DECIMALS : QIV.shadeDecimals}
    containerItemStyle={styles.reward}
  />
)

/**
 * A missing account name gives Import, whatever the other flags say. With a name, read and not
 * staked, a virtual node gets Stake at once, but a shade node needs `IsFundedUnstaked` too;
 * without it there is no button.
 */
const actionOf = (node: Device) => {
  if (!node.AccountName) return 'Import'
  const isStakable = !node.IsUnread && !node.IsStaked && (!node.IsShadeNode || node.IsFundedUnstaked)
  return isStakable ? 'Stake' : undefined
}

/** Records change in place, so a row compares what it shows at every change of the store. */
const useShown = (node: Device) =>
  useAppSelector(
    () => ({
      name: node.Name || '-',
      color: node.StatusColor,
      reward: node.Rewards?.[QIV.id],
      action: actionOf(node),
    }),
    shallowEqual,
  )

/**
 * `describe` is a function so that the log entry is built at the press, from the values the record
 * has by then.
 */
type LayoutProps = Omit<NodeRowProps, 'withdrawTxs'> & { withdrawTxs?: WithdrawTxs; describe: () => object }

/**
 * `handlers` collects the props not named here and is spread into the route parameters, so a prop
 * added to NodeRowProps also travels to the detail screen unless it is taken out first.
 */
const NodeRow = ({ item, isFetching, withdrawTxs, describe, onImportAccount: onImport, ...handlers }: LayoutProps) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const { background1 } = useColors()
  const { name, color, reward, action } = useShown(item)

  const open = () => {
    dispatch(actionLogEvent({ desc: JSON.stringify(describe()) }))
    navigate(routeNames.NodeItemDetail, { ...handlers, onImport, productId: item.ProductId, withdrawTxs })
  }

  // The action button stands beside the pressable area, not inside it, so pressing it does not
  // open the details as well.
  return (
    <View style={{ backgroundColor: background1 }}>
      <View testID="node-row" style={nodeStyles.row}>
        <TouchableOpacity style={styles.press} onPress={open}>
          <View style={styles.left}>
            <View style={nodeItemStyle.wrapperRaw}>
              {isFetching ? (
                <View style={[nodeItemStyle.btnStyle, nodeItemStyle.wrapperLoading]}>
                  <ActivityIndicator size="small" />
                </View>
              ) : (
                <StatusDot color={color} />
              )}
              <Text numberOfLines={1} style={[nodeStyles.itemLeft, styles.name]}>
                {name}
              </Text>
            </View>
            <NodeRowReward balance={reward} />
          </View>
        </TouchableOpacity>
        {!isFetching && action && (
          <View style={nodeStyles.itemRight}>
            <Button
              title={action}
              style={[nodeStyles.actionButton, styles.action]}
              onPress={() => (action === 'Stake' ? handlers.onStake(item) : onImport())}
            />
          </View>
        )}
      </View>
    </View>
  )
}

/**
 * `withdrawTxs` is set after the spread, which drops the value that the list hands to its rows.
 */
export const ShadeNodeRow = (props: NodeRowProps) => {
  const describe = () => {
    const { AccountName, QRCode, IsFundedUnstaked, IsStaked } = props.item
    return { Account: AccountName, QRCODE: QRCode, IsFundedUnstaked, IsStaked }
  }
  return <NodeRow {...props} withdrawTxs={undefined} describe={describe} />
}

/**
 * The inner JSON strings are encoded again with the whole entry, so a reader of the log has to
 * parse twice. A missing account becomes `{}`.
 */
export const VirtualNodeRow = (props: NodeRowProps) => {
  const describe = () => ({
    WithdrawTxs: JSON.stringify(props.withdrawTxs),
    BLSKey: props.item.PublicKeyMining,
    PublicKey: props.item.PublicKey,
    Account: JSON.stringify(pick(props.item.Account, PUBLIC_FIELDS)),
  })
  return <NodeRow {...props} describe={describe} />
}
