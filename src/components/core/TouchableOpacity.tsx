import { useContext, type ComponentProps } from 'react'
import { TouchableOpacity as NativeTouchable } from 'react-native'
import { HitArea } from '@/platform/HitArea'
import { InsideButton } from './InsideButton'

export type TouchableOpacityProps = ComponentProps<typeof NativeTouchable>

/**
 * An area that dims while it is pressed. Screen readers call it a button, except inside another
 * one, such as the rewards in a row: browsers know no button in a button.
 */
const TouchableOpacity = ({ children, onPress, ...rest }: TouchableOpacityProps) => (
  <NativeTouchable
    accessibilityRole={useContext(InsideButton) ? undefined : 'button'}
    {...rest}
    // Phones look at `disabled` only when the finger comes down, not when it is lifted.
    onPress={rest.disabled ? undefined : onPress}
  >
    <InsideButton value={true}>
      {!!rest.hitSlop && <HitArea slop={rest.hitSlop} />}
      {children}
    </InsideButton>
  </NativeTouchable>
)

export default TouchableOpacity
