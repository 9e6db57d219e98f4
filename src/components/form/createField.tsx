import { memo, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import RFError from './RFError'
import { rfStyled } from './rfStyled'
import type { FieldInput, FieldMeta } from './state/Field'
import { useError } from './useError'

interface FrameProps<ControlProps> {
  meta?: FieldMeta
  /** Styles the field's column, not the control. */
  style?: StyleProp<ViewStyle>
  /** Laid over the other properties of the control. */
  componentProps?: Partial<ControlProps>
  /** Shown once the field was visited, while it has no error. */
  warning?: string
}

interface FieldKind<Value, ControlProps> {
  fieldName: string
  render: (props: ControlProps & { input: FieldInput<Value> }, meta?: FieldMeta) => ReactNode
}

/**
 * Turns a control into a field with its error and warning underneath. All fields show them by one rule:
 * the error once the field was visited, touched or changed, the warning only once it was visited or touched.
 */
export const createField = <Value, ControlProps extends object>({
  fieldName,
  render,
}: FieldKind<Value, ControlProps>) => {
  const FormField = ({
    meta,
    style,
    componentProps,
    warning,
    ...rest
  }: Omit<ControlProps, keyof FrameProps<ControlProps>> & FrameProps<ControlProps> & { input: FieldInput<Value> }) => {
    const seen = meta?.visited || meta?.touched
    const error = useError(seen || meta?.dirty ? meta?.error : '')
    const control = { ...rest, ...componentProps } as unknown as ControlProps & { input: FieldInput<Value> }
    return (
      <View style={[rfStyled.container, style]}>
        {render(control, meta)}
        <RFError errMsg={error} />
        {seen && !meta?.error && <RFError errMsg={warning} style={rfStyled.warningText} />}
      </View>
    )
  }
  FormField.displayName = fieldName
  return memo(FormField)
}
