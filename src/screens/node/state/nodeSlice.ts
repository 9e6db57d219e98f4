import { QIV } from '@/constants/coins'
import type { Device } from '@/services/node/Device'
import type { NodeReward, RewardCoin } from '@/services/node/nodeRewards'
import { persistSlice } from '@/services/persistSlice'
import { createSlice } from '@/utils/store/createSlice'

/** The payment address of a node's account → the id of its reward withdrawal that no block holds yet. */
export type WithdrawTxs = Readonly<Record<string, string>>

export interface NodeState {
  isFetching: boolean
  isFetched: boolean
  /** As `isFetching`, for a load that the user pulled for. */
  isRefreshing: boolean
  /** The last load ended without an answer. */
  isFailed: boolean
  /** A node has named a key that the last load did not ask about. */
  isOutdated: boolean
  withdrawing: boolean
  /** `vNodeNotHaveBLS`: the virtual nodes that must still be asked for their key; -1 until they are counted. */
  vNodeOptions: { hasVNode: boolean; vNodeNotHaveBLS: number }
  nodeRewards: readonly NodeReward[] | null
  allTokens: readonly RewardCoin[]
  missingSetup: { visible: boolean; verifyProductCode: string }
  /** The records are shared and changed in place; a new list tells of the change. */
  listDevice: readonly Device[]
  /** By product id: false while the node's own refresh runs. */
  loadedNodes: Readonly<Record<string, boolean>>
  /** The tokens of the device vendor's account. */
  accessToken: string | null
  refreshToken: string | null
  withdrawTxs: WithdrawTxs
  /** When the newest of `withdrawTxs` was sent. */
  lastWithdrawalAt: number | null
  /** The payment addresses whose withdrawal is being sent, and has no id yet. */
  leavingWithdrawals: readonly string[]
  /** Counts the clearings, so that work which began before one can tell that it is no longer wanted. */
  generation: number
}

declare module '@/utils/store/state' {
  interface RootState {
    node: NodeState
  }
}

const cleared = {
  isFetching: false,
  isFetched: false,
  isRefreshing: false,
  isFailed: false,
  isOutdated: false,
  withdrawing: false,
  vNodeOptions: { hasVNode: true, vNodeNotHaveBLS: -1 },
  nodeRewards: null,
  allTokens: [QIV],
  missingSetup: { visible: false, verifyProductCode: '' },
  listDevice: [],
  loadedNodes: {},
} satisfies Partial<NodeState>

const slice = createSlice<NodeState>({
  ...cleared,
  accessToken: null,
  refreshToken: null,
  withdrawTxs: {},
  lastWithdrawalAt: null,
  leavingWithdrawals: [],
  generation: 0,
})

export const actionFetchingNodesInfoFromAPI = slice.action(
  '[NODE]ACTION_FETCHING_NODES_INFO_FROM_API',
  (isRefresh: boolean = false) => isRefresh,
  (state, isRefresh) => ({
    ...state,
    isFetching: !isRefresh,
    isRefreshing: isRefresh,
    isFetched: false,
    isFailed: false,
    isOutdated: false,
  }),
)

type Fetched = Pick<NodeState, 'nodeRewards' | 'allTokens'> & { listDevice?: readonly Device[] }

export const actionFetchedNodesInfoFromAPI = slice.action(
  '[NODE]ACTION_FETCHED_NODES_INFO_API',
  (state, { listDevice = [], nodeRewards, allTokens }: Fetched) => ({
    ...state,
    isFetching: false,
    isRefreshing: false,
    isFetched: true,
    listDevice,
    nodeRewards,
    allTokens,
  }),
)

export const actionFetchNodesInfoFromAPIFail = slice.action('[NODE]ACTION_FETCH_NODES_INFO_FROM_API_FAIL', state => ({
  ...state,
  isFetching: false,
  isFetched: false,
  isRefreshing: false,
  isFailed: true,
}))

export const actionNodesInfoOutdated = slice.action('[NODE]ACTION_NODES_INFO_OUTDATED', state => ({
  ...state,
  isOutdated: true,
}))

