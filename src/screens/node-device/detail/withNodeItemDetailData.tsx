import { useState, type ComponentType } from 'react'
import { isBeingWithdrawn } from '@/screens/node/models/withdrawable'
import {
  checkLoadingNodeByProductId,
  getDeviceByProductId,
  selectUserNodeToken,
} from '@/screens/node/state/nodeSelectors'
import type { WithdrawTxs } from '@/screens/node/state/nodeSlice'
import { Device } from '@/services/node/Device'
import { useParam } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    NodeItemDetail: {
      productId: string
      onStake: (node: Device) => void
      onUnstake: (node: Device) => void
      /** Shows its own messages, and rejects on failure. */
      onWithdraw: (node: Device) => Promise<void>
      onImport: () => void
      withdrawTxs?: WithdrawTxs
    }
  }
}

/** Stands in for a node that is not in the list: of no kind, so that it counts as neither staked nor a device. */
const noNode = () => Device.getInstance({ product_type: '', minerInfo: { allRewards: [] } })

const useNodeItemDetailData = () => {
  const productId = useParam('NodeItemDetail', 'productId')
  // Records change in place: it is the selector's new function that draws the screen again.
  const found = useAppSelector(getDeviceByProductId)(productId)
  const isLoading = useAppSelector(state => !!found && checkLoadingNodeByProductId(state)(productId))
  const { accessToken, refreshToken } = useAppSelector(selectUserNodeToken)
  // The row's map is as of the tap: "Withdraw all" may reach this node later. A device's row brings none.
  const pendingTxs = useAppSelector(state => state.node.withdrawTxs)
  const withdrawTxs = { ...useParam('NodeItemDetail', 'withdrawTxs'), ...pendingTxs }
  const leavingWithdrawals = useAppSelector(state => state.node.leavingWithdrawals)
  const [processing, setProcessing] = useState(false)

  const item = found ?? noNode()
  const rewardsList = item.AllRewards
  const isFundedUnstaking = item.IsShadeNode && !!item.IsFundedUnstaking

  return {
    item,
    isLoading,
    setProcessing,
    rewardsList,
    hasAccount: !!item.AccountName,
    shouldRenderUnstake: item.IsUnstakable,
    shouldShowWithdraw: !isFundedUnstaking && rewardsList.some(({ balance }) => balance > 0),
    shouldShowStake: !item.IsUnread && item.IsUnstaked && !item.IsUnstaking,
    shouldShowUpdate: !isLoading && !!accessToken && !!refreshToken && item.IsUpdateFirmware,
    withdrawable: !processing && !isBeingWithdrawn(item, { withdrawTxs, leavingWithdrawals }),
  }
}

export type DetailData = ReturnType<typeof useNodeItemDetailData>

export const withNodeItemDetailData = (Screen: ComponentType<DetailData>) =>
  function WithNodeItemDetailData() {
    return <Screen {...useNodeItemDetailData()} />
  }
