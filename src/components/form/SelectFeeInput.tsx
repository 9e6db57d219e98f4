/*
 * Sets a decimal input and the list of fee coins side by side in the shared box. One flag,
 * editableInput, goes to both halves, and neither the text nor the chosen coin is kept here.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import BaseTextInput, { type BaseTextInputProps } from '@/components/inputs/BaseTextInput'
import { useColors } from '@/theme/useColors'
import { inputBox } from './inputBox'
import SelectFee, { type SelectFeeProps } from './SelectFee'

export interface SelectFeeInputProps extends BaseTextInputProps, Pick<SelectFeeProps, 'types' | 'onChangeTypeFee'> {
  /** False also freezes the choice of the coin. */
  editableInput?: boolean
}

/**
 * The input grows into free room but stops at half the box, so a long fee can't push the coins
 * out.
 */
const styles = StyleSheet.create({ half: { maxWidth: '50%', flexGrow: 1 } })

/** The fee and, at its right, the coins it can be paid in. */
const SelectFeeInput = ({ types, onChangeTypeFee, placeholder, editableInput, ...rest }: SelectFeeInputProps) => (
  <View style={[inputBox, { backgroundColor: useColors().grey7 }]}>
    <View style={styles.half}>
      <BaseTextInput
        keyboardType="decimal-pad"
        placeholder={placeholder}
        numberOfLines={1}
        editable={editableInput}
        {...rest}
      />
    </View>
    <SelectFee types={types} onChangeTypeFee={onChangeTypeFee} canSelected={editableInput} />
  </View>
)

export default memo(SelectFeeInput)
