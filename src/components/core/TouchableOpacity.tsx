import { createContext, useContext, type ComponentProps } from 'react'
import { TouchableOpacity as NativeTouchable } from 'react-native'

export type TouchableOpacityProps = ComponentProps<typeof NativeTouchable>

const InsideTouchable = createContext(false)

/**
 * An area that dims while it is pressed. Screen readers call it a button, except inside another
 * one, such as a star in a row: browsers know no button in a button.
 */
const TouchableOpacity = ({ children, onPress, ...rest }: TouchableOpacityProps) => (
  <NativeTouchable
    accessibilityRole={useContext(InsideTouchable) ? undefined : 'button'}
    {...rest}
    // Phones look at `disabled` only when the finger comes down, not when it is lifted.
    onPress={rest.disabled ? undefined : onPress}
  >
    <InsideTouchable value={true}>{children}</InsideTouchable>
  </NativeTouchable>
)

export default TouchableOpacity
