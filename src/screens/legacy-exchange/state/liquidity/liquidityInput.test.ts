/*
 * Checks how typed text becomes base units, and which objections each tab raises to its amounts.
 * The second table changes a few values of a prepared store and reads the errors through the
 * selectors, along with the state of the button.
 */
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { createLiquidityStore, qiv, usd, whole } from '../../testing/liquidityStore'
import { fieldOfTab, parseInputWithText } from './liquidityInput'
import { disableButton, inputViewValidatorSelector } from './liquiditySelectors'
import { actionChangeTab, actionUpdateFieldValue } from './liquiditySlice'
import type { LiquidityField, LiquidityToken, TabName } from './liquidityTypes'

// Digits beyond the coin's decimals are cut, not rounded: 1.9 units become 1. The coin `whole`
// keeps its 1.5, so that the integer check can refuse it.
test.each<[string, LiquidityToken, number]>([
  ['1,000.5', qiv, 1_000_500_000_000],
  ['0.0000000019', qiv, 1],
  ['', qiv, 0],
  ['much', qiv, 0],
  ['1.5', whole, 1.5],
])('"%s" in base units', (text, token, units) => {
  expect(parseInputWithText({ text, token })).toBe(units)
})

const { BALANCE_INSUFFICIENT: POOR, NOT_ENOUGH_QIV_NETWORK_FEE: NO_FEE, SHARE_INSUFFICIENT: NO_SHARE } = MESSAGES
/**
 * Limits at which the prepared amounts pass; rows below overstep them by one unit or take the
 * share away.
 */
const share = { share: 5, maxInputShare: 2e9, maxOutputShare: 10 }

// The balances 1e9 + 200 and 1e9 + 199 lie on either side of amount plus fee, so the exact sum is
// enough. In the first row the balances aren't known, and nothing is objected to.
test.each<[TabName, Partial<LiquidityField>, string, string]>([
  ['Contribute', {}, '', ''],
  ['Contribute', { inputBalance: 1e9 + 200, outputBalance: 10 }, '', ''],
  ['Contribute', { inputBalance: 1e9 + 199, outputBalance: 9 }, POOR, POOR],
  ['Contribute', { inputBalance: 150 }, NO_FEE, ''],
  ['Contribute', { inputValue: 2.5 }, MESSAGES.MUST_BE_INTEGER, ''],
  ['Contribute', { outputValue: 0 }, '', 'Please enter a number greater than or equal to 0.000001.'],
  ['Remove', share, '', ''],
  ['Remove', { ...share, share: 0 }, NO_SHARE, NO_SHARE],
  ['Remove', { ...share, inputValue: 2e9 + 1, outputValue: 11 }, NO_SHARE, NO_SHARE],
  ['Remove', { ...share, inputBalance: 99 }, NO_FEE, ''],
  ['Withdraw', { share: 1e9, outputValue: 0 }, '', ''],
  ['Withdraw', { share: 1e9 - 1 }, MESSAGES.EARNED_FEE_INSUFFICIENT, ''],
  ['Withdraw', { share: 1e9, inputBalance: 0 }, NO_FEE, ''],
  ['Withdraw', { share: 1e9, withdrawFeeValue: 0 }, MESSAGES.WITH_DRAW_FEE_MUST_BE_AN_INTERGER_NUMBER, ''],
])('%s with %j', (tabName, field, inputError, outputError) => {
  const store = createLiquidityStore()
  store.dispatch(actionChangeTab({ tabName }))
  // The row's values are spread last, so they can override the output amount of 10. They must go
  // to the field of the tab just opened, because the selectors read that one.
  store.dispatch(actionUpdateFieldValue({ name: fieldOfTab(tabName), outputToken: usd, outputValue: 10, ...field }))
  expect(inputViewValidatorSelector(store.getState())).toEqual({ inputError, outputError })
  // The button is disabled exactly when one of the two amounts has an objection.
  expect(disableButton(store.getState())).toBe(!!(inputError || outputError))
})
