/*
 * Draws the form for minting a coin: its data, its owner, its icon, then the fee and the button.
 * Fields join the form by their `name`, and `handleSubmit` passes the values on to
 * `handleCreateSendToken` once the rules accept them. `useCreateToken` does the minting and
 * reports back whether the fee can be paid and whether work is going on, which shuts the button or
 * covers the screen.
 */
import { StyleSheet, View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import KeyboardAwareScrollView from '@/components/core/KeyboardAwareScrollView'
import Text from '@/components/core/Text'
import ImagePickerField from '@/components/form/ImagePickerField'
import InputField from '@/components/form/InputField'
import { createForm } from '@/components/form/state/createForm'
import Field from '@/components/form/state/Field'
import SwitchField from '@/components/form/SwitchField'
import { validator } from '@/components/form/validator'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { FORM, ISSUANCE_FEE, useCreateToken, type CreateTokenValues } from './useCreateToken'

/**
 * `short` stands after `note` in the style array, so its red wins while the balance is too small.
 */
const styles = StyleSheet.create({
  note: { ...FONT.TEXT.desc, lineHeight: 22, marginTop: 32 },
  switchRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginVertical: 24 },
  short: { color: COLORS.red },
  button: { marginTop: 24 },
})

/**
 * Made once, outside the component: a form made at each render would be a new component type to
 * React, which would mount every field again.
 */
const Form = createForm<object, CreateTokenValues>(FORM, {
  initialValues: { name: '', symbol: '', amount: '', showOwnerAddress: false },
})

/**
 * Rules that take a setting are built here once, so that a field gets the same function at each
 * render. The 255 is also the input's `maxLength`; change both together.
 */
const descriptionRule = validator.maxLength(255)
const emailRule = validator.email()
/**
 * The 50 and the PNG type are also promised in the text of the icon field below.
 */
const logoRules = [validator.fileTypes(['png']), validator.maxFileSize(50)]

/**
 * All four fields have a rule, so a supply such as `-3` or `1,5` stops the form before anything is
 * sent.
 */
const CoinFields = () => (
  <>
    <Field
      name="name"
      component={InputField}
      label="Name"
      placeholder="Enter coin name"
      validate={validator.combinedTokenName}
      noMarginTop
    />
    <Field
      name="symbol"
      component={InputField}
      label="Ticker"
      placeholder="Enter coin ticker"
      validate={validator.combinedTokenSymbol}
      autoCapitalize="characters"
    />
    <Field
      name="amount"
      component={InputField}
      label="Total supply"
      placeholder="Enter number of coins"
      validate={validator.combinedNanoAmount}
      keyboardType="decimal-pad"
    />
    <Field
      name="description"
      component={InputField}
      label="Description"
      placeholder="Describe your coin"
      validate={descriptionRule}
      maxLength={255}
    />
  </>
)

/**
 * Nothing here is required. Only the email address has a rule, which lets an empty one pass; name
 * and website are merely limited to 100 characters.
 */
const OwnerFields = () => (
  <>
    <Text style={styles.note}>Fill in the fields below to earn a verified badge (optional):</Text>
    <Field name="ownerName" component={InputField} label="Creator" placeholder="Enter creator name" maxLength={100} />
    <Field
      name="ownerWebsite"
      component={InputField}
      label="Website"
      placeholder="Enter project or coin URL"
      maxLength={100}
    />
    <Field
      name="ownerEmail"
      component={InputField}
      label="Email address"
      placeholder="Enter project email address"
      validate={emailRule}
      keyboardType="email-address"
      maxLength={100}
    />
    <View style={styles.switchRow}>
      <Text style={FONT.TEXT.formLabel}>{'Display my\nQuorlan Address'}</Text>
      <Field name="showOwnerAddress" component={SwitchField} accessibilityLabel="Display my Quorlan Address" />
    </View>
  </>
)

const CreateTokenForm = () => {
  // `canPayFee` is also true for a balance that wasn't read, so the button is shut only by one
  // known to be too small.
  const { handleCreateSendToken, isCreatingOrSending, isPaying, canPayFee } = useCreateToken()
  // The fee is in base units: 100 of them at nine decimals read 0.0000001.
  const fee = formatUtils.amountFull(ISSUANCE_FEE, CONSTANT_COMMONS.DECIMALS.QIV)
  return (
    <KeyboardAwareScrollView fullFlex>
      <Form>
        {({ handleSubmit }) => (
          <>
            <CoinFields />
            <OwnerFields />
            <Field
              name="logo"
              component={ImagePickerField}
              label="Coin icon"
              text="PNG format, < 50kb"
              validate={logoRules}
            />
            <Text style={[styles.note, !canPayFee && styles.short]}>
              {`Issuance fee: ${fee} QIV${canPayFee ? '' : ' (please top up your balance to cover the fee)'}`}
            </Text>
            <RoundCornerButton
              title="Mint"
              style={styles.button}
              disabled={!canPayFee}
              isLoading={isPaying}
              onPress={handleSubmit(handleCreateSendToken)}
            />
          </>
        )}
      </Form>
      {isCreatingOrSending && <LoadingTxModal />}
    </KeyboardAwareScrollView>
  )
}

export default CreateTokenForm
