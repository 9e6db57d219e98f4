import type { StyleProp, ViewStyle } from 'react-native'
import type { TouchableOpacityProps } from '@/components/core/TouchableOpacity'

/** A button that only shows an icon. `btnStyle` adds to its box; a `style` replaces the box's look altogether. */
export interface IconButtonProps extends Omit<TouchableOpacityProps, 'children'> {
  btnStyle?: StyleProp<ViewStyle>
}
