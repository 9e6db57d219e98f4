/*
 * Shows the fee as a field that the user can't edit, in a small form of its own whose validity
 * tells whether the fee can be paid. The fee data comes from the store and is turned into
 * validation rules on each render, so the verdict follows a new quote, unit or balance.
 */
import { memo } from 'react'
import { createForm, Field, InputField, validator } from '@/components/form'
import { useCanPayFee } from '@/screens/coins/components/useCanPayFee'
import { toNumber } from '@/utils/numbers/userNumber'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { useShortfallText } from '../../components/amountRules'
import type { FeeData } from '../../models/fee'
import { actionChangeFee } from '../../state/fee/feeCreators'
import { feeDataSelector } from '../../state/fee/feeSelectors'
import { formName } from '../../state/fee/networkFee'
import FeeUnitChips from './FeeUnitChips'

const Form = createForm(formName, { initialValues: { fee: '' }, enableReinitialize: true })

const GENERAL_RULES = [validator.required(), validator.number(), validator.largerThan(0)]

/**
 * Gives no bounds until a fee has been fetched and isn't zero. If the maximum is above the total
 * fee, the message names that limit: a maximum of 0.0000005 with a total of 0.0000001 reads "Must
 * be less than 0.0000005 QIV". Otherwise the balance can't cover the fee, and the shortfall text
 * is used.
 */
const boundRules = (feeData: FeeData, shortfall: string) => {
  const { isFetched, totalFee, totalFeeText, minFee, maxFee, feeUnit } = feeData
  if (!isFetched || !totalFee) return []
  const max = toNumber(maxFee, true)
  const tooMuch = max > toNumber(totalFeeText, true) ? `Must be less than ${maxFee} ${feeUnit}` : shortfall
  return [
    !!minFee && validator.minValue(toNumber(minFee, true), { message: `Must be at least ${minFee} ${feeUnit}` }),
    !!maxFee && validator.maxValue(max, { message: tooMuch }),
  ]
}

/** The total fee, read-only. Its form is invalid until there is a fee that the account can pay. */
const EstimateFeeInput = () => {
  const dispatch = useAppDispatch()
  const feeData = useAppSelector(feeDataSelector)
  const { isUseTokenFee, feeShadeDecimals, totalFee } = feeData
  const shortfall = useShortfallText(feeData.feeUnitByTokenId)
  // Has a balance that is too small read anew; the field's rules follow it.
  useCanPayFee(isUseTokenFee ? 0 : (totalFee ?? 0))
  return (
    <Form>
      <Field
        name="fee"
        component={InputField}
        label="Fee"
        placeholder="0"
        keyboardType="decimal-pad"
        editable={false}
        validate={[...GENERAL_RULES, ...boundRules(feeData, shortfall)]}
        onChange={(value: string) => dispatch(actionChangeFee({ value, isUseTokenFee, feeShadeDecimals }))}
        prependView={<FeeUnitChips />}
      />
    </Form>
  )
}

/**
 * It takes no props, so `memo` keeps it from rendering again whenever the amount or address
 * changes in the parent.
 */
export default memo(EstimateFeeInput)
