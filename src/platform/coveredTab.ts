import type { ViewStyle } from 'react-native'

/** A phone takes a covered tab off the screen by itself. */
export const coveredTab: ViewStyle = {}
