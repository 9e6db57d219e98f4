import type { UnknownAction } from 'redux'
import type { Device } from '@/services/node/Device'
import { persistSlice } from '@/services/persistSlice'
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import type { PayloadAction, RootState } from '@/utils/store/state'

/** The user's display choices. */
export interface SettingState {
  defaultServerId: number
  /** The node devices stored on the phone. */
  devices: readonly Device[]
  server: Partial<ServerRecord> | null
  /** Amounts below 1 show at most 5 fraction digits. */
  decimalDigits: boolean
  isToggleUSD: boolean
  /** True hides the balances; they show again after every start. */
  showWalletBalance: boolean
  /** The reminder to back up all keychains is still to be shown. */
  toggleBackupAllKeys: boolean
  useQIVToPayFee: boolean
  marketTab: string
}

declare module '@/utils/store/state' {
  interface RootState {
    setting: SettingState
  }
}

export const ACTION_FETCHED_DEVICES = '[setting] Fetched devices'
export const ACTION_FETCHED_SERVER = '[setting] Fetched server'
export const ACTION_TOGGLE_DECIMAL_DIGITS = '[setting] Toggle decimal digits'
export const ACTION_TOGGLE_CURRENCY = '[setting] Toggle currency'
export const ACTION_UPDATE_SHOW_WALLET_BALANCE = '[setting] Update show wallet balance'
export const ACTION_TOGGLE_BACKUP_ALL_KEYS = '[setting] Toggle backup all keys'
export const ACTION_TOGGLE_USE_QIV_TO_PAY_FEE = '[setting] Toggle use QIV to pay fee'
export const ACTION_UPDATE_MARKET_TAB = '[setting] Update market tab'

export const actionToggleDecimalDigits = () => ({ type: ACTION_TOGGLE_DECIMAL_DIGITS })
export const actionToggleCurrency = () => ({ type: ACTION_TOGGLE_CURRENCY })
export const actionUpdateShowWalletBalance = () => ({ type: ACTION_UPDATE_SHOW_WALLET_BALANCE })
export const actionToggleUseQIVToPayFee = () => ({ type: ACTION_TOGGLE_USE_QIV_TO_PAY_FEE })
export const actionToggleBackupAllKeys = (payload = false) => ({ type: ACTION_TOGGLE_BACKUP_ALL_KEYS, payload })
export const actionToggleMarketTab = (payload: string) => ({ type: ACTION_UPDATE_MARKET_TAB, payload })

const initialState: SettingState = {
  defaultServerId: 1,
  devices: [],
  server: null,
  decimalDigits: true,
  isToggleUSD: true,
  showWalletBalance: false,
  toggleBackupAllKeys: true,
  useQIVToPayFee: false,
  marketTab: 'all',
}

const reducer = (state = initialState, action: UnknownAction): SettingState => {
  const { payload } = action as PayloadAction
  switch (action.type) {
    case ACTION_FETCHED_DEVICES:
      return { ...state, devices: [...(payload as Device[])] }
    case ACTION_FETCHED_SERVER:
      return { ...state, server: { ...(payload as ServerRecord | null) } }
    case ACTION_TOGGLE_DECIMAL_DIGITS:
      return { ...state, decimalDigits: !state.decimalDigits }
    case ACTION_TOGGLE_CURRENCY:
      return { ...state, isToggleUSD: !state.isToggleUSD }
    case ACTION_UPDATE_SHOW_WALLET_BALANCE:
      return { ...state, showWalletBalance: !state.showWalletBalance }
    case ACTION_TOGGLE_BACKUP_ALL_KEYS:
      return { ...state, toggleBackupAllKeys: payload as boolean }
    case ACTION_TOGGLE_USE_QIV_TO_PAY_FEE:
      return { ...state, useQIVToPayFee: !state.useQIVToPayFee }
    case ACTION_UPDATE_MARKET_TAB:
      return { ...state, marketTab: payload as string }
    default:
      return state
  }
}

export const settingReducer = persistSlice(
  'setting',
  ['decimalDigits', 'isToggleUSD', 'toggleBackupAllKeys', 'useQIVToPayFee', 'marketTab'],
  reducer,
)

export const settingSelector = (state: RootState) => state.setting
export const decimalDigitsSelector = (state: RootState) => state.setting.decimalDigits
/** Prices are always shown in US dollars, whatever choice an older version stored. */
export const currencySelector = (_state: RootState) => true
export const hideWalletBalanceSelector = (state: RootState) => state.setting.showWalletBalance
export const isToggleBackupAllKeysSelector = (state: RootState) => state.setting.toggleBackupAllKeys
/** QIV may always pay the fee, whatever choice an older version stored. */
export const isUseQIVToPayFeeSelector = (_state: RootState) => true
export const marketTabSelector = (state: RootState) => state.setting.marketTab
