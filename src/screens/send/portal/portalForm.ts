/*
 * Holds the name and the stored values of the unshield form, and the props that its wrappers pass
 * on. Each interface extends the one before it, so the chain mirrors the nesting in
 * UnshieldPortalForm, and a reordering there has to be matched here.
 */
import type { Validate, ValidationRule } from '@/components/form/state/fieldRules'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import type { ChangeField } from '../components/useChangeField'
import type { PortalData } from '../models/portal'

/**
 * The wrappers read values, validity and the submitting state from the store under this key, and
 * reset the form by it.
 */
export const formName = 'formUnshieldPortal'

/**
 * Each value is text, even the fee and the consent; amounts are converted to base units on
 * submitting.
 */
export type PortalValues = {
  amount: string
  toAddress: string
  quorlanNetworkFee?: string
  /** "true" once the conditions are accepted. */
  unshieldCondition?: string
}

// What the layers of the form hand inwards, outermost first.

export interface InitProps {
  coin: MaybeCoin
  portalData: PortalData
  /** In base units. */
  balanceQIV: number
  onChangeField: ChangeField
  amount: string
  toAddress: string
}

export interface AddressProps extends InitProps {
  validateAddress: Validate
  isQuorlanAddress: boolean
  isExternalAddress: boolean
}

export interface UnshieldProps extends AddressProps {
  /** Never rejects: it shows its own failures. */
  handleUnshieldPortal: (values: PortalValues) => Promise<void>
}

export interface RuleProps extends UnshieldProps {
  validatePortalAmount: Validate
  minAmountValidator?: ValidationRule
  maxAmountValidator?: ValidationRule
  validateBalanceQIV?: ValidationRule
  validateUnshieldPortalCondition: ValidationRule
}

export interface PortalFormProps extends RuleProps {
  onPressMax: () => void
  disabledForm: boolean
  handlePressUnshieldPortal: (values: PortalValues) => Promise<void>
  isSending: boolean
}
