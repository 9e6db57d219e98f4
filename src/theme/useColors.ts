import { createContext, useContext } from 'react'
import { appTheme, type Palette } from './palette'

/** Filled by the theme provider. */
export const ThemeContext = createContext<Palette>(appTheme(true))

/**
 * The palette for a component's styles. It comes from a context, so that a list of
 * thousands of texts needs no subscription to the store for each of them.
 */
export const useColors = (): Palette => useContext(ThemeContext)
