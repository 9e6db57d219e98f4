/*
 * Draws a form with one name field and a button, while `withCreateAccount` supplies the validator,
 * the submit handler and the flag that disables the button. A press goes through the form's
 * `handleSubmit`, which passes the entered values to `handleCreateAccount`. The button is disabled
 * for an invalid name and also while a submit is running, so a second press can't start a second
 * keychain.
 */
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import InputField from '@/components/form/InputField'
import { createForm } from '@/components/form/state/createForm'
import Field from '@/components/form/state/Field'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { formStyles as styles } from '../components/keychain-form/formStyles'
import {
  formCreateAccount,
  withCreateAccount,
  type CreateAccountProps,
  type CreateAccountValues,
} from './withCreateAccount'

/**
 * Made once, outside the component: a form type created during rendering would be a new one each
 * time and would remount the field. The wrapper's `useAccountForm` gets the same form name through
 * `formCreateAccount`.
 */
const Form = createForm<object, CreateAccountValues>(formCreateAccount.formName)

/** Adds a keychain to the current master key. */
const CreateAccountScreen = ({ disabledForm, getAccountValidator, handleCreateAccount }: CreateAccountProps) => (
  <ScreenLayout header="Create keychain" scrollable keyboardAware>
    <Form>
      {({ handleSubmit, submitting }) => (
        <>
          <Field
            name={formCreateAccount.accountName}
            component={InputField}
            label="Keychain name"
            placeholder="Keychain name"
            validate={getAccountValidator()}
            componentProps={{ autoFocus: true, noMarginTop: true }}
          />
          <RoundCornerButton
            title={submitting ? 'Creating keychain...' : 'Create keychain'}
            style={styles.button}
            disabled={disabledForm || submitting}
            onPress={handleSubmit(handleCreateAccount)}
          />
        </>
      )}
    </Form>
  </ScreenLayout>
)

export default withCreateAccount(CreateAccountScreen)
