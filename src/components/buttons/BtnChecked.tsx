/*
 * Draws a check box with an optional label, where a press on either counts. It keeps no state: the
 * caller's `onPress` has to change `checked`, or the box stays as it is.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import CheckBoxIcon from '@/components/icons/CheckBoxIcon'

interface BtnCheckedProps extends TouchableOpacityProps {
  checked: boolean
  /** The label beside the box. */
  hook?: ReactNode
  btnStyle?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } })

/**
 * A `style` among the other props replaces `btnStyle`, as it is spread later.
 */
const BtnChecked = ({ checked, hook, btnStyle, ...rest }: BtnCheckedProps) => (
  <TouchableOpacity accessibilityRole="checkbox" aria-checked={checked} style={btnStyle} {...rest}>
    <View style={styles.row}>
      <CheckBoxIcon active={checked} />
      {hook}
    </View>
  </TouchableOpacity>
)

export default BtnChecked
