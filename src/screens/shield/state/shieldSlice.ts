import { persistSlice } from '@/services/persistSlice'
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'

/** What the bridge expects a deposit to cost, in whole coins: numbers, or plain decimals as text. */
export interface ShieldFees {
  /** For a token of a contract chain. */
  tokenFee?: number | string
  /** For such a chain's own coin. */
  estimateFee?: number | string
}

/** Where and on what terms a coin is to be deposited. */
export interface ShieldData extends ShieldFees {
  /** In whole coins; for a portal coin already as display text. */
  min: number | string | null
  max: number | null
  address: string
  /** Display text. */
  expiredAt?: string
  /** 2 and 3 mean that a bridge contract takes the deposit. */
  decentralized?: number | null
  isPortal: boolean
}

export interface ShieldState {
  isFetching: boolean
  isFetched: boolean
  isFetchFailed: boolean
  /** False after the portal and this app disagreed about an address. */
  isPortalCompatible: boolean
  data: ShieldData
  /** The fees of QIV's form on Binance Smart Chain. */
  databsc: ShieldFees
  /** `guide`: the user has pressed "Shield a coin" before. */
  storage: { guide: boolean }
}

declare module '@/utils/store/state' {
  interface RootState {
    shield: ShieldState
  }
}

export const NO_FEES: ShieldFees = { tokenFee: 0, estimateFee: 0 }

const initialState: ShieldState = {
  isFetching: false,
  isFetched: false,
  isFetchFailed: false,
  isPortalCompatible: true,
  data: { min: null, max: null, address: '', expiredAt: '', ...NO_FEES, isPortal: false },
  databsc: NO_FEES,
  storage: { guide: false },
}

export const ACTION_FETCHING = '[shield] Fetching data'
export const ACTION_FETCHED = '[shield] Fetched data'
export const ACTION_FETCH_FAIL = '[shield] Fetch fail data'
export const ACTION_BSC_FEE_FETCHING = '[shield] BSC Fetching data'
export const ACTION_TOGGLE_GUIDE = '[shield] Toggle guide'
export const ACTION_RESET = '[shield] Reset data'

const slice = createSlice(initialState)

export const actionFetching = slice.action(ACTION_FETCHING, state => ({
  ...state,
  isFetching: true,
  isFetchFailed: false,
}))

export const actionFetched = slice.action(ACTION_FETCHED, (state, data: ShieldData) => ({
  ...state,
  isFetching: false,
  isFetched: true,
  isFetchFailed: false,
  data: { ...data },
}))

export const actionFetchFail = slice.action(
  ACTION_FETCH_FAIL,
  (isPortalCompatible: boolean = true) => isPortalCompatible,
  (state, isPortalCompatible) => ({
    ...state,
    isFetching: false,
    isFetched: false,
    isFetchFailed: true,
    isPortalCompatible,
  }),
)

export const actionBSCFetch = slice.action(ACTION_BSC_FEE_FETCHING, (state, fees: ShieldFees) => ({
  ...state,
  databsc: { ...fees },
}))

export const actionToggleGuide = slice.action(ACTION_TOGGLE_GUIDE, state => ({
  ...state,
  storage: { ...state.storage, guide: true },
}))

export const actionReset = slice.action(ACTION_RESET, ({ storage }) => ({ ...initialState, storage }))

export const shieldReducer = persistSlice('stake', ['storage'], slice.reducer)

export const shieldSelector = (state: RootState) => state.shield
export const shieldDataSelector = (state: RootState) => state.shield.data
export const shieldStorageSelector = (state: RootState) => state.shield.storage
export const shieldDataBscSelector = (state: RootState) => state.shield.databsc
