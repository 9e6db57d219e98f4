import type { ViewStyle } from 'react-native'

/** Keeps the keyboard out of a tab that lies under another. Its lists stay laid out and scrolled, as "none" would not. */
export const coveredTab = { visibility: 'hidden' } as ViewStyle
