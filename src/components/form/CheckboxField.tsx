/*
 * A checkbox with a title, for forms built with `createField`. The form's value is parsed on each
 * render and drives both the icon and what screen readers are told. A press only hands the parsed
 * value to `onPress`, so the box changes when the screen changes the form's value.
 */
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import CheckBoxIcon from '@/components/icons/CheckBoxIcon'
import { createField } from './createField'

interface CheckboxProps {
  title?: string
  /** Gets whether the box is checked now. The screen decides what the press does: the field writes nothing. */
  onPress?: (checked: unknown) => void
  containerStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
}

const styles = StyleSheet.create({
  container: { flexDirection: 'row', alignItems: 'center' },
  title: { marginLeft: 10, flexShrink: 1 },
})

/** Forms keep the texts "true" and "false". */
const parse = (value: unknown): unknown => {
  // Going through text lets true and "true" give the same result. What isn't JSON, such as
  // undefined turned into "undefined", throws and counts as unchecked.
  try {
    return JSON.parse(String(value))
  } catch {
    return false
  }
}

const CheckboxField = createField<unknown, CheckboxProps>({
  fieldName: 'CheckboxField',
  render: ({ input, title, onPress, containerStyle, titleStyle }) => {
    // Not necessarily a boolean: "1" gives the number 1. `onPress` gets it as it is, while the
    // icon and `aria-checked` need the `!!`.
    const checked = parse(input.value)
    return (
      <TouchableOpacity
        style={[styles.container, containerStyle]}
        onPress={() => onPress?.(checked)}
        accessibilityRole="checkbox"
        aria-checked={!!checked}
      >
        <CheckBoxIcon active={!!checked} />
        <Text style={[styles.title, titleStyle]}>{title}</Text>
      </TouchableOpacity>
    )
  },
})

export default CheckboxField
