import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'

export interface IconButtonProps extends Omit<TouchableOpacityProps, 'children'> {
  btnStyle?: StyleProp<ViewStyle>
}

interface IconBoxProps extends TouchableOpacityProps, Pick<IconButtonProps, 'btnStyle'> {
  box: ViewStyle
}

const styles = StyleSheet.create({ box: { justifyContent: 'center' } })

/** A button that only shows an icon. `btnStyle` adds to its box; a `style` replaces the box's look altogether. */
const IconBox = ({ box, btnStyle, ...rest }: IconBoxProps) => (
  <TouchableOpacity style={[styles.box, box, btnStyle]} {...rest} />
)

export default IconBox
