import { memo, useContext, useLayoutEffect, useMemo, type ComponentType, type ReactElement } from 'react'
import { shallowEqual, useStore } from 'react-redux'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { firstError, hideRules, showRules, type Validate } from './fieldRules'
import { FormContext } from './FormContext'
import { blur, change, focus, isDirty, lifecycle, type FormValues } from './formSlice'

/** How a control reads and writes its value. */
export interface FieldInput<Value = unknown> {
  name?: string
  value?: Value
  onChange: (value: Value) => void
  onFocus?: () => void
  onBlur?: () => void
}

export interface FieldMeta {
  visited: boolean
  touched: boolean
  dirty: boolean
  /** The text of the first failing rule. */
  error?: string
}

interface Bound<Value> {
  input: FieldInput<Value>
  meta?: FieldMeta
}

interface FieldSettings<Value> {
  name: string
  /** A rule or a list of rules; the list may be a new one on every draw. */
  validate?: Validate<Value>
  /** Called with a new value once the form has it. */
  onChange?: (value: Value) => void
  onFocus?: () => void
  onBlur?: () => void
}

type FieldProps<Value, ControlProps> = FieldSettings<Value> & {
  component: ComponentType<ControlProps & Bound<Value>>
} & Omit<ControlProps, keyof FieldSettings<Value> | keyof Bound<Value>>

/** On the first draw the store hasn't got the form's initial values yet. */
const readField = (state: RootState, form: string, name: string, first?: FormValues) => {
  const found = state.form[form]
  const drawn = found?.started ? found : { values: first ?? found?.values ?? {}, initial: first ?? {} }
  const value = drawn.values[name]
  return {
    value,
    dirty: isDirty(value, drawn.initial[name]),
    visited: !!found?.visited[name],
    touched: !!found?.touched[name],
  }
}

/** Binds a control to one value of the form around it. It redraws only for changes of that value. */
const Field = <Value, ControlProps extends object>({
  name,
  component: Control,
  validate,
  onChange,
  onFocus,
  onBlur,
  ...rest
}: FieldProps<Value, ControlProps>): ReactElement => {
  const context = useContext(FormContext)
  if (!context) throw new Error(`The field "${name}" must stand inside a form made with createForm.`)
  const { form, initialValues } = context
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()
  const { value, visited, touched, dirty } = useAppSelector(
    state => readField(state, form, name, initialValues),
    shallowEqual,
  )
  const rules = validate as Validate | undefined
  const error = firstError(rules, value)

  useLayoutEffect(() => showRules(form, name, rules))
  useLayoutEffect(() => {
    // New rules may judge the same value otherwise.
    if (store.getState().form[form]?.errors[name] !== error) dispatch(lifecycle.setError(form, name, error))
  })
  useLayoutEffect(
    () => () => {
      hideRules(form, name)
      if (store.getState().form[form]?.errors[name]) dispatch(lifecycle.setError(form, name, undefined))
    },
    [dispatch, form, name, store],
  )

  const input = useMemo<FieldInput<Value>>(
    () => ({
      name,
      value: value as Value | undefined,
      onChange: next => {
        dispatch(change(form, name, next))
        onChange?.(next)
      },
      onFocus: () => {
        dispatch(focus(form, name))
        onFocus?.()
      },
      onBlur: () => {
        dispatch(blur(form, name))
        onBlur?.()
      },
    }),
    [dispatch, form, name, onBlur, onChange, onFocus, value],
  )
  const meta = useMemo<FieldMeta>(() => ({ visited, touched, dirty, error }), [dirty, error, touched, visited])

  const controlProps = rest as unknown as ControlProps
  return <Control {...controlProps} input={input} meta={meta} />
}

export default memo(Field) as typeof Field
