import { useEffect } from 'react'
import { holdsSecret } from 'chain-sdk'
import type { Validate, ValidationRule } from '@/components/form/state/fieldRules'
import { validator } from '@/components/form/validator'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { MESSAGES } from '@/constants/messages'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { isBtcAddress } from '@/utils/text/isBtcAddress'
import { useAmountRules } from '../components/amountRules'
import { symbolOf } from '../models/amounts'
import { feeDataSelector } from '../state/fee/feeSelectors'
import { addressKindSelector, sendValuesSelector } from '../state/sendForm'
import type { InitProps } from './enhanceInit'

export interface CheckProps extends ReturnType<typeof addressKindSelector> {
  validateAmount: Validate
  validateAddress: Validate
  validateMemo: Validate
}

export const enhanceAmountValidation = screenWrapper(function useAmountValidation() {
  const { minAmountText, maxAmountText } = useAppSelector(feeDataSelector)
  return useAmountRules(useAppSelector(selectedPrivacy), minAmountText, maxAmountText)
})

const UNCLEAR_RULES = [validator.quorlanAddress({ message: 'This address can’t be checked yet.' })]

export const enhanceAddressValidation = screenWrapper(function useAddressValidation({ isPortalToken }: InitProps) {
  const kind = useAppSelector(addressKindSelector)
  const symbol = symbolOf(useAppSelector(selectedPrivacy))
  const { isAddressValidated } = useAppSelector(feeDataSelector)
  // No service is asked about a portal coin's address, and it leaves for no other than a Bitcoin one.
  const portalRules = isPortalToken ? [validator.btcAddress()] : []
  const fault = kind.fault ?? (isAddressValidated ? undefined : `Invalid ${symbol} address`)
  const outsideRules = fault ? [validator.invalidAddress(fault)] : [...validator.combinedUnknownAddress, ...portalRules]
  const insideRules = kind.isUnclear ? UNCLEAR_RULES : validator.combinedQuorlanAddress
  return { ...kind, validateAddress: kind.isExternalAddress ? outsideRules : insideRules }
})

const noSecret: ValidationRule = memo => (holdsSecret(String(memo ?? '')) ? MESSAGES.KEY_OR_PHRASE : undefined)

export const enhanceMemoValidation = screenWrapper(function useMemoValidation() {
  const { isMemoRequired } = useAppSelector(feeDataSelector).userFees
  return { validateMemo: [isMemoRequired && validator.required(), noSecret] }
})

/** Hands a portal coin with a Bitcoin address over to the portal's form. */
export const enhanceSwitchPortal = screenWrapper(function useSwitchPortal({
  isExternalAddress,
  isPortalToken,
}: InitProps & Pick<CheckProps, 'isExternalAddress'>) {
  const navigation = useNavigation()
  const { toAddress = '', amount } = useAppSelector(sendValuesSelector)
  const isForPortal = isExternalAddress && isPortalToken && isBtcAddress(toAddress)
  useEffect(() => {
    if (isForPortal) navigation.replace('UnshieldPortal', { toAddress, amount })
  }, [amount, isForPortal, navigation, toAddress])
  return {}
})
