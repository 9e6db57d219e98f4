/*
 * Finds the slice record behind a tab, converts typed text to base units, and says what is wrong
 * with the amounts. mergeInput adds the record's name, and that name later picks the tab's set of
 * checks in inputErrors. A check yields a message or false, and the first message in the list is
 * shown. Limits that haven't been loaded raise no objection, except for a missing share, which
 * counts as none.
 */
import { Validator } from 'chain-sdk'
import { HEADER_TABS, INPUT_FIELDS, TRANSACTION_FEE, USER_FEES } from '@/constants/legacyLiquidity'
import { MESSAGES, MIN_INPUT } from '@/utils/exchange/dexConstants'
import { baseUnits } from '../trade/amountTexts'
import type { FieldName, LiquidityField, LiquidityState, LiquidityToken, MergedInput, TabName } from './liquidityTypes'

/**
 * Whatever is neither Add nor Remove falls to the withdrawal of fees.
 */
export const fieldOfTab = (tabName: TabName): FieldName => {
  if (tabName === HEADER_TABS.Add) return INPUT_FIELDS.ADD_POOL
  return tabName === HEADER_TABS.Remove ? INPUT_FIELDS.REMOVE_POOL : INPUT_FIELDS.WITHDRAW
}

/** The record of a tab, with its name. */
export const mergeInput = (fields: Pick<LiquidityState, 'tabName' | FieldName>): MergedInput => {
  new Validator('tabName', fields.tabName).required().string()
  // Looks at the records of all tabs, not just the current one.
  for (const name of Object.values(INPUT_FIELDS)) new Validator(name, fields[name]).required().object()
  const name = fieldOfTab(fields.tabName)
  // The name is written last, so nothing in the record can replace it; inputErrors depends on it.
  return { ...fields[name], name }
}

/** In base units. A coin without decimals keeps its fraction, so that the checks can object to it. */
export const parseInputWithText = ({ text, token }: { text: string; token?: LiquidityToken }): number =>
  baseUnits(text, token ?? {})

/** False while the limit isn't known. */
const exceeds = (value: number, limit?: number) => typeof limit === 'number' && value > limit

/**
 * Without a coin there is no objection, since the message needs its decimals.
 */
const tooSmall = (value: number, token?: LiquidityToken) =>
  !!token && value < MIN_INPUT && MESSAGES.GREATER_OR_EQUAL(MIN_INPUT, token.shadeDecimals)

/**
 * A balance equal to the fee is enough.
 */
const lacksFee = (fee: number, balance?: number) => exceeds(fee, balance) && MESSAGES.NOT_ENOUGH_QIV_NETWORK_FEE

/**
 * The order of the arguments is the order of priority; an empty string means no objection.
 */
const first = (...objections: (string | false)[]): string => objections.find(Boolean) || ''

export interface InputErrors {
  inputError: string
  outputError: string
}

/**
 * The fee is added to the input amount because both come out of inputBalance. It is also checked
 * alone and first: with a balance of 150 and a fee of 200, the user reads about the fee, not about
 * the amount. Only the input amount must be a whole number here.
 */
const contributeErrors = (field: LiquidityField): InputErrors => ({
  inputError: first(
    lacksFee(USER_FEES, field.inputBalance),
    exceeds(field.inputValue + USER_FEES, field.inputBalance) && MESSAGES.BALANCE_INSUFFICIENT,
    tooSmall(field.inputValue, field.inputToken),
    !Number.isInteger(field.inputValue) && MESSAGES.MUST_BE_INTEGER,
  ),
  outputError: first(
    exceeds(field.outputValue, field.outputBalance) && MESSAGES.BALANCE_INSUFFICIENT,
    tooSmall(field.outputValue, field.outputToken),
  ),
})

/**
 * Here the amounts are limited by the share in the pool, so the balance has to cover the fee
 * alone. A share of 0 or an unknown one blocks both amounts.
 */
const removeErrors = (field: LiquidityField): InputErrors => ({
  inputError: first(
    (!field.share || exceeds(field.inputValue, field.maxInputShare)) && MESSAGES.SHARE_INSUFFICIENT,
    lacksFee(TRANSACTION_FEE, field.inputBalance),
    tooSmall(field.inputValue, field.inputToken),
  ),
  outputError: first(
    (!field.share || exceeds(field.outputValue, field.maxOutputShare)) && MESSAGES.SHARE_INSUFFICIENT,
    tooSmall(field.outputValue, field.outputToken),
  ),
})

/**
 * Just one amount is typed, so outputError stays empty. An absent amount counts as 0 and is
 * refused, as is a fraction; a share of 1e9 - 1 doesn't cover a wanted 1e9.
 */
const withdrawErrors = ({ share, inputBalance, withdrawFeeValue: wanted = 0 }: LiquidityField): InputErrors => ({
  inputError: first(
    (!share || wanted > share) && MESSAGES.EARNED_FEE_INSUFFICIENT,
    lacksFee(TRANSACTION_FEE, inputBalance),
    (!wanted || !Number.isInteger(wanted)) && MESSAGES.WITH_DRAW_FEE_MUST_BE_AN_INTERGER_NUMBER,
  ),
  outputError: '',
})

/**
 * The keys are the field names, so a new field needs its checks here.
 */
const CHECKS = { addPool: contributeErrors, removePool: removeErrors, withDraw: withdrawErrors }

/** What is wrong with each of the two amounts; empty when nothing is. */
export const inputErrors = (input: MergedInput): InputErrors => CHECKS[input.name](input)
