import type { Device } from '@/services/node/Device'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { checkNoRewards } from '../models/withdrawable'

const slice = (state: RootState) => state.node

/** The slice, and `noRewards`, which follows from its totals and records. */
export const nodeSelector = createSelector([slice], node => ({
  ...node,
  noRewards: checkNoRewards(node.nodeRewards, node.listDevice),
}))

export const vNodeOptionsSelector = (state: RootState) => state.node.vNodeOptions
export const listDeviceSelector = (state: RootState) => state.node.listDevice
export const loadedNodesSelector = (state: RootState) => state.node.loadedNodes
export const missingSetupNodeSelector = (state: RootState) => state.node.missingSetup

/** A new function for every published list, since a changed record stays the same object. */
export const getDeviceByProductId = createSelector(
  [listDeviceSelector],
  list =>
    (productId: string | undefined): Device | null =>
      list.find(node => node.ProductId === productId) ?? null,
)

const isListLoading = ({ node }: RootState) => node.isFetching || node.isRefreshing

export const checkLoadingNodeByProductId = createSelector(
  [loadedNodesSelector, isListLoading],
  (loaded, listLoading) =>
    (productId: string | undefined): boolean =>
      listLoading || (!!productId && loaded[productId] !== true),
)

export const selectUserNodeToken = createSelector(
  [(state: RootState) => state.node.accessToken, (state: RootState) => state.node.refreshToken],
  (accessToken, refreshToken) => ({ accessToken, refreshToken }),
)

/** For work that takes a while: tells whether the list is still the one that the work began with. */
export const watchNodeList = (getState: () => RootState): (() => boolean) => {
  const { generation } = getState().node
  return () => getState().node.generation === generation
}
