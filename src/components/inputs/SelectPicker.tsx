import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import ChoiceFrame, { type ChoiceFrameProps } from './ChoiceFrame'
import SelectBox, { type SelectBoxProps } from './SelectBox'

type SelectPickerProps<Value> = ChoiceFrameProps & Omit<SelectBoxProps<Value>, 'style' | 'textStyle'>

const styles = StyleSheet.create({
  input: {
    ...FONT.STYLE.medium,
    fontSize: FONT.SIZE.superMedium,
    lineHeight: 24,
    color: COLORS.colorGreyBold,
    marginRight: 5,
  },
})

/** A field that shows the chosen item and opens the list of all when tapped. The caller keeps the choice. */
const SelectPicker = <Value,>({
  label,
  labelStyle,
  style,
  containerStyle,
  prependView,
  ...rest
}: SelectPickerProps<Value>) => (
  <ChoiceFrame {...{ label, labelStyle, style, containerStyle, prependView }}>
    <SelectBox accessibilityLabel={label || undefined} {...rest} textStyle={styles.input} />
  </ChoiceFrame>
)

export default SelectPicker
