/*
 * Chooses between two form fields, or none, by the fee data and the coin. The note and the memo
 * are stored under different names, so text typed as one does not turn into the other when the
 * form switches between a send and an unshield.
 */
import Text from '@/components/core/Text'
import { Field, InputField, InputQRField } from '@/components/form'
import type { Validate } from '@/components/form/state/fieldRules'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { SEND } from '@/constants/testIds'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { useAppSelector } from '@/utils/store/state'
import { generateTestId } from '@/utils/text/generateTestId'
import { feeDataSelector } from '../state/fee/feeSelectors'
import { sendValuesSelector } from '../state/sendForm'
import { styledForm } from './styledForm'

/** The note of a send, or the memo that an exchange needs to credit an unshield. */
const MemoField = ({ validateMemo }: { validateMemo: Validate }) => {
  const coin = useAppSelector(selectedPrivacy)
  const { isUnShield, userFees, editableInput } = useAppSelector(feeDataSelector)
  // Once a memo is there the field stays, whatever the coin: it goes to the bridge.
  const wasEntered = useAppSelector(state => sendValuesSelector(state).memo !== undefined)
  const common = { label: 'Memo', placeholder: 'Add a note (optional)', editable: editableInput }

  // The note has a length limit but no rule, so it cannot make the form invalid; only the memo
  // gets validateMemo.
  if (!isUnShield)
    return (
      <Field name="message" component={InputField} maxLength={500} {...common} {...generateTestId(SEND.MEMO_INPUT)} />
    )

  const isOfBinance = coin.isBep2Token || coin.currencyType === CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE.BNB
  // Hidden only if all three reasons are absent. A memo emptied to '' still counts as entered,
  // because the test is against undefined.
  if (!isOfBinance && !userFees.isMemoRequired && !wasEntered) return null
  return (
    <>
      <Field name="memo" component={InputQRField} maxLength={125} validate={validateMemo} autoFocus {...common} />
      <Text style={styledForm.hint}>
        For withdrawals to wallets on exchanges (e.g. Binance, etc.), enter your memo to avoid loss of funds.
      </Text>
    </>
  )
}

export default MemoField
