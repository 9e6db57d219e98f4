/*
 * Holds the state of the swap form, its quotes, the swap history and the opened order, with the
 * actions that change them. Plain fields get a one-line `setter`; actions that must change several
 * fields together are written out, so that no state between is seen. Reducers copy what they
 * change and leave the old state as it was. A load is a pair of actions: one raises its flag, and
 * the one that ends it lowers the flag again.
 */
import type { SwapOrder } from 'chain-sdk'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { QIV_ID } from '@/constants/tokenIds'
import { createSlice } from '@/utils/store/createSlice'
import type { PlatformKey, QuoteMap, SwapPair, SwapPlatform, SwapState } from './swapTypes'

/**
 * `as const` keeps the literal types, which lets these values stand where a `PlatformKey` is asked
 * for.
 */
export const KEYS_PLATFORMS_SUPPORTED = { quorlan: 'quorlan', pancake: 'pancake' } as const

/**
 * The order matters: `platformSelectedSelector` falls back to the first entry. The tuple type
 * assures it that this entry exists.
 */
export const PLATFORMS_SUPPORTED: readonly [SwapPlatform, SwapPlatform] = [
  { id: KEYS_PLATFORMS_SUPPORTED.quorlan, title: 'Quorlan', desc: '', visible: true, isSelected: true },
  { id: KEYS_PLATFORMS_SUPPORTED.pancake, title: 'Pancake', desc: '', visible: true, isSelected: false },
]

/** Names every key, so that merging it leaves nothing of an earlier quote. */
export const NO_QUOTES: QuoteMap = {
  quorlan: { feeQiv: {}, feeToken: {} },
  pancake: { feeQiv: {} },
  field: undefined,
  useMax: undefined,
  question: undefined,
}

/**
 * A function, so that each reset builds new arrays and records; `NO_QUOTES` and the platform
 * entries themselves are shared and must not be changed in place.
 */
const initialState = (): SwapState => ({
  isFetching: false,
  isFetched: false,
  data: NO_QUOTES,
  selltoken: '',
  buytoken: '',
  feetoken: '',
  focustoken: '',
  networkfee: MAX_FEE_PER_TX,
  swapingToken: false,
  selecting: false,
  initing: false,
  swaping: false,
  pairs: [],
  pancakeTokens: [],
  swapHistory: { isFetching: false, isFetched: false, data: [] },
  orderDetail: { order: {}, fetching: false },
  toggleProTab: false,
  platforms: [...PLATFORMS_SUPPORTED],
  defaultExchange: KEYS_PLATFORMS_SUPPORTED.quorlan,
  isPrivacyApp: false,
})

const slice = createSlice(initialState())
const type = (name: string) => `[shadeDexV3][swap] ${name}`

/**
 * Ties the value's type to the field: a setter for `pairs` takes a string array, one for
 * `selecting` a boolean. The name becomes part of the action's type, so it has to be unique within
 * the slice.
 */
const setter = <Field extends keyof SwapState>(name: string, field: Field) =>
  slice.action(type(name), (state, value: SwapState[Field]): SwapState => ({ ...state, [field]: value }))

export const actionFetching = setter('Fetching data', 'isFetching')
export const actionSetSellTokenFetched = setter('Set sell token', 'selltoken')
export const actionSetBuyTokenFetched = setter('Set buy token', 'buytoken')
export const actionSetFeeToken = setter('Set fee token', 'feetoken')
export const actionSetFocusToken = setter('Set focus token', 'focustoken')
export const actionSetSelectingToken = setter('Set selecting token', 'selecting')
export const actionSetSwapingToken = setter('Set swapingToken token', 'swapingToken')
export const actionInitingSwapForm = setter('Set initing token', 'initing')
export const actionFetchingSwap = setter('Fetching swap', 'swaping')
export const actionToggleProTab = setter('Toggle pro tab', 'toggleProTab')

export const ACTION_SET_FOCUS_TOKEN = actionSetFocusToken.type

export const actionReset = slice.action(type('Reset'), () => initialState())

