import { StyleSheet } from 'react-native'
import BtnInfinite from '@/components/buttons/BtnInfinite'
import TextInput, { type TextInputProps } from '@/components/inputs/TextInput'
import { SEND } from '@/constants/testIds'
import { generateTestId } from '@/utils/text/generateTestId'
import { createField } from './createField'
import { bindLabelledText } from './textBinding'

interface InputMaxValueProps extends TextInputProps {
  /** What the maximum is, the screen knows. */
  onPressMax?: () => void
}

// Up to 44 × 44: over the end of the label's line, but not into the input or the error below, which may be a link.
const AROUND = { top: 22, right: 7, bottom: 8, left: 5 }

const styles = StyleSheet.create({ button: { width: 32, alignItems: 'center' } })

/** An amount input with a button for the maximum. */
const InputMaxValueField = createField<string, InputMaxValueProps>({
  fieldName: 'InputMaxValueField',
  render: ({ onPressMax, ...props }) => (
    <TextInput
      returnKeyType="done"
      {...bindLabelledText(props)}
      prependView={
        <BtnInfinite style={styles.button} hitSlop={AROUND} onPress={onPressMax} {...generateTestId(SEND.MAX_BUTTON)} />
      }
    />
  ),
})

export default InputMaxValueField
