/*
 * Asks the exchange for a new pool's rate and amplifier once the user has stopped typing, and
 * stores both together. `actionCheckCreatePoolRate` reads the form, marks the record as typing and
 * hands a question to the debounced `checkRate`. The latest question is kept in `lastQuestion`,
 * shared by the whole module, and an answer is used only if it belongs to that question and the
 * coins are still the same.
 */
import debounce from 'lodash/debounce'
import { ExHandler } from '@/errors/ExHandler'
import { Decimal } from '@/utils/numbers/decimal'
import type { Dispatch, RootState, Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { createPoolSelector } from './createPoolSelectors'
import { actionSetRateCreatePool, actionSetTypingCreatePool, liquiditySelector } from './liquiditySlice'

// The exchange names the market rate and the amplifier of a new pool.

interface RateQuestion {
  inputToken: string
  outputToken: string
  /** Base units. */
  inputAmount: number
  outputAmount: number
  /** The user's press waits for it, so an empty answer is a failure. */
  isRequired?: boolean
}

const TYPING_PAUSE = 1000
const AMP_UNIT = 10_000
const NO_RATE = 'The market rate of these coins could not be checked. Please try again.'

/**
 * Compared by identity, so a repeated question with equal contents still replaces the earlier one.
 */
let lastQuestion: RateQuestion | undefined

const checkRate = async (dispatch: Dispatch, getState: () => RootState, question: RateQuestion) => {
  const { inputToken, outputToken, inputAmount, outputAmount, isRequired } = question
  // The coins are compared as well, because they can change without a new question being asked,
  // for instance when an amount is empty.
  const isWanted = () => {
    const shown = liquiditySelector(getState()).createPool
    return lastQuestion === question && shown.inputToken === inputToken && shown.outputToken === outputToken
  }
  try {
    const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
    const answer = await client.rpcTradeService.apiCheckRate({
      token1: inputToken,
      token2: outputToken,
      amount1: inputAmount,
      amount2: outputAmount,
    })
    if (!isWanted()) return
    // A missing answer becomes NaN, which fails the test below just as 0 does. A `maxAmp` of 0.5
    // becomes 5000.
    const amp = new Decimal(answer?.maxAmp ?? NaN).times(AMP_UNIT).toNumber()
    if (amp) dispatch(actionSetRateCreatePool({ rate: answer.rate, amp }))
    else if (isRequired) new ExHandler(NO_RATE).showErrorToast()
  } catch (error) {
    if (isWanted()) new ExHandler(error).showErrorToast()
  } finally {
    // Looks at the question alone, not at the coins: if they changed and nothing newer was asked,
    // no other check would end the typing. A newer question ends it itself.
    if (lastQuestion === question) dispatch(actionSetTypingCreatePool({ isTyping: false }))
  }
}

export const debouncedGetCreatePoolRate = debounce(checkRate, TYPING_PAUSE)

/** From here on the answers to all earlier questions are void. */
export const asyncActionDebounced =
  (question: RateQuestion, debounced: typeof debouncedGetCreatePoolRate): Thunk =>
  (dispatch, getState) => {
    lastQuestion = question
    // The promise can be dropped, since `checkRate` shows its own errors.
    void debounced(dispatch, getState, question)
  }

/** Starts the check for what the form holds, if that is two coins and two amounts. */
export const actionCheckCreatePoolRate =
  ({ isRequired = false } = {}): Thunk =>
  (dispatch, getState) => {
    const amounts = createPoolSelector.amountsSelector(getState())
    const { tokenId: inputToken, originalInputAmount: inputAmount = 0 } = amounts.inputToken
    const { tokenId: outputToken, originalInputAmount: outputAmount = 0 } = amounts.outputToken
    if (!inputToken || !outputToken || inputAmount <= 0 || outputAmount <= 0) return
    dispatch(actionSetTypingCreatePool({ isTyping: true }))
    debouncedGetCreatePoolRate.cancel()
    const question = { inputToken, inputAmount, outputToken, outputAmount, isRequired }
    dispatch(asyncActionDebounced(question, debouncedGetCreatePoolRate))
  }
