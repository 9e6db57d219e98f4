/*
 * Draws the amount line of a form: a label, a text input and, to its right, either a coin symbol
 * or the max button. It keeps no state; the text and its handlers come as props, which
 * withAmountInput can supply.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import BtnInfinite from '@/components/buttons/BtnInfinite'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import BaseTextInput from '@/components/inputs/BaseTextInput'
import { coinInputStyles } from '@/screens/exchange/components/styles/coinInputStyles'
import { fittingSize } from '@/theme/fittingSize'
import { useColors } from '@/theme/useColors'
import type { AmountInputProps } from './withAmountInput'

/** The margins and the button or symbol. */
const BESIDE_INPUT = 100

/**
 * The input's fixed height keeps the line steady while the font size changes with the text.
 */
const styles = StyleSheet.create({
  line: { width: '100%', height: 1, marginVertical: 8 },
  label: { marginBottom: 8 },
  // A browser's input would keep a width of its own and push its neighbour out.
  input: { minWidth: 0, height: 34 },
})

export const Line = () => <View style={[styles.line, { backgroundColor: useColors().border1 }]} />

/**
 * The input props are optional, so a read-only field can do with a text and a symbol. An empty
 * symbol counts as none and brings the max button.
 */
interface AmountFieldProps extends Partial<AmountInputProps> {
  /** Shown in place of the max button. */
  symbol?: string
}

/** Read-only without `onChangeInputText`. */
export const AmountField = ({ inputText, onChangeInputText, onMax, symbol }: AmountFieldProps) => {
  // Worked out anew at each draw, so the size follows both typing and a turned screen. A window
  // 375 wide leaves 275 for the text.
  const fontSize = fittingSize(useWindowDimensions().width - BESIDE_INPUT, inputText ?? '', 26)
  return (
    <>
      <Text4 style={[coinInputStyles.label, styles.label]}>Amount</Text4>
      <View style={coinInputStyles.inputContainer}>
        <BaseTextInput
          accessibilityLabel="Amount"
          style={[coinInputStyles.input, styles.input, { fontSize }]}
          placeholder="0"
          keyboardType="decimal-pad"
          editable={!!onChangeInputText}
          value={inputText}
          onChangeText={onChangeInputText}
        />
        {symbol ? <Text style={coinInputStyles.symbol}>{symbol}</Text> : <BtnInfinite onPress={onMax} />}
      </View>
    </>
  )
}
