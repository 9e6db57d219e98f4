/*
 * Renders the form that sends a coin inside the chain or unshields it to an outside address. The
 * wrappers stacked at the end pass values, rules and handlers inwards to SendFormBody, which
 * spreads them over the fields, the fee estimate and the submit button. Edits return to the store
 * through onChangeField. An address and amount in the route, such as those the portal form hands
 * over, are copied into the fields and then removed from the route.
 */
import { useEffect } from 'react'
import KeyboardAwareScrollView from '@/components/core/KeyboardAwareScrollView'
import { createForm, Field, SelectOptionField } from '@/components/form'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { selectedPrivacy, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import AmountField from '../components/AmountField'
import ToField from '../components/ToField'
import { feeDataSelector } from '../state/fee/feeSelectors'
import { childCoinSelector, formName, type SendValues } from '../state/sendForm'
import {
  enhanceAddressValidation,
  enhanceAmountValidation,
  enhanceMemoValidation,
  enhanceSwitchPortal,
  type CheckProps,
} from './checks'
import { enhance, type CoreProps } from './enhance'
import { enhanceInit, type InitProps } from './enhanceInit'
import EstimateFee from './fee/EstimateFee'
import MemoField from './MemoField'
import { enhanceSend, enhanceUnshield, type SubmissionProps } from './submission'
import SubmitButton from './SubmitButton'

/**
 * Of the submission props the body takes only the text for the progress modal.
 */
type SendFormProps = InitProps & CheckProps & CoreProps & Pick<SubmissionProps, 'textLoadingTx'>

const { ERC20, BSC_BEP20 } = CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE

// Texts, as the form stores them.
const NETWORKS = [
  { label: 'ETH', value: String(ERC20) },
  { label: 'BSC', value: String(BSC_BEP20) },
]

/**
 * memo is missing here and has to stay so: MemoField takes any value other than undefined, even an
 * empty text, as an entered memo and would then show its field for every unshield.
 */
const Form = createForm<object, SendValues>(formName, {
  initialValues: { amount: '', toAddress: '', message: '' },
  enableReinitialize: true,
})

/**
 * Only a hint; validateAddress decides what passes. The main coin is tested first because here,
 * unlike in the portal form, its hint also names outside networks.
 */
const placeholderOf = (coin: MaybeCoin): string => {
  if (coin.isMainCrypto) return 'Quorlan or ETH/BSC address'
  return coin.isQuorlanToken ? 'Quorlan address' : `Quorlan or ${coin.rootNetworkName} address`
}

const SendFormBody = (props: SendFormProps) => {
  const { onChangeField, isExternalAddress } = props
  const coin = useAppSelector(selectedPrivacy)
  const childSelectedPrivacy = useAppSelector(childCoinSelector)
  // Locks the amount and the address here, and MemoField reads the same flag, so these inputs open
  // and close together.
  const { editableInput } = useAppSelector(feeDataSelector)
  const givenAddress = useParam('Send', 'toAddress')
  const givenAmount = useParam('Send', 'amount')
  const { setParams } = useNavigation<'Send'>()

  // Clearing the params changes the dependencies, so the effect runs a second time, finds both
  // empty and does nothing. A later navigation that brings new values is copied in again. If only
  // the amount is given, the address field is left as it is.
  useEffect(() => {
    if (givenAddress) onChangeField(givenAddress, 'toAddress')
    if (givenAmount) onChangeField(givenAmount, 'amount')
    // Once only: a form that comes back, after a load or for another coin, must not undo what the user has changed.
    if (givenAddress || givenAmount) setParams({ toAddress: undefined, amount: undefined })
  }, [givenAddress, givenAmount, onChangeField, setParams])

  // The network picker is there only with isUnshieldPegQIV. Its choice is stored as text under
  // currencyType, so code that compares it with the numeric constants has to convert one side.
  return (
    <KeyboardAwareScrollView fullFlex>
      <Form>
        {({ handleSubmit }) => (
          <>
            <AmountField
              coin={coin}
              validate={props.validateAmount}
              onChangeField={onChangeField}
              onPressMax={props.onPressMax}
              editable={editableInput}
            />
            <ToField
              route="Send"
              placeholder={placeholderOf(coin)}
              validate={props.validateAddress}
              isExternalAddress={isExternalAddress}
              onChangeField={onChangeField}
              editable={editableInput}
            />
            {props.isUnshieldPegQIV && (
              <Field
                name="currencyType"
                component={SelectOptionField}
                label="Network type"
                items={NETWORKS}
                onChange={(value: unknown) => onChangeField(value, 'currencyType')}
              />
            )}
            <EstimateFee
              amount={props.amount}
              address={props.toAddress}
              memo={props.memo}
              isExternalAddress={isExternalAddress}
              isPortalToken={props.isPortalToken}
              childSelectedPrivacy={childSelectedPrivacy}
              isSending={props.isSending}
            />
            <MemoField validateMemo={props.validateMemo} />
            <SubmitButton disabledForm={props.disabledForm} handleSend={props.handleSend} handleSubmit={handleSubmit} />
          </>
        )}
      </Form>
      {props.isSending && <LoadingTxModal text={props.textLoadingTx} />}
    </KeyboardAwareScrollView>
  )
}

// Each wrapper reads only what those outside it have added.
const Submitting = enhanceSend(enhanceUnshield(enhance(enhanceSwitchPortal(SendFormBody))))
/**
 * Props are added from the outside in: enhanceInit first, then the amount, address and memo rules,
 * then the layers in Submitting. A wrapper moved outwards loses the props of those it passes, so
 * the rules have to stay around the layers that submit.
 */
const SendForm = enhanceInit(enhanceAmountValidation(enhanceAddressValidation(enhanceMemoValidation(Submitting))))

export default SendForm