export const updateListNodeDevice = slice.action(
  '[NODE]ACTION_UPDATE_LIST_NODE_DEVICE',
  (state, { listDevice, isFetching }: { listDevice: readonly Device[]; isFetching?: boolean | null }) => ({
    ...state,
    isFetching: isFetching ?? state.isFetching,
    // A copy, since the list handed in may be the old one with a changed record.
    listDevice: [...listDevice],
  }),
)

export const actionSetTotalVNode = slice.action(
  '[NODE]ACTION_SET_TOTAL_VNODE',
  (state, { hasVNode, vNodeNotHaveBLS }: NodeState['vNodeOptions']) => ({
    ...state,
    vNodeOptions: { hasVNode, vNodeNotHaveBLS },
  }),
)

export const actionUpdateNumberLoadedVNodeBLS = slice.action('[NODE]ACTION_UPDATE_NUMBER_LOADED_VNODE_BLS', state => ({
  ...state,
  vNodeOptions: { ...state.vNodeOptions, vNodeNotHaveBLS: Math.max(state.vNodeOptions.vNodeNotHaveBLS - 1, 0) },
}))

export const actionUpdateMissingSetup = slice.action(
  '[NODE]ACTION_UPDATE_MISSING_SETUP',
  (state, { visible, verifyProductCode }: NodeState['missingSetup']) => ({
    ...state,
    missingSetup: { visible, verifyProductCode },
  }),
)

slice.onType('[NODE]ACTION_UPDATE_FETCHING', (state, { isFetching }) => ({ ...state, isFetching: !!isFetching }))

export const actionClearNodeData = slice.action('[NODE]ACTION_CLEAR_NODE_DATA', state => ({
  ...state,
  ...cleared,
  generation: state.generation + 1,
}))

/** Empties the list of nodes, so that the node screen reads it anew. */
export const actionClearListNodes = slice.action('[NODE]ACTION_CLEAR_LIST_NODES', state => ({
  ...state,
  listDevice: [],
}))

export const actionClearWithdrawTxs = slice.action('[NODE]ACTION_CLEAR_WITHDRAW_TXS', state => ({
  ...state,
  withdrawTxs: {},
}))

export const updateWithdrawTxs = slice.action('[NODE]UPDATE_WITHDRAW_TXS', (state, withdrawTxs: WithdrawTxs) => ({
  ...state,
  withdrawTxs,
}))

export const actionNoteWithdrawalTime = slice.action('[NODE]ACTION_NOTE_WITHDRAWAL_TIME', (state, time: number) => ({
  ...state,
  lastWithdrawalAt: time,
}))

export const actionMarkLeavingWithdrawal = slice.action(
  '[NODE]ACTION_MARK_LEAVING_WITHDRAWAL',
  (state, { address, isLeaving }: { address: string; isLeaving: boolean }) => ({
    ...state,
    leavingWithdrawals: state.leavingWithdrawals.filter(other => other !== address).concat(isLeaving ? [address] : []),
  }),
)

export const actionUpdateWithdrawing = slice.action(
  '[NODE]ACTION_UPDATE_WITHDRAWING',
  (state, withdrawing: boolean) => ({ ...state, withdrawing }),
)

export const actionUpdateLoadedNode = slice.action(
  '[NODE]ACTION_UPDATE_LOADED_NODE',
  (state, marks: NodeState['loadedNodes']) => ({ ...state, loadedNodes: { ...state.loadedNodes, ...marks } }),
)

export const actionUpdateAccessRefreshToken = slice.action(
  '[NODE]ACTION_UPDATE_ACCESS_TOKEN_REFRESH_TOKEN',
  (state, { accessToken, refreshToken }: { accessToken: string; refreshToken: string }) => ({
    ...state,
    accessToken,
    refreshToken,
  }),
)

export const NODE_ENTRY = 'node'

// Until its block the service still counts a withdrawal's rewards: forgotten, it would be offered and paid for again.
export const nodeReducer = persistSlice(NODE_ENTRY, ['withdrawTxs', 'lastWithdrawalAt'], slice.reducer)
