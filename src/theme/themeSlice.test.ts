/*
 * Checks that the palette selector picks the colours of the mode and keeps its result between
 * calls.
 */
import type { RootState } from '@/utils/store/state'
import { colorsSelector, THEME_KEYS, type ThemeMode } from './themeSlice'

/**
 * The cast is enough because the selectors read only the theme part.
 */
const state = (themeMode: ThemeMode) => ({ theme: { themeMode } }) as RootState

test('the palette follows the mode and stays the same record until it changes', () => {
  const dark = colorsSelector(state(THEME_KEYS.DARK_THEME))
  expect(dark).toMatchObject({ background1: '#303030', text1: '#FFFFFF', ctaMain: '#1A73E8' })
  // A new state object with the same mode must give the identical record, or context readers would
  // render again.
  expect(colorsSelector(state(THEME_KEYS.DARK_THEME))).toBe(dark)
  expect(colorsSelector(state(THEME_KEYS.LIGHT_THEME))).toMatchObject({ background1: '#FFFFFF', text1: '#000000' })
})
