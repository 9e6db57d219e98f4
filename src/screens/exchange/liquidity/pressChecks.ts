import { selectFormErrors } from '@/components/form/state/formSelectors'
import { focus } from '@/components/form/state/formSlice'
import type { Thunk } from '@/utils/store/state'
import { AMOUNT_FIELDS } from '../state/liquidity/liquidityConstants'

/** Tells whether the amounts pass their rules; if not, shows the user which one fails. */
export const actionCheckAmounts =
  (formName: string): Thunk<boolean> =>
  (dispatch, getState) => {
    const errors = selectFormErrors(getState(), formName)
    const failing = AMOUNT_FIELDS.find(field => errors[field])
    if (failing) dispatch(focus(formName, failing))
    return !failing
  }
