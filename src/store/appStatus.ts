import type { Reducer, UnknownAction } from 'redux'
import { CONSTANT_APP } from '@/constants/app'
import { actionSetBalances } from '@/screens/coins/state/balanceReadsSlice'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { genNamspace } from '@/utils/store/genNamspace'
import type { RootState } from '@/utils/store/state'

const { STATUS } = CONSTANT_APP

export type AppStatus = (typeof STATUS)[keyof typeof STATUS]

export interface AppState {
  /** Whether the wallet and the balance of the account in use are loaded. */
  status: AppStatus
  isReady: boolean
}

declare module '@/utils/store/state' {
  interface RootState {
    app: AppState
  }
}

const SET_STATUS = genNamspace('APP')('SET_STATUS')

/** Nothing to dispatch for a text that is no status. */
export const setAppStatus = (status: AppStatus): { type: string; data: AppStatus } | undefined =>
  Object.values(STATUS).includes(status) ? { type: SET_STATUS, data: status } : undefined

const withStatus = (state: AppState, status: AppStatus): AppState =>
  state.status === status ? state : { ...state, status, isReady: status === STATUS.READY }

const initialState: AppState = { status: STATUS.INIT, isReady: false }

export const appReducer = (state = initialState, action: UnknownAction): AppState =>
  action.type === SET_STATUS ? withStatus(state, action.data as AppStatus) : state

const currentStatus = (state: RootState): AppStatus => {
  // Only a failed load leaves null; a balance that was never asked for is absent.
  if (defaultAccountSelector(state).value === null) return STATUS.ACCOUNT_IS_NOT_LOADED
  return walletSelector(state)?.Name ? STATUS.READY : STATUS.WALLET_IS_NOT_LOADED
}

/** Runs after the slices, on the whole state: the status follows the wallet and its accounts. */
export const appStatusReducer = (state: RootState, action: UnknownAction): RootState => {
  // Loaded balances reach the accounts by an action of the coins.
  if (!/ACCOUNT\/|WALLET\//.test(action.type) && action.type !== actionSetBalances.type) return state
  const app = withStatus(state.app, currentStatus(state))
  return app === state.app ? state : { ...state, app }
}

export const withAppStatus =
  (slices: Reducer<RootState>): Reducer<RootState> =>
  (state, action) =>
    appStatusReducer(slices(state, action), action)
