/*
 * Holds the state and the steps of importing one keychain and hands them to a screen as props. A
 * submitted key is first checked against the form's findings, then findKeychainFor looks for the
 * master key that derives it. With an owner the import starts at once; without one, key and name
 * wait in state until the user confirms. Both ways end in importKeychain, which closes the screen
 * on success and shows a message on failure.
 */
import { useState, type ComponentType } from 'react'
import { Keyboard } from 'react-native'
import { change } from '@/components/form/state/formSlice'
import { routeNames, type RouteName } from '@/constants/routeNames'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { ExHandler } from '@/errors/ExHandler'
import { actionClearListNodes } from '@/screens/node/state/nodeSlice'
import { showSuccess } from '@/services/toast'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { useAccountForm } from '../components/keychain-form/useAccountForm'
import { actionFetchImportAccount } from '../state/account/actionFetchImportAccount'
import { findKeychainFor } from './findKeychainFor'
import { proposeName } from './proposeName'

/**
 * After a success onGoBack takes the place of the plain way back. The redirect is not used for
 * this import: it is passed on to the master key import screen.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    ImportAccount: { onGoBack?: () => void; redirect?: RouteName }
  }
}

/**
 * The two field names must match the properties of ImportAccountValues, as submitted values are
 * read by them.
 */
export const formImportAccount = {
  formName: 'formImportAccount',
  privateKey: 'privateKey',
  accountName: 'accountName',
} as const

export interface ImportAccountValues extends Record<string, unknown> {
  privateKey: string
  /** Absent while the proposed name is in use. */
  accountName?: string
}

export interface ImportAccountProps extends Pick<
  ReturnType<typeof useAccountForm>,
  'getAccountValidator' | 'getPrivateKeyValidator'
> {
  /** The proposed name is in use, if there is one, and its field hidden. */
  toggle: boolean
  randomName: string
  handleChangeRandomName: () => void
  disabledForm: boolean
  checking: boolean
  importing: boolean
  handleImportAccount: (values: ImportAccountValues) => Promise<void>
  /** No master key on this device derives the private key: the user decides. */
  wantImport: boolean
  handleImportMasterKey: () => void
  onConfirm: () => void
}

const showFailure = (error: unknown) =>
  new ExHandler(error, 'Import keychain failed, please try again.').showErrorToast()

export const withImportAccount = (Screen: ComponentType<ImportAccountProps>) => {
  const ImportAccount = () => {
    const dispatch = useAppDispatch()
    const { navigate, goBack } = useNavigation()
    const onGoBack = useParam('ImportAccount', 'onGoBack')
    const redirect = useParam('ImportAccount', 'redirect', routeNames.Keychain)
    const form = useAccountForm({ form: formImportAccount })
    // The initializer picks the name on mount and state keeps it. A new pick on each render could
    // import another name than the one shown.
    const [randomName] = useState(() => dispatch(proposeName()))
    const [toggle, setToggle] = useState(true)
    const [checking, setChecking] = useState(false)
    const [importing, setImporting] = useState(false)
    // Set when no master key derives the submitted key. Its presence switches the screen to the
    // question, and onConfirm imports exactly these values.
    const [unlinked, setUnlinked] = useState<{ privateKey: string; accountName: string }>()

    // A caller that gave onGoBack does its own navigation, after the list of nodes has been
    // cleared. The type is tested because a route parameter need not be a function at run time.
    const close = () => {
      if (typeof onGoBack === 'function') {
        dispatch(actionClearListNodes())
        onGoBack()
      } else goBack()
      showSuccess('Import successful.')
    }

    // Handles its own failures, so the catch in handleImportAccount doesn't report them a second
    // time. A falsy result counts as a failure, too. The importing flag is reset only on failure:
    // after a success it stays set, and no further press can import again while the screen closes.
    const importKeychain = async (keychain: { privateKey: string; accountName: string }) => {
      if (importing) return
      setImporting(true)
      try {
        if (!(await dispatch(actionFetchImportAccount(keychain)))) throw new CustomError(ErrorCode.importAccount_failed)
        close()
      } catch (error) {
        showFailure(error)
        setImporting(false)
      }
    }

    // The name typed wins over the proposal, and both parts are trimmed: 'key\n' becomes 'key'.
    // The import is awaited inside the try, so checking stays on until it ends.
    // form.isAccountExist counts only when no owner is found, since findKeychainFor has already
    // compared the name with the owner's accounts.
    const handleImportAccount = async (values: ImportAccountValues) => {
      Keyboard.dismiss()
      if (checking || !form.isFormValid) return
      const keychain = { privateKey: values.privateKey.trim(), accountName: (values.accountName || randomName).trim() }
      setChecking(true)
      try {
        if (form.isPrivateKeyExist || form.isAccountExistInMasterKeys)
          throw new CustomError(ErrorCode.importAccount_existed)
        const owner = await dispatch(findKeychainFor(keychain.privateKey, keychain.accountName))
        if (owner) await importKeychain(keychain)
        else if (form.isAccountExist) throw new CustomError(ErrorCode.importAccount_existed)
        else setUnlinked(keychain)
      } catch (error) {
        showFailure(error)
      } finally {
        setChecking(false)
      }
    }

    // Writes the proposal into the form before the field is shown, so that editing starts from it.
    // Nothing sets toggle back to true.
    const handleChangeRandomName = () => {
      dispatch(change(formImportAccount.formName, formImportAccount.accountName, randomName))
      setToggle(false)
    }

    return (
      <Screen
        getAccountValidator={form.getAccountValidator}
        getPrivateKeyValidator={form.getPrivateKeyValidator}
        toggle={toggle}
        randomName={randomName}
        handleChangeRandomName={handleChangeRandomName}
        disabledForm={!form.isFormValid}
        checking={checking}
        importing={importing}
        handleImportAccount={handleImportAccount}
        wantImport={!!unlinked}
        handleImportMasterKey={() => !importing && navigate(routeNames.ImportMasterKey, { redirect })}
        onConfirm={() => unlinked && void importKeychain(unlinked)}
      />
    )
  }
  return ImportAccount
}
