import { selectFormErrors } from '@/components/form/state/formSelectors'
import { focus } from '@/components/form/state/formSlice'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import type { Thunk } from '@/utils/store/state'
import NFTTokenModal from '../components/tickets/NFTTokenModal'
import { AMOUNT_FIELDS } from '../state/liquidity/liquidityConstants'

/** Tells whether the amounts pass their rules and there is a ticket; if not, shows the user what is missing. */
export const actionCheckPress =
  (formName: string, hasTicket: boolean): Thunk<boolean> =>
  (dispatch, getState) => {
    const errors = selectFormErrors(getState(), formName)
    const failing = AMOUNT_FIELDS.find(field => errors[field])
    if (failing) dispatch(focus(formName, failing))
    else if (!hasTicket)
      dispatch(actionToggleModal({ visible: true, data: <NFTTokenModal />, shouldCloseModalWhenTapOverlay: true }))
    return !failing && hasTicket
  }
