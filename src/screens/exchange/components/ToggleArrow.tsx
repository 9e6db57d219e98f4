/*
 * Draws a pressable row with a label and an arrow, in one of two forms. The usual form has a
 * chevron at the far end that follows `toggle`, and tells assistive technology whether the panel
 * is open. The other has a fixed arrow beside the label and announces no such state.
 */
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { ArrowRight } from '@/components/icons/ArrowRightGreyIcon'
import ChevronIcon from '@/components/icons/ChevronIcon'
import { FONT } from '@/theme/font'

interface ToggleArrowProps {
  /**
   * Owned by the parent: a press only calls `handlePressToggle`, and the row changes once a new
   * value comes down.
   */
  toggle: boolean
  label: string
  handlePressToggle?: () => void
  /** An arrow right after the label, in place of the chevron at the row's end. */
  useRightArrow?: boolean
  labelStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: 16 },
  packed: { justifyContent: 'flex-start' },
  label: { ...FONT.TEXT.quorlanP1, marginRight: 10 },
})

/** The row that opens and closes a panel. */
const ToggleArrow = ({ toggle, label, handlePressToggle, useRightArrow, labelStyle, style }: ToggleArrowProps) => (
  <TouchableOpacity
    aria-expanded={useRightArrow ? undefined : toggle}
    style={[styles.row, useRightArrow && styles.packed, style]}
    onPress={() => handlePressToggle?.()}
  >
    <Text style={[styles.label, labelStyle]}>{label}</Text>
    {useRightArrow ? <ArrowRight /> : <ChevronIcon toggle={toggle} />}
  </TouchableOpacity>
)

export default ToggleArrow
