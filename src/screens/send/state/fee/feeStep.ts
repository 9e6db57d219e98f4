/*
 * Runs the fee step of the send form, from the typed inputs to a bridge quote and a network fee in
 * the store. `actionFetchFee` leads: it opens a step, sets up the kind of screen, has the address
 * checked, asks for the quote and sets the network fee last. Each thunk takes a `watchStep` check
 * before it waits and asks it again before it writes, so a slow reply can't overwrite the results
 * of a newer step. The quote is stored with a key of its inputs.
 */
import uniqueId from 'lodash/uniqueId'
import { holdsSecret } from 'chain-sdk'
import { ErrorCode } from '@/errors/ErrorCode'
import type { Failure } from '@/errors/Failure'
import type { SelectedPrivacy } from '@/screens/coins/models/SelectedPrivacy'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { estimateUserFees, genCentralizedWithdrawAddress } from '@/screens/shield/api/unshieldApi'
import { defaultAccountSelector, signPublicKeyEncodeSelector } from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { getMinMaxWithdrawAmount } from '@/services/depositLimits'
import { addressFault } from '@/services/wallet/addressFault'
import { convertUtils } from '@/utils/numbers/convertUtils'
import type { Thunk } from '@/utils/store/state'
import { apiCheckValidAddress } from '../../api/addressCheckApi'
import { toAmountText, toBaseUnits } from '../../models/amounts'
import { bridgeOrderOf, quoteKey, type UnshieldInputs } from '../../models/bridgeOrder'
import { isPayableIn, MAX_FEE_PER_TX } from '../../models/fee'
import type { ScreenKind } from '../../models/feeTypes'
import {
  actionBeginStep,
  actionFetchedValidAddr,
  actionFetchFailUserFees,
  actionFetchingFee,
  actionFetchingUserFees,
  actionInitFetched,
  actionQuotedFor,
} from './estimateFeeSlice'
import { actionFetchedUserFees } from './feeCreators'
import { estimateFeeSelector, feeDataSelector, watchStep } from './feeSelectors'
import { actionHandleFeeEst } from './networkFee'

export interface FeeInputs extends UnshieldInputs {
  /** QIV on the outside network that the user chose. */
  childSelectedPrivacy?: SelectedPrivacy
}

/** Sets the kind of the screen, with its rate and its smallest amount. */
export const actionInitEstimateFee =
  ({ screen = 'Send' }: { screen?: ScreenKind } = {}): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { tokenId, shadeDecimals } = selectedPrivacy(getState())
    // Without a wallet, an account name or a coin, `init` stays off, and the form stays behind its
    // loading sheet.
    if (!walletSelector(getState()) || !defaultAccountSelector(getState()).name || !tokenId) return
    const isNewest = watchStep(getState)
    // One base unit, the smallest amount there is. It stands if the service names no limit or the
    // request fails.
    let minAmount = 1
    try {
      const [least] = screen === 'UnShield' ? await getMinMaxWithdrawAmount(tokenId) : []
      if (least) minAmount = Math.max(convertUtils.toOriginalAmount(least, shadeDecimals), 1)
    } finally {
      // In `finally`, so that a failed request for the limit still leaves the state ready, with
      // the right screen and rate. The error is passed on afterwards.
      if (isNewest())
        dispatch(
          actionInitFetched({
            screen,
            rate: screen === 'UnShield' ? 2 : 1,
            minAmount,
            minAmountText: toAmountText(minAmount, shadeDecimals),
            isAddressValidated: true,
            isValidETHAddress: true,
          }),
        )
    }
  }

/** Asks whether the bridge can pay to an outside address. Gives nothing where there is nothing to ask yet. */
export const actionValAddr =
  (address = '', childSelectedPrivacy?: SelectedPrivacy): Thunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const coin = childSelectedPrivacy ?? selectedPrivacy(getState())
    // `undefined` is not a yes: `actionFetchFee` asks for a quote only after a true answer.
    if (!feeDataSelector(getState()).isUnShield || (!childSelectedPrivacy && coin.isMainCrypto)) return undefined
    const isNewest = watchStep(getState)
    // A failed check doesn't mark the address as wrong. The flag stays true and the error goes to
    // the caller. A blank address also counts as valid, without a request.
    let isAddressValidated = true
    try {
      if (address.trim()) isAddressValidated = !!(await apiCheckValidAddress(address.trim(), coin.currencyType))
      return isAddressValidated
    } finally {
      if (isNewest()) dispatch(actionFetchedValidAddr({ isAddressValidated, isValidETHAddress: true }))
    }
  }

