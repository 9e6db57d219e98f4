/*
 * Lets the user unshield a portal coin: amount, address, fee, estimates and a consent that must be
 * given before the button works. The wrappers stacked at the end add rules, handlers and flags as
 * props from the outside in, so FormBody only lays them out. Typed and accepted values leave
 * through onChangeField into the form store and come back as new props. The one piece of state
 * held here is whether the conditions are on screen.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import Button from '@/components/buttons/Button'
import KeyboardAwareScrollView from '@/components/core/KeyboardAwareScrollView'
import Modal from '@/components/core/Modal'
import Text from '@/components/core/Text'
import { CheckboxField, createForm, Field, InputField } from '@/components/form'
import TextInput from '@/components/inputs/TextInput'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import { SEND } from '@/constants/testIds'
import { FONT } from '@/theme/font'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { generateTestId } from '@/utils/text/generateTestId'
import AmountField from '../components/AmountField'
import ToField from '../components/ToField'
import { enhanceInit } from './enhanceInit'
import { enhanceAddressValidation, enhancePortalValidation, enhanceSwitchSend } from './portalChecks'
import { formName, type PortalFormProps, type PortalValues } from './portalForm'
import { enhance, enhancePortalUnshield } from './portalSubmit'
import UnshieldPortalCondition from './UnshieldPortalCondition'

export const styledForm = StyleSheet.create({
  unit: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, marginLeft: 10 },
  condition: { marginTop: 24 },
  conditionTitle: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular },
  submit: { marginTop: 24, marginBottom: 30, height: 50, borderRadius: 8 },
})

/**
 * The fee and the consent have no initial value. The wrapper enhance writes the fee once it is
 * mounted, and again whenever the stored text differs from it.
 */
const Form = createForm<object, PortalValues>(formName, {
  initialValues: { amount: '', toAddress: '' },
  enableReinitialize: true,
})

const unit = (symbol?: string) => <Text style={styledForm.unit}>{symbol}</Text>

const FormBody = (props: PortalFormProps) => {
  const { coin, portalData, onChangeField } = props
  // Pressing the unticked checkbox only sets this flag. The stored consent does not change until
  // the conditions are confirmed, so going back from them leaves the box as it was.
  const [isAsking, setAsking] = useState(false)
  const close = () => setAsking(false)
  // Consent is stored as the text 'true', not as a boolean, because
  // validateUnshieldPortalCondition compares with that text.
  const accept = () => {
    onChangeField('true', 'unshieldCondition')
    close()
  }

  // Takes base units: 150000 with 8 decimals stands for 0.0015. This is a bare TextInput and not a
  // Field, so the estimates are neither stored with the form's values nor checked by a rule.
  const estimate = (label: string, amount: number) => (
    <TextInput
      label={label}
      canEditable={false}
      defaultValue={String(formatUtils.amountFull(amount, coin.shadeDecimals))}
      prependView={unit(coin.externalSymbol)}
    />
  )
  // Affects the hint in the address field and nothing else. Which addresses pass is decided by
  // validateAddress.
  const staysInside = coin.isMainCrypto || coin.isQuorlanToken

  return (
    <>
      <KeyboardAwareScrollView fullFlex>
        <Form>
          {({ handleSubmit }) => (
            <>
              <AmountField
                coin={coin}
                validate={props.validatePortalAmount}
                onChangeField={onChangeField}
                onPressMax={props.onPressMax}
              />
              <ToField
                route="UnshieldPortal"
                placeholder={staysInside ? 'Quorlan address' : `Quorlan or ${coin.rootNetworkName} address`}
                validate={props.validateAddress}
                isExternalAddress={props.isExternalAddress}
                onChangeField={onChangeField}
              />
              <Field
                name="quorlanNetworkFee"
                component={InputField}
                label="Quorlan network"
                canEditable={false}
                prependView={unit('QIV')}
                validate={props.validateBalanceQIV}
              />
              {estimate('Bitcoin network (est.)', portalData.avgUnshieldFee)}
              {estimate('Received (est.)', portalData.receivedAmount)}
              <Field
                name="unshieldCondition"
                component={CheckboxField}
                title="I agree to the unshielding conditions."
                containerStyle={styledForm.condition}
                titleStyle={styledForm.conditionTitle}
                validate={props.validateUnshieldPortalCondition}
                onPress={(checked: unknown) =>
                  checked ? onChangeField('false', 'unshieldCondition') : setAsking(true)
                }
              />
              <Button
                title="Unshield my crypto"
                style={styledForm.submit}
                disabled={props.disabledForm}
                seenFirst
                onPress={handleSubmit(props.handlePressUnshieldPortal)}
                {...generateTestId(SEND.SUBMIT_BUTTON)}
              />
            </>
          )}
        </Form>
      </KeyboardAwareScrollView>
      {isAsking && (
        <Modal visible isShowHeader={false} close={close}>
          <UnshieldPortalCondition onConfirm={accept} onGoBack={close} />
        </Modal>
      )}
      {props.isSending && <LoadingTxModal />}
    </>
  )
}

/**
 * The order matters, as each layer uses props from those around it. enhance calls the
 * handleUnshieldPortal that enhancePortalUnshield adds, and enhanceSwitchSend needs the
 * isQuorlanAddress from enhanceAddressValidation. Moving a layer outwards past its supplier leaves
 * it with undefined props.
 */
const UnshieldPortalForm = enhanceInit(
  enhanceAddressValidation(enhancePortalUnshield(enhancePortalValidation(enhance(enhanceSwitchSend(FormBody))))),
)

export default UnshieldPortalForm
