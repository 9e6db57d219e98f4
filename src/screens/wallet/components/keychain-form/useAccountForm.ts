import { useMemo } from 'react'
import { selectFieldValue, selectIsFormValid } from '@/components/form/state/formSelectors'
import { validator } from '@/components/form/validator'
import { useAppSelector, type RootState } from '@/utils/store/state'
import { listAccountSelector } from '../../state/account/accountSelectors'
import { listAllMasterKeyAccounts } from '../../state/master-key/masterKeySelectors'

/** The name of a form about one keychain, and those of its fields. */
export interface AccountFormNames {
  formName: string
  accountName: string
  privateKey?: string
}

const privateKeyRule = validator.required()
const getAccountValidator = () => [...validator.combinedAccountName]
const getPrivateKeyValidator = () => [privateKeyRule]

/** Keychains are told apart without regard to letter case. */
export const isSameName = (a = '', b = ''): boolean => a.trim().toLowerCase() === b.trim().toLowerCase()

const typed = (state: RootState, { formName }: AccountFormNames, field?: string): string =>
  (field && selectFieldValue(state, formName, field)?.trim()) || ''

/** What the forms about one keychain share: their rules, and whether what is typed is on this device already. */
export const useAccountForm = ({ form }: { form: AccountFormNames }) => {
  const isFormValid = useAppSelector(state => selectIsFormValid(state, form.formName))
  const name = useAppSelector(state => typed(state, form, form.accountName))
  const privateKey = useAppSelector(state => typed(state, form, form.privateKey))
  const accounts = useAppSelector(listAccountSelector)
  const allAccounts = useAppSelector(listAllMasterKeyAccounts)

  return useMemo(
    () => ({
      isFormValid,
      getAccountValidator,
      getPrivateKeyValidator,
      isAccountExist: accounts.find(account => isSameName(account.accountName, name)),
      isPrivateKeyExist: accounts.find(account => account.privateKey === privateKey),
      isAccountExistInMasterKeys: allAccounts.find(({ PrivateKey }) => PrivateKey === privateKey),
    }),
    [accounts, allAccounts, isFormValid, name, privateKey],
  )
}
