import { useContext } from 'react'
import { ThemeContext } from 'styled-components/native'
import { appTheme, type Palette } from './palette'

const darkPalette = appTheme(true)

/**
 * The palette for a component's styles. It comes from the theme provider, so that a list of
 * thousands of texts needs no subscription to the store for each of them.
 */
export const useColors = (): Palette => useContext(ThemeContext) ?? darkPalette
