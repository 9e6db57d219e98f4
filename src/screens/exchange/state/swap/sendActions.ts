/*
 * Turns what the swap form shows into a request, pancake's in one shape and the others' in
 * another, and sends it. The entry is actionFetchSwap: it refuses while a swap runs or the button
 * is disabled, raises the swaping flag and awaits send, which works from one snapshot of the state
 * and pays through payOnce. Afterwards it drops the quotes, if they are still the newest, then
 * lowers the flag and reloads the history. watchSwap builds the same requests and compares them
 * over time, so whatever would alter the sent swap shows up as a change.
 */
import isEqual from 'lodash/isEqual'
import { isMaybeSent, PrivacyVersion, type PancakeTradeRequest, type SwapRequest, type TxResult } from 'chain-sdk'
import { selectFormValues } from '@/components/form/state/formSelectors'
import { change, reset } from '@/components/form/state/formSlice'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { followIncoming } from '@/screens/coins/state/tokenActions'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { payOnce } from '@/services/payOnce'
import { inBackground } from '@/utils/async/inBackground'
import { typedUnits } from '@/utils/numbers/userNumber'
import type { RootState, Thunk } from '@/utils/store/state'
import { showFailure } from '../../models/failureText'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { forgetQuotes } from './fillActions'
import { actionFetchHistory } from './historyActions'
import { watchQuote } from './platformQuotes'
import { FORM_SWAP, formConfigs } from './swapConstants'
import { feetokenDataSelector, inputAmountSelector, swapInfoSelector } from './swapFormSelectors'
import { findTokenPancakeByIdSelector, platformIdSelectedSelector, swapSelector } from './swapSelectors'
import { actionFetchingSwap, KEYS_PLATFORMS_SUPPORTED } from './swapSlice'
import type { SwapSide } from './swapTypes'

/** A field in base units, with every digit that it shows. */
const digitsOf = (state: RootState, side: SwapSide): string => {
  // Reads the text and not the side's `originalAmount`, which is a double: with 9 decimals,
  // 9007199.254740993 is 9007199254740993 units, which a double cannot hold exactly. toFixed()
  // without an argument writes plain digits, never an exponent.
  const { amountText, shadeDecimals } = inputAmountSelector(state)(side)
  return typedUnits(amountText, shadeDecimals).toFixed()
}

const swapRequestOf = (state: RootState): SwapRequest => {
  const { selltoken, buytoken } = swapSelector(state)
  const { origininalFeeAmount, tradePath = [], feetoken } = feetokenDataSelector(state)
  return {
    transfer: { fee: MAX_FEE_PER_TX, info: '' },
    extra: {
      tokenIDToSell: selltoken,
      sellAmount: digitsOf(state, 'selltoken'),
      tokenIDToBuy: buytoken,
      tradingFee: origininalFeeAmount,
      tradePath,
      feetoken,
      version: PrivacyVersion.ver2,
      minAcceptableAmount: digitsOf(state, 'buytoken'),
    },
  }
}

const pancakeRequestOf = (state: RootState): PancakeTradeRequest => {
  const { selltoken, buytoken } = swapSelector(state)
  const { origininalFeeAmount, tradePath = [], feetoken, feeDataByPlatform } = feetokenDataSelector(state)
  const { tradeID = '', feeAddress = '', signAddress } = feeDataByPlatform
  // One value serves both the burn and the trade, so the two payloads cannot name different
  // amounts. The tradeID is shared in the same way: as `info` in the burn and under its own name
  // in the trade.
  const sold = digitsOf(state, 'selltoken')
  return {
    burningPayload: {
      originalBurnAmount: sold,
      tokenID: selltoken,
      signKey: signAddress,
      feeAddress,
      tradeFee: origininalFeeAmount,
      info: tradeID,
      feeToken: feetoken,
    },
    tradePayload: {
      tradeID,
      srcTokenID: selltoken,
      destTokenID: buytoken,
      paths: tradePath.join(','),
      srcQties: sold,
      expectedDestAmt: digitsOf(state, 'buytoken'),
      isNative: findTokenPancakeByIdSelector(state)(buytoken)?.contracId === CONSTANT_COMMONS.ETH_TOKEN_ADDRESS,
    },
  }
}

