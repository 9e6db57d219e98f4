/*
 * Prepares the removal of a share and fills its two amounts, by typing, by percent or with the
 * whole share. All three ways take the share's largest amounts from `maxShareAmountSelector` and
 * write both fields at once through `actionWriteAmounts`, so the fields keep the share's ratio.
 * The calculation runs in base units, and `convertAmount` turns the result into text with the
 * coin's decimals.
 */
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import type { Thunk } from '@/utils/store/state'
import { parseInputWithText } from '../../models/maths'
import { actionFetch } from '../portfolio/portfolioActions'
import { actionGetBalance, actionWriteAmounts, otherField } from './flowActions'
import { formConfigsRemovePool } from './liquidityConstants'
import { actionFetchingRemovePool, type AmountField } from './liquiditySlice'
import { maxShareAmountSelector, tokenSelector } from './removePoolSelectors'
import { convertAmount, proportionOf } from './shareMaths'

/** Loads the shares, the tickets and the balances; each load shows its own failure. */
export const actionInitRemovePool = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  dispatch(actionFetchingRemovePool({ isFetching: true }))
  try {
    const { inputToken, outputToken } = tokenSelector(getState())
    // Without both coins there is nothing to load; the `finally` below still ends the fetching.
    if (!inputToken || !outputToken) return
    dispatch(actionGetBalance([inputToken.tokenId, outputToken.tokenId]))
    await Promise.all([dispatch(actionFetch()), dispatch(actionSetNFTTokenData())])
  } finally {
    dispatch(actionFetchingRemovePool({ isFetching: false }))
  }
}

/** Writes the text into its field, and into the other one what goes with it at the share's ratio. */
const changeOf =
  (field: AmountField) =>
  (text: string): Thunk =>
  (dispatch, getState) => {
    const coins = tokenSelector(getState())
    const { maxInputShare, maxOutputShare } = maxShareAmountSelector(getState())
    const most = { inputToken: maxInputShare, outputToken: maxOutputShare }
    const other = otherField(field)
    // For a share of 2 AAA and 1 USD, typing 0.5 AAA gives 500000000 × 1000000 / 2000000000 =
    // 250000, which is written as 0.25 USD.
    const originalNum = proportionOf(parseInputWithText({ text, token: coins[field] }), most[other], most[field])
    const linked = convertAmount({ originalNum, shadeDecimals: coins[other]?.shadeDecimals })
    // The typed text goes back unchanged, so that the user's own field is not reformatted while
    // typing.
    dispatch(actionWriteAmounts(formConfigsRemovePool, { [field]: text, [other]: linked }))
  }

export const actionChangeInputRemovePool = changeOf('inputToken')
export const actionChangeOutputRemovePool = changeOf('outputToken')

export const actionMaxRemovePool = (): Thunk => (dispatch, getState) => {
  // Takes the ready texts of the whole share, with no proportion to calculate.
  const { maxInputShareStr: inputToken, maxOutputShareStr: outputToken } = maxShareAmountSelector(getState())
  dispatch(actionWriteAmounts(formConfigsRemovePool, { inputToken, outputToken }))
}

export const actionChangePercentRemovePool =
  (percent: number): Thunk =>
  (dispatch, getState) => {
    const coins = tokenSelector(getState())
    const { maxInputShare, maxOutputShare } = maxShareAmountSelector(getState())
    // At 50 percent, 2000000000 base units of AAA become 1000000000, written as 1.
    const partOf = (most: number, field: AmountField) =>
      convertAmount({ originalNum: proportionOf(most, percent, 100), shadeDecimals: coins[field]?.shadeDecimals })
    dispatch(
      actionWriteAmounts(formConfigsRemovePool, {
        inputToken: partOf(maxInputShare, 'inputToken'),
        outputToken: partOf(maxOutputShare, 'outputToken'),
      }),
    )
  }
