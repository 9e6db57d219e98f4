import type { AccountRow } from 'chain-sdk'
import type { Thunk } from '@/utils/state'
import { setListAccount } from '../account/accountActions'
import { updateMasterKey } from '../masterKey/masterKeyActions'
import { currentMasterKeySelector } from '../masterKey/masterKeySelectors'
import { walletSelector } from './walletSlice'

/** After an account was added outside the keychain screens. Gives nothing without a wallet. */
export const reloadAccountList = (): Thunk<Promise<AccountRow[] | undefined>> => async (dispatch, getState) => {
  const wallet = walletSelector(getState())
  const key = currentMasterKeySelector(getState())
  if (!wallet || !key) return undefined
  const accounts = await wallet.listAccount()
  await dispatch(updateMasterKey(key))
  dispatch(setListAccount(accounts))
  return accounts
}
