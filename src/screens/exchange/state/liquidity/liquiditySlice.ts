import type { PoolPair } from 'chain-sdk'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { QIV_ID } from '@/constants/tokenIds'
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'

/** The two coins of a flow, and the form's fields for their amounts. */
export type AmountField = 'inputToken' | 'outputToken'
export type TokenIds = Partial<Record<AmountField, string>>

export interface Flow extends TokenIds {
  isFetching: boolean
  /** Of all the flow's transactions together, in base units of `feeToken`. */
  feeAmount: number
  feeToken: string
}

export interface LiquidityState {
  contribute: Flow & {
    poolId: string
    /** The ticket of the share that is added to; empty when the user came from a list of pools. */
    nftId: string
    data?: PoolPair
  }
  createPool: Flow & {
    focusField?: AmountField
    /** These two come from the last rate check. `rate` is one input coin in output coins. */
    amp?: number
    rate?: number
    /** From a change of the amounts until its rate check has ended. */
    isTyping: boolean
  }
  removePool: Flow & { shareId: string }
  /** How often a pool or share was chosen for a flow. A delayed clearing sees by it that it has been overtaken. */
  entries: number
}

const flowOf = (transactions: number): Flow => ({
  isFetching: false,
  feeAmount: transactions * MAX_FEE_PER_TX,
  feeToken: QIV_ID,
})

const initialState: LiquidityState = {
  contribute: { ...flowOf(2), poolId: '', nftId: '' },
  createPool: { ...flowOf(2), isTyping: false },
  removePool: { ...flowOf(1), shareId: '' },
  entries: 0,
}

export const TYPES = {
  ACTION_SET_CONTRIBUTE_ID: '[shadeDexV3][liquidity] Set contribute id',
  ACTION_FETCHING_CONTRIBUTE_DATA: '[shadeDexV3][liquidity] Fetching contribute data',
  ACTION_SET_CONTRIBUTE_POOL_DATA: '[shadeDexV3][liquidity] Set contribute pool data',
  ACTION_SET_CREATE_POOL_TOKEN: '[shadeDexV3][liquidity] Set create pool token',
  ACTION_FREE_CREATE_POOL_TOKEN: '[shadeDexV3][liquidity] Free create pool',
  ACTION_SET_FETCHING_CREATE_POOL: '[shadeDexV3][liquidity] Set fetching create pool',
  ACTION_SET_TYPING_CREATE_POOL: '[shadeDexV3][liquidity] Set typing create pool',
  ACTION_SET_FOCUS_CREATE_POOL: '[shadeDexV3][liquidity] Set focus create pool',
  ACTION_SET_RATE_CREATE_POOL: '[shadeDexV3][liquidity] Set rate create pool',
  ACTION_SET_REMOVE_FETCHING: '[shadeDexV3][liquidity] Set remove pool fetching',
  ACTION_SET_REMOVE_SHARE_ID: '[shadeDexV3][liquidity] Set remove pool share id',
  ACTION_SET_REMOVE_POOL_TOKEN: '[shadeDexV3][liquidity] Set remove pool token',
  ACTION_FREE: '[shadeDexV3][liquidity] Set free data',
} as const

const slice = createSlice(initialState)

type FlowName = 'contribute' | 'createPool' | 'removePool'

const merge = <Name extends FlowName>(
  state: LiquidityState,
  name: Name,
  fields: Partial<LiquidityState[Name]>,
): LiquidityState => ({ ...state, [name]: { ...state[name], ...fields } })

const entered = (state: LiquidityState): LiquidityState => ({ ...state, entries: state.entries + 1 })

const setsFetching = (type: string, name: FlowName) =>
  slice.action(type, (state, { isFetching }: { isFetching: boolean }) => merge(state, name, { isFetching }))

/** Comes before "ContributePool" is opened. */
export const actionSetContributeID = slice.action(
  TYPES.ACTION_SET_CONTRIBUTE_ID,
  (state, { poolId, nftId }: { poolId: string; nftId: string }) =>
    merge(entered(state), 'contribute', { poolId, nftId }),
)
export const actionFetchingContribute = setsFetching(TYPES.ACTION_FETCHING_CONTRIBUTE_DATA, 'contribute')
export const actionSetContributePoolData = slice.action(
  TYPES.ACTION_SET_CONTRIBUTE_POOL_DATA,
  (state, { data, inputToken, outputToken }: TokenIds & { data: PoolPair }) =>
    merge(state, 'contribute', { data, inputToken, outputToken }),
)

export const actionSetCreatePoolToken = slice.action(
  TYPES.ACTION_SET_CREATE_POOL_TOKEN,
  (state, fields: Partial<LiquidityState['createPool']>) => merge(state, 'createPool', fields),
)
/** Frees the record of the new pool. */
export const actionFeeCreatePool = slice.action(TYPES.ACTION_FREE_CREATE_POOL_TOKEN, state => ({
  ...state,
  createPool: initialState.createPool,
}))
export const actionFetchingCreatePool = setsFetching(TYPES.ACTION_SET_FETCHING_CREATE_POOL, 'createPool')
export const actionSetTypingCreatePool = slice.action(
  TYPES.ACTION_SET_TYPING_CREATE_POOL,
  (state, { isTyping }: { isTyping: boolean }) => merge(state, 'createPool', { isTyping }),
)
export const actionSetFocusCreatePool = slice.action(
  TYPES.ACTION_SET_FOCUS_CREATE_POOL,
  (state, { focusField }: { focusField: AmountField }) => merge(state, 'createPool', { focusField }),
)
export const actionSetRateCreatePool = slice.action(
  TYPES.ACTION_SET_RATE_CREATE_POOL,
  (state, { rate, amp }: { rate?: number; amp?: number }) => merge(state, 'createPool', { rate, amp }),
)

export const actionFetchingRemovePool = setsFetching(TYPES.ACTION_SET_REMOVE_FETCHING, 'removePool')
/** This and `actionSetRemovePoolToken` come before "RemovePool" is opened. */
export const actionSetRemoveShareID = slice.action(TYPES.ACTION_SET_REMOVE_SHARE_ID, (state, shareId: string) =>
  merge(entered(state), 'removePool', { shareId }),
)
export const actionSetRemovePoolToken = slice.action(TYPES.ACTION_SET_REMOVE_POOL_TOKEN, (state, tokens: TokenIds) =>
  merge(entered(state), 'removePool', tokens),
)

export const actionFree = slice.action(TYPES.ACTION_FREE, ({ entries }) => ({ ...initialState, entries }))

export const liquidityReducer = slice.reducer

export const liquiditySelector = (state: RootState): LiquidityState => state.shadeDexV3.liquidity
