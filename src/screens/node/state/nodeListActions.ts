import { QIV_ID } from '@/constants/tokenIds'
import { ExHandler } from '@/errors/ExHandler'
import { listAllMasterKeyAccounts } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { logger } from '@/services/logger'
import { Device, type StoredDevice } from '@/services/node/Device'
import { parseNodeRewardsToArray } from '@/services/node/nodeRewards'
import type { Thunk } from '@/utils/store/state'
import { formatNodeItemFromApi, parseRewards } from '../api/formatNodeItem'
import { apiGetNodesInfo } from '../api/nodesInfoApi'
import { combineNodesInfoToObject, findNodeIndexByProductId, infoKeyOf } from '../models/nodeInfo'
import { checkSpaceSaveNode, getTotalVNodeNotHaveBlsKey } from './nodeChecks'
import { readNodes, relinkNodes, removeNode, saveNodes } from './nodeListStore'
import { listDeviceSelector, watchNodeList } from './nodeSelectors'
import {
  actionClearNodeData,
  actionFetchedNodesInfoFromAPI,
  actionFetchingNodesInfoFromAPI,
  actionFetchNodesInfoFromAPIFail,
  actionSetTotalVNode,
  updateListNodeDevice,
} from './nodeSlice'
import { actionCheckWithdrawTxs } from './nodeWithdrawals'
import { saveRefreshedNode } from './saveRefreshedNode'

/** Loads the stake, role and rewards of all nodes. Asked for while a load runs, it does nothing. Never rejects. */
export const actionGetNodesInfoFromApi =
  (isRefresh = false): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { isFetching, isRefreshing } = getState().node
    if (isFetching || isRefreshing) return
    const isCurrent = watchNodeList(getState)
    const list = () => listDeviceSelector(getState())
    dispatch(actionFetchingNodesInfoFromAPI(isRefresh))
    try {
      const stored = await readNodes()
      const asked = new Set(stored.map(infoKeyOf).filter(Boolean))
      const entries = await apiGetNodesInfo(stored)
      logger.log('Node Info From API: ', entries)
      // A node that is listed twice, such as under two addresses, has two entries and earns once.
      const infos = combineNodesInfoToObject(entries)
      const { allTokens, allRewards } = await parseRewards(Object.values(infos))
      if (!isCurrent()) return
      const accounts = listAllMasterKeyAccounts(getState())
      await Promise.all(list().map(node => formatNodeItemFromApi(node, infos, allTokens, accounts)))
      if (!isCurrent()) return
      // The service names no device that was never staked. Of a key that came during the load it has told nothing yet.
      for (const node of list()) if (asked.has(infoKeyOf(node))) node.Rewards = { [QIV_ID]: 0, ...node.Rewards }
      const nodeRewards = parseNodeRewardsToArray(allRewards, allTokens)
      dispatch(actionFetchedNodesInfoFromAPI({ listDevice: [...list()], nodeRewards, allTokens }))
    } catch (error) {
      if (!isCurrent()) return
      new ExHandler(error).showErrorToast()
      dispatch(actionFetchNodesInfoFromAPIFail())
      return
    }
    // The next visit judges a pending stake or unstake by the stored flags, before it has asked the service.
    await saveNodes(list(), { isCurrent }).catch(error => logger.log('Node info not saved', error))
  }

/** `ignoredInstance` says that the entries are records already, not their stored form. */
type NodeList = { isFetching?: boolean } & (
  | { listDevice: readonly Device[]; ignoredInstance: true }
  | { listDevice: readonly StoredDevice[]; ignoredInstance?: false }
)

/** Stores the records over their stored entries and shows them as the list. Rejects when the store fails. */
export const actionUpdateListNodeDevice =
  (payload: NodeList): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isCurrent = watchNodeList(getState)
    const listDevice = payload.ignoredInstance ? payload.listDevice : payload.listDevice.map(Device.getInstance)
    await saveNodes(listDevice, { isCurrent })
    if (isCurrent()) dispatch(updateListNodeDevice({ listDevice, isFetching: payload.isFetching }))
  }

/** Stores and shows one node's record. `productId` is the id that it is stored under, which it may have left since. */
export const actionUpdateNodeByProductId =
  (productId: string, device: Device): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isCurrent = watchNodeList(getState)
    const list = () => listDeviceSelector(getState())
    const place = () => (list().includes(device) ? list().indexOf(device) : findNodeIndexByProductId(list(), productId))
    if (place() < 0) return
    try {
      await saveRefreshedNode(device, { storedId: productId, isCurrent })
      const at = place()
      if (!isCurrent() || at < 0) return
      dispatch(updateListNodeDevice({ listDevice: list().map((node, index) => (index === at ? device : node)) }))
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }

/** Forgets all that is shown and reads the stored list anew. Rejects when the store fails. */
export const actionReloadNodes = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  dispatch(actionClearNodeData())
  const isCurrent = watchNodeList(getState)
  void dispatch(actionCheckWithdrawTxs())
  await checkSpaceSaveNode()
  const listDevice = await relinkNodes(listAllMasterKeyAccounts(getState()))
  // Counted before any row is there to count down.
  const { hasVNode, vNodeNotHaveBLS, hasNode } = await getTotalVNodeNotHaveBlsKey()
  if (!isCurrent() || !hasNode) return
  dispatch(actionSetTotalVNode({ hasVNode, vNodeNotHaveBLS }))
  dispatch(updateListNodeDevice({ listDevice }))
  if (!vNodeNotHaveBLS) void dispatch(actionGetNodesInfoFromApi())
}

/** Takes a node off this phone's list; its account and its stake stay. Rejects when the store fails. */
export const actionRemoveNode =
  ({ ProductId }: Device): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    await removeNode(ProductId)
    const listDevice = listDeviceSelector(getState()).filter(node => node.ProductId !== ProductId)
    dispatch(updateListNodeDevice({ listDevice }))
    void dispatch(actionGetNodesInfoFromApi())
  }
