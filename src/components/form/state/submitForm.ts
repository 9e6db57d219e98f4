import { isPromise } from '@/utils/async/isPromise'
import type { Thunk } from '@/utils/store/state'
import { errorOf, shownFields } from './fieldRules'
import { selectFormValues, selectIsFormSubmitting } from './formSelectors'
import { lifecycle, type FormValues } from './formSlice'

/**
 * Marks the fields touched, so that each shows its error, and runs the action when there is none.
 * While an earlier submission is under way another press does nothing: it could send money twice.
 */
export const submitForm =
  <Values extends FormValues, Result>(form: string, action: (values: Values) => Result): Thunk<Result | undefined> =>
  (dispatch, getState) => {
    if (selectIsFormSubmitting(getState(), form)) return undefined
    const fields = shownFields(form)
    dispatch(lifecycle.touch(form, fields))
    const values = selectFormValues<Values>(getState(), form) as Values
    if (fields.some(field => errorOf(form, field, values[field]))) return undefined

    const result = action(values)
    if (isPromise(result)) {
      const end = () => void dispatch(lifecycle.setSubmitting(form, false))
      dispatch(lifecycle.setSubmitting(form, true))
      result.then(end, end)
    }
    return result
  }
