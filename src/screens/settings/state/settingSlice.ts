import type { Device } from '@/services/node/Device'
import { persistSlice } from '@/services/persistSlice'
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'

/** The user's display choices. */
export interface SettingState {
  defaultServerId: number
  /** The node devices stored on the phone, once they were read. */
  devices?: readonly Device[]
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

const initialState: SettingState = {
  defaultServerId: 1,
  server: null,
  decimalDigits: true,
  isToggleUSD: true,
  showWalletBalance: false,
  toggleBackupAllKeys: true,
  useQIVToPayFee: false,
  marketTab: 'all',
}

const slice = createSlice(initialState)

export const actionFetchedDevices = slice.action('[setting] Fetched devices', (state, devices: readonly Device[]) => ({
  ...state,
  devices: [...devices],
}))

export const actionFetchedServer = slice.action('[setting] Fetched server', (state, server: ServerRecord | null) => ({
  ...state,
  server: { ...server },
}))

export const actionToggleDecimalDigits = slice.action('[setting] Toggle decimal digits', state => ({
  ...state,
  decimalDigits: !state.decimalDigits,
}))

export const actionToggleCurrency = slice.action('[setting] Toggle currency', state => ({
  ...state,
  isToggleUSD: !state.isToggleUSD,
}))

export const actionUpdateShowWalletBalance = slice.action('[setting] Update show wallet balance', state => ({
  ...state,
  showWalletBalance: !state.showWalletBalance,
}))

export const actionToggleBackupAllKeys = slice.action(
  '[setting] Toggle backup all keys',
  (remind = false) => remind,
  (state, toggleBackupAllKeys) => ({ ...state, toggleBackupAllKeys }),
)

export const actionToggleUseQIVToPayFee = slice.action('[setting] Toggle use QIV to pay fee', state => ({
  ...state,
  useQIVToPayFee: !state.useQIVToPayFee,
}))

export const actionToggleMarketTab = slice.action('[setting] Update market tab', (state, marketTab: string) => ({
  ...state,
  marketTab,
}))

export const settingReducer = persistSlice(
  'setting',
  ['decimalDigits', 'isToggleUSD', 'toggleBackupAllKeys', 'useQIVToPayFee', 'marketTab'],
  slice.reducer,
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
