/*
 * Draws the amount and coin of one side and turns the user's editing into requests for a quote.
 * Focus opens an edit, typing empties the opposite amount, and leaving the field asks for an
 * estimate based on this side. The isEditing flag links these handlers, so that a blur without an
 * open edit asks for nothing. The handlers read the store at the moment of the event, while the
 * drawing relies on selectors.
 */
import { memo, useMemo, useRef } from 'react'
import { useStore } from 'react-redux'
import RFTradeInputAmount from '@/components/form/RFTradeInputAmount'
import Field from '@/components/form/state/Field'
import { change } from '@/components/form/state/formSlice'
import { validator } from '@/components/form/validator'
import { routeNames } from '@/constants/routeNames'
import { isWholeOnly } from '@/screens/coins/models/isWholeOnly'
import type { CoinView } from '@/screens/coins/state/coinLookup'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { shortfallText } from '../../models/coinTexts'
import { actionEstimateTrade } from '../../state/swap/quoteActions'
import { actionSelectToken } from '../../state/swap/setUpActions'
import { formConfigs } from '../../state/swap/swapConstants'
import { sellInputTokenSelector, swapInfoSelector } from '../../state/swap/swapFormSelectors'
import { buytokenSelector, listPairsSelector, selltokenSelector, swapSelector } from '../../state/swap/swapSelectors'
import { actionSetFocusToken } from '../../state/swap/swapSlice'
import { maxAmountValidatorForSellInput } from '../../state/swap/swapValidators'

const { formName, selltoken, buytoken } = formConfigs

const isEditable = (state: RootState) => swapInfoSelector(state).editableInput

/** One side of the swap: its amount and its coin. */
const SwapAmountField = ({ side }: { side: typeof selltoken | typeof buytoken }) => {
  // Balance check, whole-number rule and maximum button belong to the selling side alone; the
  // buying side gets the plain amount rules.
  const isSell = side === selltoken
  const dispatch = useAppDispatch()
  const { getState } = useStore<RootState>()
  const { navigate } = useNavigation()
  const token = useAppSelector(isSell ? selltokenSelector : buytokenSelector)
  const editable = useAppSelector(isEditable)
  const shortfall = useAppSelector(state =>
    isSell ? maxAmountValidatorForSellInput(sellInputTokenSelector(state)) : undefined,
  )
  // Falsy while no coin is chosen or the amount is covered, and otherwise the text that the last
  // rule below returns as the field's error.
  const overBalance = token.tokenId && shortfall && shortfallText(token, shortfall)
  const amountRules = isSell && isWholeOnly(token) ? validator.combinedNanoAmount : validator.combinedAmount
  // The closure carries the message itself, so a new message needs a new array; otherwise the same
  // array is kept between renders.
  const rules = useMemo(() => [...amountRules, () => overBalance], [amountRules, overBalance])

  // A browser lets a read-only field take the focus, and a phone takes it from a field that turns read-only. Neither
  // is the end of an edit, and neither may replace the quote that the user asked for.
  const isEditing = useRef(false)
  // Focus on a read-only field leaves the flag down, so its later blur cannot ask for a quote. The
  // focused coin is stored in either case.
  const beginEdit = () => {
    isEditing.current = isEditable(getState())
    dispatch(actionSetFocusToken(swapSelector(getState())[side]))
  }
  // Typing opens an edit even if the focus did not. The opposite amount answered the old number,
  // so it is emptied: typing 5 to sell clears the amount to buy.
  const type = () => {
    isEditing.current = true
    dispatch(change(formName, isSell ? buytoken : selltoken, ''))
  }
  // Asks only if an edit is open and the field can still be edited at this moment. The flag drops
  // either way, so a second blur does not repeat the request.
  const endEdit = () => {
    if (isEditing.current && isEditable(getState())) void dispatch(actionEstimateTrade({ field: side }))
    isEditing.current = false
  }
  // The flag drops first: a blur that follows the press would otherwise ask for a quote on the
  // typed amount in place of the maximum.
  const sellAll = () => {
    isEditing.current = false
    void dispatch(actionEstimateTrade({ useMax: true }))
  }
  // Offers the pairs that have an id, minus this side's present coin. The coin of the opposite
  // side stays in the list and can be picked.
  const pickToken = () =>
    navigate(routeNames.SelectTokenModal, {
      data: listPairsSelector(getState()).filter(
        (coin): coin is CoinView => !!coin.tokenId && coin.tokenId !== token.tokenId,
      ),
      onPress: picked => dispatch(actionSelectToken(picked, side)),
    })

  return (
    <Field
      name={side}
      component={RFTradeInputAmount}
      testID={`swap-${side}`}
      label={isSell ? 'Amount to sell' : 'Amount to buy'}
      validate={rules}
      editableInput={editable}
      symbol={token.tokenId ? token.symbol : undefined}
      canSelectSymbol
      onPressSymbol={pickToken}
      hasInfinityIcon={isSell}
      onPressInfinityIcon={sellAll}
      onFocus={beginEdit}
      onChange={type}
      onBlur={endEdit}
    />
  )
}

export default memo(SwapAmountField)
