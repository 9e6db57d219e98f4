import { useMemo } from 'react'
import { onClickView } from '@/components/common/ViewUtil'
import { usePayGuard } from '@/components/payment/usePayGuard'
import type { Device } from '@/services/node/Device'
import { useAppDispatch } from '@/utils/store/state'
import { actionWithdrawAllNodes, actionWithdrawNode, isWithdrawable } from '../state/nodeWithdrawals'
import { nodeLayer } from './nodeLayer'
import type { NodeStateProps } from './withNodeState'

type Needs = Pick<NodeStateProps, 'listDevice' | 'noRewards' | 'withdrawTxs' | 'withdrawing'>

const useNodeWithdraw = ({ listDevice, noRewards, withdrawTxs, withdrawing }: Needs) => {
  const dispatch = useAppDispatch()
  const { guard, isPaying } = usePayGuard()
  const handlePressWithdraw = useMemo(
    () => onClickView((node: Device) => dispatch(actionWithdrawNode(node))),
    [dispatch],
  )
  return {
    withdrawable: isWithdrawable(listDevice, withdrawTxs, noRewards),
    // A pull clears the slice's flag when it comes before the first transaction has left.
    withdrawing: withdrawing || isPaying,
    handleWithdrawAll: () => guard(() => dispatch(actionWithdrawAllNodes())),
    handlePressWithdraw,
  }
}

export type NodeWithdrawProps = ReturnType<typeof useNodeWithdraw>

export const withNodeWithdraw = nodeLayer(useNodeWithdraw)
