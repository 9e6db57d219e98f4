/** The six fixed tables of the look under one import. */
export { COLORS } from './colors'
export { DECOR } from './decor'
export { FONT } from './font'
export { SPACING } from './spacing'
export { THEME } from './presets'
export { UTILS } from './utils'