/**
 * Lowers `isFetching` whatever the outcome, so a failed quote ends with `false` here and needs no
 * second action.
 */
export const actionFetched = slice.action(type('Fetched data'), (state, isFetched: boolean) => ({
  ...state,
  isFetched,
  isFetching: false,
}))

export const actionFetchedPairs = slice.action(
  type('Fetched list pairs'),
  (state, { pairs, pancakeTokens }: Pick<SwapState, 'pairs' | 'pancakeTokens'>) => ({ ...state, pairs, pancakeTokens }),
)

/**
 * Replaces both sides: one that is left out is emptied, not kept. To change a single side, use its
 * own setter.
 */
export const actionSetDefaultPair = slice.action(type('Set default pair'), (state, pair: Partial<SwapPair>) => ({
  ...state,
  selltoken: pair.selltoken ?? '',
  buytoken: pair.buytoken ?? '',
}))

/**
 * Selecting one key deselects the others in the same pass. PancakeSwap has no quote for a fee in
 * another coin, so choosing it also turns the fee token to QIV; going back to the other platform
 * leaves QIV in place.
 */
export const actionChangeSelectedPlatform = slice.action(
  type('Change selected platform'),
  (state, key: PlatformKey) => ({
    ...state,
    platforms: state.platforms.map(platform => ({ ...platform, isSelected: platform.id === key })),
    feetoken: key === KEYS_PLATFORMS_SUPPORTED.pancake ? QIV_ID : state.feetoken,
  }),
)

/**
 * The merge is shallow. `{ useMax: true }` leaves both platforms' quotes alone, but a new
 * `pancake` replaces that platform's whole estimate, including its `tradeID` and `failure`.
 */
export const actionChangeEstimateData = slice.action(
  type('Change estimate data'),
  (state, data: Partial<QuoteMap>) => ({
    ...state,
    data: { ...state.data, ...data },
  }),
)

/** Without `isPrivacyApp` it hides both platforms: private mode is left by `actionReset`. */
export const actionSetDefaultExchange = slice.action(
  type('Set default exchange'),
  (state, { isPrivacyApp, exchange }: { isPrivacyApp: boolean; exchange: PlatformKey }) => ({
    ...state,
    defaultExchange: exchange,
    isPrivacyApp,
    platforms: state.platforms.map(platform => ({ ...platform, visible: isPrivacyApp && platform.id === exchange })),
  }),
)

/**
 * Merges into the history alone, so a change that names only flags keeps the orders already
 * loaded.
 */
const withHistory = (state: SwapState, change: Partial<SwapState['swapHistory']>): SwapState => ({
  ...state,
  swapHistory: { ...state.swapHistory, ...change },
})

export const actionFetchingOrdersHistory = slice.action(type('Fetching history order'), state =>
  withHistory(state, { isFetching: true }),
)

export const actionFetchedOrdersHistory = slice.action(type('Fetched history order'), (state, orders: SwapOrder[]) =>
  withHistory(state, { isFetching: false, isFetched: true, data: [...orders] }),
)

/**
 * Earlier orders stay in `data`; only `isFetched` tells that the latest load gave nothing.
 */
export const actionFetchFailOrderHistory = slice.action(type('Fetch fail history order'), state =>
  withHistory(state, { isFetching: false, isFetched: false }),
)

export const actionFreeHistoryOrders = slice.action(type('Free history orders'), state =>
  withHistory(state, initialState().swapHistory),
)

/**
 * The order held so far stays while its newer version loads, and the detail loader can still read
 * from it which swap to ask for.
 */
export const actionFetchingOrderDetail = slice.action(type('Fetching order detail'), state => ({
  ...state,
  orderDetail: { ...state.orderDetail, fetching: true },
}))

/**
 * Replaces the order instead of merging, so no field of an earlier swap is left behind.
 */
export const actionFetchedOrderDetail = slice.action(
  type('Fetched order detail'),
  (state, order: Partial<SwapOrder>) => ({ ...state, orderDetail: { fetching: false, order: { ...order } } }),
)

export const swapReducer = slice.reducer
