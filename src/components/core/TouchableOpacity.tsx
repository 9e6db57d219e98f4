import { useContext, type ComponentProps } from 'react'
import { TouchableOpacity as NativeTouchable } from 'react-native'
import { HitArea } from '@/platform/HitArea'
import { useSeenFirst } from '@/platform/seenFirst'
import { InsideButton } from './InsideButton'

export interface TouchableOpacityProps extends ComponentProps<typeof NativeTouchable> {
  /**
   * For a button that pays, deletes, accepts a warning or tells a secret, and can be pressed as soon as it shows: the
   * second of two quick taps, meant for what was there before, does nothing. Where what it asks changes while it stands
   * there, that is the value.
   */
  seenFirst?: boolean | string
}

/**
 * An area that dims while it is pressed. Screen readers call it a button, except inside another
 * one, such as the rewards in a row: browsers know no button in a button.
 */
const TouchableOpacity = ({ children, onPress, seenFirst = false, ...rest }: TouchableOpacityProps) => (
  <NativeTouchable
    accessibilityRole={useContext(InsideButton) ? undefined : 'button'}
    {...rest}
    // Phones look at `disabled` only when the finger comes down, not when it is lifted.
    onPress={useSeenFirst(seenFirst, rest.disabled ? undefined : onPress)}
  >
    <InsideButton value={true}>
      {!!rest.hitSlop && <HitArea slop={rest.hitSlop} />}
      {children}
    </InsideButton>
  </NativeTouchable>
)

export default TouchableOpacity
