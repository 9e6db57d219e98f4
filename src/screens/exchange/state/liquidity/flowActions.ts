import { change, reset } from '@/components/form/state/formSlice'
import { QIV_ID } from '@/constants/tokenIds'
import { loadBalance } from '@/screens/coins/state/loadBalance'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { AMOUNT_FIELDS } from './liquidityConstants'
import { actionSetContributeID, liquiditySelector, type AmountField } from './liquiditySlice'

/** Starts the loads without waiting for them, and that of QIV, in which every flow pays its fee. */
export const actionGetBalance =
  (tokenIds: readonly (string | undefined)[] = []): Thunk =>
  dispatch => {
    for (const id of new Set([...tokenIds, QIV_ID])) if (id) inBackground(dispatch(loadBalance(id)))
  }

export const actionWriteAmounts =
  ({ formName }: { formName: string }, texts: Partial<Record<AmountField, string>>): Thunk =>
  dispatch => {
    for (const field of AMOUNT_FIELDS) dispatch(change(formName, field, texts[field]))
  }

/** Amounts and a ticket that were chosen for one account must not be sent by the next. */
export const actionLeaveAccount =
  (formName: string): Thunk =>
  (dispatch, getState) => {
    dispatch(reset(formName))
    const { poolId, nftId } = liquiditySelector(getState()).contribute
    if (nftId) dispatch(actionSetContributeID({ poolId, nftId: '' }))
  }

export const otherField = (field: AmountField): AmountField => (field === 'inputToken' ? 'outputToken' : 'inputToken')
