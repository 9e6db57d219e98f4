/*
 * Fills in the second amount once both coins are read, by dispatching the typed field's own change
 * action again with the text it already holds.
 */
import { useEffect } from 'react'
import { useStore } from 'react-redux'
import { selectFieldValue } from '@/components/form/state/formSelectors'
import { typedCoins } from '@/utils/numbers/userNumber'
import { useAppDispatch, type RootState, type Thunk } from '@/utils/store/state'
import type { TokenPairViews } from '../state/liquidity/amountInputs'
import { AMOUNT_FIELDS } from '../state/liquidity/liquidityConstants'
import type { AmountField } from '../state/liquidity/liquiditySlice'

/** What was typed before both coins' decimals were known has left the other field at 0: once they are, it follows. */
export const useLateCoins = (
  formName: string,
  coins: TokenPairViews,
  changes: Record<AmountField, (text: string) => Thunk>,
) => {
  const dispatch = useAppDispatch()
  // Texts are read inside the effect, so typing doesn't run it again.
  const { getState } = useStore<RootState>()
  // A missing coin counts as unread too.
  const areRead = AMOUNT_FIELDS.every(field => coins[field]?.isUnread === false)
  useEffect(() => {
    if (!areRead) return
    const textOf = (field: AmountField) => selectFieldValue(getState(), formName, field) ?? ''
    // Exactly one positive amount is needed: "5" beside "0" is followed, while "5" beside "2" is
    // left alone.
    const [typed, ...others] = AMOUNT_FIELDS.filter(field => typedCoins(textOf(field)).gt(0))
    // `changes` should keep its identity between renders, since a new object runs the effect
    // again.
    if (typed && !others.length) dispatch(changes[typed](textOf(typed)))
  }, [areRead, formName, changes, dispatch, getState])
}
