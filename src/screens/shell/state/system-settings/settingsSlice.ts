/*
 * Stores the service's settings and the banners side by side, each replaced whole by its own
 * action. The thunks in `settingsActions` fetch and check the values first; the reducer takes them
 * as they come.
 */
import type { UnknownAction } from 'redux'
import { persistSlice } from '@/services/persistSlice'
import { genNamspace } from '@/utils/store/genNamspace'
import type { PayloadAction, RootState } from '@/utils/store/state'
import type { SystemConfig } from '../../models/SystemConfig'

export interface SettingsState {
  /**
   * An empty list stands for settings that were not fetched yet; an empty record means that the
   * service answered without any.
   */
  data: SystemConfig | readonly []
  banners: readonly unknown[]
}

declare module '@/utils/store/state' {
  interface RootState {
    settings: SettingsState
  }
}

const typeOf = genNamspace('SETTINGS')
const SET_SETTINGS = typeOf('SET_SETTINGS')
const SET_BANNERS = typeOf('SET_BANNERS')

export const setSettings = (payload: SystemConfig) => ({ type: SET_SETTINGS, payload })
export const setBanners = (payload?: readonly unknown[]) => ({ type: SET_BANNERS, payload })

const initialState: SettingsState = { data: [], banners: [] }

const reducer = (state: SettingsState = initialState, action: UnknownAction): SettingsState => {
  // Read before the type is known, so it may be undefined or belong to another slice. It is used
  // only after one of the two types matched.
  const { payload } = action as PayloadAction
  if (action.type === SET_SETTINGS) return { ...state, data: payload as SystemConfig }
  // Without a payload the banners become an empty list, so readers needn't handle undefined.
  if (action.type === SET_BANNERS) return { ...state, banners: (payload as readonly unknown[] | undefined) ?? [] }
  return state
}

/** The banners survive restarts; the system's settings are fetched anew. */
export const settingsReducer = persistSlice('settings', ['banners'], reducer)

export const settingsSelector = {
  settings: (state: RootState) => state.settings.data,
  bannersSelector: (state: RootState) => state.settings.banners,
}
