/*
 * Takes an unshield from the press of the button to the receipt. enhance runs the press through
 * the pay guard and calls handleUnshieldPortal, which the wrapper around it supplies; that one
 * sends the transaction, opens the receipt or shows the failure. Both work on the same stored
 * form: its validity gates the press, and it is emptied once the payment has gone out or may have.
 */
import { useEffect, type ComponentType } from 'react'
import { ErrorNumber, isMaybeSent, SdkError } from 'chain-sdk'
import { selectFieldValue, selectIsFormValid } from '@/components/form/state/formSelectors'
import { reset } from '@/components/form/state/formSlice'
import { usePayGuard } from '@/components/payment/usePayGuard'
import Toast from '@/components/toast/Toast'
import { ANALYTICS } from '@/constants/analytics'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { requestUpdateMetrics } from '@/screens/wallet/state/requestUpdateMetrics'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { showSendFailure } from '../components/showSendFailure'
import { toAmountText, toBaseUnits } from '../models/amounts'
import type { ReceiptParams } from '../models/receipt'
import { EXTERNAL_RECEIVERS } from '../models/receiver'
import { actionUnshieldPortal } from '../state/portalUnshield'
import {
  formName,
  type AddressProps,
  type PortalFormProps,
  type PortalValues,
  type RuleProps,
  type UnshieldProps,
} from './portalForm'

const { CRYPTO_SYMBOL, DECIMALS } = CONSTANT_COMMONS

const feeText = (fee: number) => String(formatUtils.amountFull(fee, DECIMALS.QIV))

/** Such as an address of Bitcoin's test network: the library's own sentence says what to change. */
const isRefusedInput = (error: unknown): error is SdkError =>
  error instanceof SdkError && error.code === `WEB_JS_ERROR(${ErrorNumber.INVALID_ARGUMENT})`

export const enhancePortalUnshield = (Form: ComponentType<UnshieldProps>) => {
  const FormWithUnshield = (props: AddressProps) => {
    const dispatch = useAppDispatch()
    const navigation = useNavigation()
    const { tokenId = '', shadeDecimals, externalSymbol } = props.coin
    const fee = props.portalData.qlnNetworkFee

    const handleUnshieldPortal = async ({ amount, toAddress }: PortalValues) => {
      try {
        // With 8 decimals, a typed 0.25 becomes 25000000. The same base-unit figure goes to the
        // transaction and to the receipt.
        const unshieldAmount = toBaseUnits(amount, shadeDecimals)
        const result = await dispatch(actionUnshieldPortal({ tokenId, unshieldAmount, remoteAddress: toAddress, fee }))
        // The result is spread first, so the fields named after it win over equally named ones.
        // The fee goes in as finished text, while the amount stays in base units and travels with
        // its decimals.
        const params: ReceiptParams = {
          ...result,
          burningTxId: result.txId,
          originalAmount: unshieldAmount,
          fee: feeText(fee),
          feeUnit: CRYPTO_SYMBOL.QIV,
          title: 'Unshield.',
          toAddress,
          shadeDecimals,
          ...(externalSymbol && { tokenSymbol: externalSymbol }),
          tokenId,
          keySaveAddressBook: EXTERNAL_RECEIVERS,
        }
        navigation.navigate('Receipt', { params })
        // The receipt has its own copies of the amount and address, so emptying the form does not
        // affect it.
        dispatch(reset(formName))
      } catch (error) {
        if (isRefusedInput(error)) Toast.showError(error.message)
        else showSendFailure(error)
        // When the payment may have gone out despite the error, the form is emptied so that
        // another press cannot simply repeat it. After other failures the input stays for a new
        // try.
        if (isMaybeSent(error)) dispatch(reset(formName))
      }
    }
    return <Form {...props} handleUnshieldPortal={handleUnshieldPortal} />
  }
  return FormWithUnshield
}

/** Owns the Max button, the press that pays and the text of the network fee. */
export const enhance = (Form: ComponentType<PortalFormProps>) => {
  const FormWithButtons = (props: RuleProps) => {
    const { coin, portalData, onChangeField, handleUnshieldPortal } = props
    const dispatch = useAppDispatch()
    // isPaying goes inwards as isSending and shows the progress modal.
    const { guard, isPaying } = usePayGuard()
    const disabledForm = useAppSelector(state => !selectIsFormValid(state, formName))

    // Also after a reset: an empty field would pass the check of the QIV balance.
    const fee = feeText(portalData.qlnNetworkFee)
    const shownFee = useAppSelector(state => selectFieldValue(state, formName, 'quorlanNetworkFee'))
    useEffect(() => {
      // The comparison ends the cycle: writing the fee changes shownFee, the effect runs again,
      // finds both equal and stops.
      if (shownFee !== fee) onChangeField(fee, 'quorlanNetworkFee')
    }, [fee, onChangeField, shownFee])

    const onPressMax = () => {
      // Offers the whole balance, since the network fee is paid in QIV and not taken from this
      // amount: 123450000 with 8 decimals stands for 1.2345. A balance of zero or one not yet
      // known leaves the field untouched.
      if (coin.amount) onChangeField(toAmountText(coin.amount, coin.shadeDecimals), 'amount')
    }

    const handlePressUnshieldPortal = (values: PortalValues) =>
      guard(async () => {
        // Stops an invalid form even if a press gets past the disabled button.
        if (disabledForm) return
        // Sent before the payment, so it counts attempts, including those that fail.
        dispatch(requestUpdateMetrics(ANALYTICS.ANALYTIC_DATA_TYPE.UNSHIELD))
        // Awaited so that the promise given to the guard lasts as long as the payment.
        await handleUnshieldPortal(values)
      })

    return <Form {...props} {...{ onPressMax, disabledForm, handlePressUnshieldPortal }} isSending={isPaying} />
  }
  return FormWithButtons
}
