import type { ReactNode } from 'react'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import { choiceStyles as styles } from './choiceStyles'
import SelectBox, { type SelectBoxProps } from './SelectBox'

interface SelectPickerProps<Value> extends Omit<SelectBoxProps<Value>, 'style' | 'textStyle'> {
  label?: string | null
  labelStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  /** Stands right of the control. */
  prependView?: ReactNode
}

/** A field that shows the chosen item and opens the list of all when tapped. The caller keeps the choice. */
const SelectPicker = <Value,>({
  label,
  labelStyle,
  style,
  containerStyle,
  prependView,
  ...rest
}: SelectPickerProps<Value>) => (
  <View style={[styles.container, style]}>
    {!!label && (
      <View style={styles.labelContainer}>
        <Text style={[styles.label, labelStyle]}>{label}</Text>
      </View>
    )}
    <View style={[styles.row, containerStyle]}>
      <SelectBox accessibilityLabel={label || undefined} {...rest} textStyle={styles.input} />
      {prependView}
    </View>
  </View>
)

export default SelectPicker