/** Fetches the bridge's quote, and remembers for which inputs it was made. */
export const actionFetchUserFees =
  (inputs: FeeInputs): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Depends on the screen kind already being stored, so `actionInitEstimateFee` has to finish
    // first.
    const { isUnShield, isUsedQIVFee } = feeDataSelector(getState())
    if (!isUnShield) return
    const coin = inputs.childSelectedPrivacy ?? selectedPrivacy(getState())
    const order = { ...bridgeOrderOf(coin, inputs), signPublicKeyEncode: signPublicKeyEncodeSelector(getState()) }
    const isNewest = watchStep(getState)
    dispatch(actionFetchingUserFees())
    try {
      const quote = await (coin.isDecentralized
        ? estimateUserFees(order)
        : genCentralizedWithdrawAddress({ ...order, memo: inputs.memo }))
      // A reply without a fee address, or with no fee in the chosen unit, is treated like a failed
      // request and goes through the `catch` below.
      if (!quote?.FeeAddress || !isPayableIn(quote, isUsedQIVFee)) throw new Error('The bridge made no offer')
      if (!isNewest()) return
      dispatch(actionFetchedUserFees(quote))
      // Stored only after the quote itself, so the key never stands for a quote that isn't there
      // yet.
      dispatch(actionQuotedFor(quoteKey(coin, inputs)))
    } catch (cause) {
      if (!isNewest()) return
      // A missing memo isn't thrown. It is stored as `isMemoRequired`, and the step ends normally;
      // any other failure is thrown with its cause attached.
      const needsMemo = (cause as Failure | undefined)?.code === ErrorCode.api_bnb_memo_required
      dispatch(actionFetchFailUserFees(needsMemo))
      if (!needsMemo) throw new Error('Enter a smaller amount to generate a more accurate fee estimation', { cause })
    }
  }

/**
 * The fee step. The newest one always ends with the network fee set, and then passes its failure on; one that was
 * overtaken writes nothing more and fails with nothing.
 */
export const actionFetchFee =
  ({ screen, ...inputs }: FeeInputs & { screen: ScreenKind }): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { amount, address, childSelectedPrivacy } = inputs
    const coin = childSelectedPrivacy ?? selectedPrivacy(getState())
    // Comes before the inputs are checked, so even an emptied amount voids the last quote and
    // overtakes the step under way.
    dispatch(actionBeginStep(uniqueId()))
    // Must follow `actionBeginStep`: taken earlier, it would watch the previous step and report
    // this one as overtaken.
    const isNewest = watchStep(getState)
    try {
      const { init } = estimateFeeSelector(getState())
      // This and the later early returns still pass through `finally`, so the network fee is set
      // even when there is nothing to quote.
      if (!init || !address || !coin.tokenId || !toBaseUnits(amount, coin.shadeDecimals)) return
      dispatch(actionFetchingFee())
      await dispatch(actionInitEstimateFee({ screen }))
      // A plain send needs only the network fee, and so does a coin that can't be withdrawn.
      if (!isNewest() || !coin.isWithdrawable || screen !== 'UnShield') return
      // Checked locally before any request, so a malformed address or a memo that holds a secret
      // isn't sent out.
      if (addressFault(address, coin.currencyType) || holdsSecret(inputs.memo ?? '')) return
      const isAccepted = await dispatch(actionValAddr(address, childSelectedPrivacy))
      if (isAccepted && isNewest()) await dispatch(actionFetchUserFees(inputs))
    } catch (error) {
      // The failure of an overtaken step is dropped, so the user sees no error about inputs that
      // have since changed.
      if (isNewest()) throw error
    } finally {
      // Runs after the quote has been stored, so the total can include the bridge's part.
      if (isNewest()) dispatch(actionHandleFeeEst({ feeEst: MAX_FEE_PER_TX }))
    }
  }
