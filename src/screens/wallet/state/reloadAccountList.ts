import type { AccountRow, Wallet } from 'chain-sdk'
import type { Thunk } from '@/utils/store/state'
import { setListAccount } from './account/accountActions'
import { accountSelector } from './account/accountSelectors'
import { updateMasterKey } from './master-key/masterKeyActions'
import { currentMasterKeySelector } from './master-key/masterKeySelectors'
import { walletSelector } from './walletSlice'

/** Lists the accounts of the wallet in use again; balances that are loaded stay. */
export const listAccountsAgain =
  (wallet: Wallet): Thunk<Promise<AccountRow[]>> =>
  async (dispatch, getState) => {
    const accounts = await wallet.listAccount()
    const balances = new Map(
      accountSelector(getState()).list.map(({ PaymentAddress, value }) => [PaymentAddress, value]),
    )
    const withBalance = (account: AccountRow) =>
      balances.has(account.PaymentAddress) ? { ...account, value: balances.get(account.PaymentAddress) } : account
    if (walletSelector(getState()) === wallet) dispatch(setListAccount(accounts.map(withBalance)))
    return accounts
  }

/** After an account was added outside the keychain screens. Gives nothing without a wallet. */
export const reloadAccountList = (): Thunk<Promise<AccountRow[] | undefined>> => async (dispatch, getState) => {
  const wallet = walletSelector(getState())
  const key = currentMasterKeySelector(getState())
  if (!wallet || !key) return undefined
  await dispatch(updateMasterKey(key))
  return dispatch(listAccountsAgain(wallet))
}
