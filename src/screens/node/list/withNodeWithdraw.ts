/*
 * Derives from the shared node state whether anything can be withdrawn, and offers one handler for
 * a single node and one for all. Transactions known by address and withdrawals still leaving both
 * count against a node, so its rewards aren't offered twice.
 */
import { useMemo } from 'react'
import { onClickView } from '@/components/common/ViewUtil'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { usePayGuard } from '@/components/payment/usePayGuard'
import type { Device } from '@/services/node/Device'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { isWithdrawable } from '../models/withdrawable'
import { actionWithdrawAllNodes, actionWithdrawNode } from '../state/nodeWithdrawals'
import type { NodeStateProps } from './withNodeState'

type Needs = Pick<NodeStateProps, 'listDevice' | 'withdrawTxs' | 'withdrawing'>

const useNodeWithdraw = ({ listDevice, withdrawTxs, withdrawing }: Needs) => {
  const dispatch = useAppDispatch()
  const leavingWithdrawals = useAppSelector(state => state.node.leavingWithdrawals)
  const { guard, isPaying } = usePayGuard()
  // Memoized so that renders share one wrapped handler; a new wrapper each time would lose
  // whatever the old one kept between presses.
  const handlePressWithdraw = useMemo(
    () => onClickView((node: Device) => dispatch(actionWithdrawNode(node))),
    [dispatch],
  )
  return {
    withdrawable: isWithdrawable(listDevice, { withdrawTxs, leavingWithdrawals }),
    // A pull clears the slice's flag when it comes before the first transaction has left.
    withdrawing: withdrawing || isPaying,
    // The dispatch is passed as a function, so nothing is sent until `guard` calls it.
    handleWithdrawAll: () => guard(() => dispatch(actionWithdrawAllNodes())),
    handlePressWithdraw,
  }
}

export type NodeWithdrawProps = ReturnType<typeof useNodeWithdraw>

export const withNodeWithdraw = screenWrapper(useNodeWithdraw)