/** Gives a function that tells whether the form still shows the swap of now, and for the same account. */
export const watchSwap = (getState: () => RootState): (() => boolean) => {
  // The account stands beside the request because the request does not carry it, and the form
  // values because the slippage, for one, is not in the request either.
  const shown = () => {
    const state = getState()
    const isPancake = platformIdSelectedSelector(state) === KEYS_PLATFORMS_SUPPORTED.pancake
    const request = isPancake ? pancakeRequestOf(state) : swapRequestOf(state)
    return [defaultAccountSelector(state).PaymentAddress, selectFormValues(state, FORM_SWAP), request]
  }
  // Taken once, when the watch starts. The requests are built anew on each call, so only a deep
  // comparison can find them equal.
  const watched = shown()
  return () => isEqual(shown(), watched)
}

/** Account, pair, amounts and route all come from the one state that was on screen at the press. */
const send = (): Thunk<Promise<TxResult>> => async (dispatch, getState) => {
  // Read before the first wait. What the user changes while the client loads does not reach the
  // request, the payer or the keys below.
  const state = getState()
  const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
  const { selltoken, buytoken } = swapSelector(state)
  const payer = defaultAccountSelector(state).PaymentAddress
  const swap = ['swap', payer, selltoken, buytoken]
  // Handed over unevaluated: the request is built when payOnce calls it, still from the snapshot
  // above.
  const pay = () =>
    platformIdSelectedSelector(state) === KEYS_PLATFORMS_SUPPORTED.pancake
      ? client.createAndSendTradeRequestPancakeTx(pancakeRequestOf(state))
      : client.createAndSendSwapRequestTx(swapRequestOf(state))
  // The first key ends in the sold amount, the further one in the bought amount. The word 'for'
  // keeps them apart: selling 1000 gives [..., '1000'], buying 1000 gives [..., 'for', '1000'].
  return payOnce([...swap, digitsOf(state, 'selltoken')], pay, [[...swap, 'for', digitsOf(state, 'buytoken')]])
}

/** Sends the swap that the form shows; gives nothing when none was sent. A quote serves for one swap. */
export const actionFetchSwap = (): Thunk<Promise<TxResult | undefined>> => async (dispatch, getState) => {
  const { swaping, disabledBtnSwap } = swapInfoSelector(getState())
  // Stands before the try on purpose. Inside it, a second press would run the finally block and
  // lower the flag of the swap that is still under way.
  if (swaping) return undefined
  // Started before the send and asked after it, so quotes are dropped only if no newer ones have
  // taken their place meanwhile.
  const { isNewest } = watchQuote(getState)
  try {
    // Leaves through the finally block, so even a refused press reloads the history.
    if (disabledBtnSwap) return undefined
    dispatch(actionFetchingSwap(true))
    const showBought = dispatch(followIncoming([swapSelector(getState()).buytoken]))
    // showBought runs whether the send succeeds or fails; a failure then goes on to the catch
    // below.
    const result = await dispatch(send()).finally(showBought)
    if (isNewest()) dispatch(forgetQuotes())
    return result
  } catch (error) {
    showFailure(error)
    // The swap may have gone out although the call failed, so its quotes are used up as after a
    // success, and the form is emptied too. After other errors the form and quotes stay for
    // another try.
    if (isMaybeSent(error) && isNewest()) {
      dispatch(forgetQuotes())
      // Emptied field by field it would ask for an amount again, in red.
      const { slippagetolerance } = selectFormValues(getState(), FORM_SWAP)
      // The slippage had to be read before this line, since the reset clears it with the other
      // fields.
      dispatch(reset(FORM_SWAP))
      dispatch(change(FORM_SWAP, formConfigs.slippagetolerance, slippagetolerance))
    }
    return undefined
  } finally {
    dispatch(actionFetchingSwap(false))
    // Not awaited, so the caller gets its result without waiting for the history.
    inBackground(dispatch(actionFetchHistory()))
  }
}
