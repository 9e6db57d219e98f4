/*
 * Supplies the create-keychain screen with its validation and its submit handler, and refreshes
 * the keychain lists when the user returns. The handler dispatches the creation and leaves the
 * screen only when that gave a result. Each failure inside its `try`, whether a taken name, an
 * empty result or a thrown error, ends in one toast and leaves the form open for another attempt.
 */
import type { ComponentType } from 'react'
import { Keyboard } from 'react-native'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { ExHandler } from '@/errors/ExHandler'
import { inBackground } from '@/utils/async/inBackground'
import { useNavigation, useReturn } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { useAccountForm } from '../components/keychain-form/useAccountForm'
import { actionFetchCreateAccount } from '../state/account/actionFetchCreateAccount'
import { refreshAllMasterKeyAccounts } from '../state/master-key/loadAllMasterKeyAccounts'

export const formCreateAccount = { formName: 'formCreateAccount', accountName: 'accountName' } as const

/**
 * The key is computed from `formCreateAccount.accountName`, so the field's name and the submitted
 * value can't drift apart.
 */
export type CreateAccountValues = Record<typeof formCreateAccount.accountName, string>

export interface CreateAccountProps extends Pick<ReturnType<typeof useAccountForm>, 'getAccountValidator'> {
  disabledForm: boolean
  handleCreateAccount: (values: CreateAccountValues) => Promise<void>
}

export const withCreateAccount = (Screen: ComponentType<CreateAccountProps>) => {
  const CreateAccount = () => {
    const dispatch = useAppDispatch()
    const { goBack } = useNavigation()
    const { isFormValid, isAccountExist, getAccountValidator } = useAccountForm({ form: formCreateAccount })

    // Another phone may have taken the next address since the list of keychains was opened.
    useReturn(() => inBackground(dispatch(refreshAllMasterKeyAccounts())))

    const handleCreateAccount = async ({ accountName }: CreateAccountValues) => {
      Keyboard.dismiss()
      // Checked here as well as on the button, so that an invalid form never reaches the dispatch.
      if (!isFormValid) return
      try {
        // A taken name doesn't disable the button by itself; it is refused here, before anything
        // is created.
        if (isAccountExist) throw new CustomError(ErrorCode.createAccount_existed_name)
        // Spaces around the name are cut off before it is stored: ' Cat' becomes 'Cat'.
        const created = await dispatch(actionFetchCreateAccount({ accountName: accountName.trim() }))
        // An empty result counts as a failure too; without this line the screen would close as if
        // the keychain existed.
        if (!created) throw new CustomError(ErrorCode.wallet_can_not_create_new_wallet)
        goBack()
      } catch (error) {
        new ExHandler(error, 'Keychain was not created! Please try again.').showErrorToast()
      }
    }

    return (
      <Screen
        disabledForm={!isFormValid}
        getAccountValidator={getAccountValidator}
        handleCreateAccount={handleCreateAccount}
      />
    )
  }
  return CreateAccount
}
