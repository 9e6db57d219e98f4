import type { PropsWithChildren } from 'react'
import { useAppSelector } from '@/utils/store/state'
import { colorsSelector } from './themeSlice'
import { ThemeContext } from './useColors'

/** Hands the palette of the store's theme mode to every component below. */
const ThemeProvider = ({ children }: PropsWithChildren) => (
  <ThemeContext value={useAppSelector(colorsSelector)}>{children}</ThemeContext>
)

export default ThemeProvider
