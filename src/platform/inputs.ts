import { TextInput, type TextStyle, type TouchableOpacityProps } from 'react-native'

/** Goes into the style of every text input. */
export const plainInput: TextStyle = {}

/** Goes to the buttons inside an input's line. */
export const keepFocus: TouchableOpacityProps = {}

/** Whether the user can type into some field right now. */
export const hasCursor = (): boolean => !!TextInput.State.currentlyFocusedInput()
