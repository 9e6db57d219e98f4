import { selectFormValues, selectIsFormValid } from '@/components/form/state/formSelectors'
import { SelectedPrivacy } from '@/screens/coins/models/SelectedPrivacy'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { listsRead } from '@/screens/coins/state/tokenSelectors'
import { addressFault } from '@/services/wallet/addressFault'
import { checkOldPaymentAddress, checkPaymentAddress } from '@/services/wallet/paymentAddress'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { toBaseUnits } from '../models/amounts'
import { quoteKey } from '../models/bridgeOrder'
import { estimateFeeSelector, feeDataSelector } from './fee/feeSelectors'
import { formName as feeFormName } from './fee/networkFee'

export const formName = 'formSend'

export type SendValues = {
  amount: string
  toAddress: string
  /** The note of a send; it goes onto the chain. */
  message?: string
  /** What an exchange needs to credit an unshield; it goes to the bridge. */
  memo?: string
  /** The outside network for QIV, as text. */
  currencyType?: string
}

export const sendValuesSelector = (state: RootState) => selectFormValues<SendValues>(state, formName)

/** Where the address in the To field leads. */
export const addressKindSelector = createSelector(
  [
    (state: RootState) => sendValuesSelector(state).toAddress ?? '',
    selectedPrivacy,
    (state: RootState) => listsRead(state) !== 'read',
  ],
  (address, coin, areRecordsMissing) => {
    const isQuorlanAddress = !!address && checkPaymentAddress(address)
    const isInside = isQuorlanAddress || checkOldPaymentAddress(address)
    const isExternalAddress = !!address && !isInside && !!coin.isWithdrawable
    return {
      /** It leads out of the chain, and nobody knows yet whether the coin can go there. */
      isUnclear: !!address && !isInside && !coin.isWithdrawable && areRecordsMissing,
      isQuorlanAddress,
      isExternalAddress,
      isUnshieldPegQIV: isExternalAddress && !!coin.isMainCrypto,
      fault: isExternalAddress ? addressFault(address, coin.currencyType) : undefined,
    }
  },
)

/** QIV as it is on the outside network that the user chose; nothing for any other payment. */
export const childCoinSelector = createSelector(
  [
    (state: RootState) => addressKindSelector(state).isUnshieldPegQIV,
    (state: RootState) => Number(sendValuesSelector(state).currencyType),
    selectedPrivacy,
  ],
  (isUnshieldPegQIV, network, { listChildToken, paymentAddress, amount, tokenId }) => {
    const child = isUnshieldPegQIV ? listChildToken?.find(({ currencyType }) => currencyType === network) : undefined
    return child && new SelectedPrivacy({ PaymentAddress: paymentAddress, value: amount }, null, child, tokenId)
  },
)

export const unshieldCoinSelector = (state: RootState) => childCoinSelector(state) ?? selectedPrivacy(state)

/**
 * Whether the form can be paid as it stands. The fee follows the fields with a delay, so an unshield needs the quote
 * for exactly these inputs, and a send an address that fits it.
 */
export const isPayableSelector = (state: RootState): boolean => {
  const feeData = feeDataSelector(state)
  if (!selectIsFormValid(state, formName) || !selectIsFormValid(state, feeFormName)) return false
  if (!feeData.fee || feeData.isFetching || !feeData.isAddressValidated || !feeData.isValidETHAddress) return false

  const { amount = '', toAddress: address = '', memo } = sendValuesSelector(state)
  // The field's own bounds follow the fee a moment later.
  const units = toBaseUnits(amount, feeData.shadeDecimals)
  if (units < (feeData.minAmount ?? 1) || units > feeData.maxAmount) return false

  const { isQuorlanAddress, isExternalAddress } = addressKindSelector(state)
  if (feeData.isSend) return isQuorlanAddress
  const key = quoteKey(unshieldCoinSelector(state), { amount, address, memo })
  return isExternalAddress && feeData.userFees.isFetched && estimateFeeSelector(state).quotedFor === key
}
