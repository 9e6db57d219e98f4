import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { appTheme } from './palette'

export const THEME_KEYS = { DARK_THEME: 'DARK_THEME', LIGHT_THEME: 'LIGHT_THEME' } as const
export type ThemeMode = (typeof THEME_KEYS)[keyof typeof THEME_KEYS]

export interface ThemeState {
  themeMode: ThemeMode
}

declare module '@/utils/store/state' {
  interface RootState {
    theme: ThemeState
  }
}

const initialState: ThemeState = { themeMode: THEME_KEYS.DARK_THEME }

/** Every start begins dark; no action changes the mode yet. */
export const themeReducer = (state: ThemeState = initialState): ThemeState => state

export const themeSelector = (state: RootState) => state.theme
export const themeModeSelector = createSelector([themeSelector], ({ themeMode }) => themeMode)

/** The palette of the current mode: the same record for as long as the mode stays. */
export const colorsSelector = createSelector([themeModeSelector], mode => appTheme(mode === THEME_KEYS.DARK_THEME))
