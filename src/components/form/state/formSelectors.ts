import type { RootState } from '@/utils/store/state'
import type { FormValues } from './formSlice'

const NO_VALUES: FormValues = {}
const NO_ERRORS: Record<string, string> = {}

/** Nothing while the field has no value. */
export const selectFieldValue = <Value = string>(
  state: Pick<RootState, 'form'>,
  form: string,
  field: string,
): Value | undefined => state.form[form]?.values[field] as Value | undefined

export const selectFormValues = <Values extends FormValues = FormValues>(
  state: RootState,
  form: string,
): Partial<Values> => (state.form[form]?.values ?? NO_VALUES) as Partial<Values>

/** The errors of the fields on screen, by field. */
export const selectFormErrors = (state: RootState, form: string): Record<string, string> =>
  state.form[form]?.errors ?? NO_ERRORS

/** Whether every field on screen passes its rules. */
export const selectIsFormValid = (state: RootState, form: string): boolean =>
  Object.keys(selectFormErrors(state, form)).length === 0

/** True until what the submit handler returned has settled. */
export const selectIsFormSubmitting = (state: RootState, form: string): boolean => !!state.form[form]?.submitting
