/*
 * Derives the form's validation rules from the coin, the typed address and the balances. The
 * address is first sorted into inside or outside the chain, which selects its rule; the amount is
 * then bounded by the portal's minimum and the coin's balance, and the network fee by the QIV
 * balance. The innermost wrapper acts on the sorting and moves an inside address over to the Send
 * form.
 */
import { useMemo, type ComponentType } from 'react'
import { validator } from '@/components/form/validator'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { QIV_ID } from '@/constants/tokenIds'
import { accountServices } from '@/services/wallet/accountServices'
import { addressFault } from '@/services/wallet/addressFault'
import { useFocus, useNavigation } from '@/utils/navigation/useNavigation'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { useAmountRules, useSettled, useShortfallText } from '../components/amountRules'
import { toAmountText } from '../models/amounts'
import type { AddressProps, InitProps, PortalFormProps, RuleProps, UnshieldProps } from './portalForm'

const { CRYPTO_SYMBOL, DECIMALS } = CONSTANT_COMMONS

export const enhanceAddressValidation = (Form: ComponentType<AddressProps>) => {
  const FormWithAddressRules = (props: InitProps) => {
    const { coin, toAddress } = props
    const isPaymentAddress = useMemo(() => accountServices.checkPaymentAddress(toAddress), [toAddress])
    const isQuorlanAddress = isPaymentAddress || !!coin.isMainCrypto
    // Both flags can be false: an address that is no payment address, for a coin that cannot be
    // withdrawn. It then gets the inside rules. For the main coin the address counts as inside
    // whatever is typed.
    const isExternalAddress = !isQuorlanAddress && !!coin.isWithdrawable
    const outsideRules =
      coin.externalSymbol === CRYPTO_SYMBOL.BTC
        ? validator.combinedBTCAddress
        : [...validator.combinedUnknownAddress, (text: unknown) => addressFault(String(text ?? ''), coin.currencyType)]
    const validateAddress = isExternalAddress ? outsideRules : validator.combinedQuorlanAddress
    return <Form {...props} {...{ validateAddress, isQuorlanAddress, isExternalAddress }} />
  }
  return FormWithAddressRules
}

/**
 * Created once at module level, so the field gets the same rule on each render.
 */
const validateUnshieldPortalCondition = validator.equal('true', { message: 'Required' })

export const enhancePortalValidation = (Form: ComponentType<RuleProps>) => {
  const FormWithRules = (props: UnshieldProps) => {
    const { minUnshieldAmount, maxUnshieldAmount } = props.portalData
    const { validateAmount, ...bounds } = useAmountRules(
      props.coin,
      toAmountText(minUnshieldAmount, 0),
      toAmountText(maxUnshieldAmount, 0),
    )
    const balanceQIV = useSettled(props.balanceQIV)
    const shortfall = useShortfallText(QIV_ID, balanceQIV === props.balanceQIV)
    // The rule sits on the fee field and takes the balance as its maximum: a fee of 0.01 fails
    // when the balance is 0.005 QIV. While the balance is not a finite number there is no rule at
    // all. The memo keeps the rule's identity until the balance or the message changes.
    const validateBalanceQIV = useMemo(
      () =>
        Number.isFinite(balanceQIV)
          ? validator.maxValue(convertUtils.toHumanAmount(balanceQIV, DECIMALS.QIV), { message: shortfall })
          : undefined,
      [balanceQIV, shortfall],
    )
    return (
      <Form
        {...props}
        {...bounds}
        validatePortalAmount={validateAmount}
        validateBalanceQIV={validateBalanceQIV}
        validateUnshieldPortalCondition={validateUnshieldPortalCondition}
      />
    )
  }
  return FormWithRules
}

/** An address inside the chain belongs to the Send form. */
export const enhanceSwitchSend = (Form: ComponentType<PortalFormProps>) => {
  const FormWithSwitch = (props: PortalFormProps) => {
    const navigation = useNavigation()
    const { toAddress, amount } = props
    // Only when in front: otherwise the address book, lying above, would be replaced.
    useFocus(isQuorlanAddress => {
      // The typed values travel as route params, which the Send form copies into its own fields.
      if (isQuorlanAddress) navigation.replace('Send', { toAddress, amount })
    }, props.isQuorlanAddress)
    return <Form {...props} />
  }
  return FormWithSwitch
}
