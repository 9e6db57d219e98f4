import isEqual from 'lodash/isEqual'
import { useCallback, useEffect, useLayoutEffect, useMemo, useRef, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useStore } from 'react-redux'
import { useAppDispatch, useAppSelector, type Dispatch, type RootState } from '@/utils/store/state'
import { FormContext } from './FormContext'
import { selectFormValues, selectIsFormSubmitting, selectIsFormValid } from './formSelectors'
import { lifecycle, type FormValues } from './formSlice'
import { submitForm } from './submitForm'

export interface FormOptions<Values extends FormValues = FormValues, Own = object> {
  form?: string
  initialValues?: Values
  /** Whether the values go when the form leaves the screen; true unless told otherwise. */
  destroyOnUnmount?: boolean
  /** Whether the values follow changed initial values. */
  enableReinitialize?: boolean
  /** Whether edited values survive such a change. */
  keepDirtyOnReinitialize?: boolean
  /** Called after every change of the values. */
  onChange?: (values: Partial<Values>, dispatch: Dispatch, props: Own, previousValues: Partial<Values>) => void
}

/** What the function that draws the form's content gets beside the screen's own properties. */
export interface FormHelpers<Values extends FormValues = FormValues> {
  /** Gives a press handler: it runs the action with the values when all fields pass, else shows their errors. */
  handleSubmit: <Result>(action: (values: Values) => Result) => () => Result | undefined
  submitting: boolean
  valid: boolean
  invalid: boolean
}

type FormProps<Values extends FormValues, Own> = Own &
  FormOptions<Values, Own> & {
    children: ReactNode | ((props: Own & FormHelpers<Values>) => ReactNode)
    style?: StyleProp<ViewStyle>
  }

/** How many forms of a name are mounted: screens on top of each other share the header's search form. */
const mounted = new Map<string, number>()

interface KeeperProps extends FormOptions {
  form: string
}

/** Starts and ends the form's state. Stands before the fields, so that its effects run before theirs. */
const FormKeeper = ({
  form,
  initialValues,
  destroyOnUnmount = true,
  enableReinitialize = false,
  keepDirtyOnReinitialize = false,
}: KeeperProps) => {
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()

  useLayoutEffect(() => {
    const state = store.getState().form[form]
    const changed = enableReinitialize && initialValues && !isEqual(initialValues, state?.initial)
    if (!state?.started || changed) dispatch(lifecycle.initialize(form, initialValues, keepDirtyOnReinitialize))
  })
  useLayoutEffect(() => {
    mounted.set(form, (mounted.get(form) ?? 0) + 1)
    return () => {
      const left = mounted.get(form)! - 1
      mounted.set(form, left)
      if (destroyOnUnmount && left === 0) dispatch(lifecycle.destroy(form))
    }
  }, [destroyOnUnmount, dispatch, form])
  return null
}

const ChangeListener = ({
  form,
  report,
}: {
  form: string
  report: (values: FormValues, previous: FormValues) => void
}) => {
  const values = useAppSelector(state => (state.form[form]?.started ? selectFormValues(state, form) : undefined))
  const previous = useRef(values)
  useEffect(() => {
    const before = previous.current
    previous.current = values
    if (values && before && values !== before) report(values, before)
  })
  return null
}

/**
 * Makes the component of one named form; its properties may overrule the options.
 *
 *     const SendForm = createForm('formSend', { initialValues: { amount: '' } })
 *
 *     <SendForm>
 *       {({ handleSubmit, invalid }) => (
 *         <>
 *           <Field name="amount" component={InputField} validate={validator.combinedAmount} />
 *           <ButtonBasic title="Send" disabled={invalid} onPress={handleSubmit(send)} />
 *         </>
 *       )}
 *     </SendForm>
 *
 * Screens read and write the values from outside with `formSelectors` and the actions of `formSlice`.
 */
export const createForm = <Own extends object = object, Values extends FormValues = FormValues>(
  name: string,
  options: FormOptions<Values, Own> = {},
) => {
  const Form = ({ children, style, ...rest }: FormProps<Values, Own>) => {
    const props = rest as unknown as Own & FormOptions<Values, Own>
    const { form = name, onChange, ...settings } = { ...options, ...props }
    const { initialValues } = settings
    const dispatch = useAppDispatch()
    const submitting = useAppSelector(state => selectIsFormSubmitting(state, form))
    const valid = useAppSelector(state => selectIsFormValid(state, form))
    const context = useMemo(() => ({ form, initialValues }), [form, initialValues])
    const handleSubmit = useCallback<FormHelpers<Values>['handleSubmit']>(
      action => () => dispatch(submitForm(form, action)),
      [dispatch, form],
    )
    return (
      <FormContext value={context}>
        <View style={style}>
          <FormKeeper form={form} {...settings} />
          {typeof children === 'function'
            ? children({ ...props, handleSubmit, submitting, valid, invalid: !valid })
            : children}
          {onChange && (
            <ChangeListener
              form={form}
              report={(values, previous) =>
                onChange(values as Partial<Values>, dispatch, props, previous as Partial<Values>)
              }
            />
          )}
        </View>
      </FormContext>
    )
  }
  Form.displayName = `Form(${name})`
  return Form
}
