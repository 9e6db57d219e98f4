import type { PropsWithChildren } from 'react'
import { ThemeProvider as StyledThemeProvider } from 'styled-components/native'
import { useAppSelector } from '@/utils/state'
import type { Palette } from './palette'
import { colorsSelector } from './themeSlice'

declare module 'styled-components/native' {
  interface DefaultTheme extends Palette {}
}

/** Hands the palette of the store's theme mode to every component below. */
const ThemeProvider = ({ children }: PropsWithChildren) => (
  <StyledThemeProvider theme={useAppSelector(colorsSelector)}>{children}</StyledThemeProvider>
)

export default ThemeProvider
