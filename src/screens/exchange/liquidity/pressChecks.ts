import { selectFieldValue, selectFormErrors } from '@/components/form/state/formSelectors'
import { focus } from '@/components/form/state/formSlice'
import type { RootState, Thunk } from '@/utils/store/state'
import { AMOUNT_FIELDS } from '../state/liquidity/liquidityConstants'
import type { AmountField } from '../state/liquidity/liquiditySlice'

/** The amount whose rule fails. Beside a text that is no number the other field is empty, and its error says less. */
const failingField = (state: RootState, formName: string): AmountField | undefined => {
  const errors = selectFormErrors(state, formName)
  const failing = AMOUNT_FIELDS.filter(field => errors[field])
  return failing.find(field => selectFieldValue(state, formName, field)) ?? failing[0]
}

export const amountsErrorOf = (state: RootState, formName: string) => {
  const failing = failingField(state, formName)
  return failing && selectFormErrors(state, formName)[failing]
}

/** Tells whether the amounts pass their rules; if not, shows the user which one fails. */
export const actionCheckAmounts =
  (formName: string): Thunk<boolean> =>
  (dispatch, getState) => {
    const failing = failingField(getState(), formName)
    if (failing) dispatch(focus(formName, failing))
    return !failing
  }
