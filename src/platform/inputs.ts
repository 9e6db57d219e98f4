import type { TextStyle, TouchableOpacityProps } from 'react-native'

/** Goes into the style of every text input. */
export const plainInput: TextStyle = {}

/** Goes to the buttons inside an input's line. */
export const keepFocus: TouchableOpacityProps = {}
