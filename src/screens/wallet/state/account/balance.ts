/*
 * Reads one account's QIV balance and writes it to that account's list entry, with its name marked
 * as loading meanwhile. A failure is both stored as null and thrown on to the caller.
 */
import { PrivacyVersion } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import accountServices from '@/services/wallet/accountServices'
import type { Thunk } from '@/utils/store/state'
import { walletSelector } from '../walletSlice'
import { getBalanceFinish, getBalanceStart, setAccount } from './accountActions'
import { defaultAccountSelector } from './accountSelectors'
import type { AccountEntry } from './accountSlice'

/** Loads an account's QIV balance, in base units, into the account list. */
export const getBalance =
  (account: AccountEntry): Thunk<Promise<number>> =>
  async (dispatch, getState) => {
    if (!account) throw new Error('Account object is required')
    const name = account.name ?? ''
    dispatch(getBalanceStart(name))
    try {
      // Looked up inside the `try`, so a missing wallet also leaves null as the balance and ends
      // the loading mark.
      const wallet = walletSelector(getState())
      if (!wallet) throw new Error('Wallet is not exist')
      const version = PrivacyVersion.ver2
      const value = (await accountServices.getBalance({ account, wallet, tokenID: QIV_ID, version })) || 0
      dispatch(setAccount({ ...account, value }))
      return value
    } catch (error) {
      dispatch(setAccount({ ...account, value: null }))
      throw error
    } finally {
      dispatch(getBalanceFinish(name))
    }
  }

export const reloadBalance = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  // Without a wallet the account is `{}`, which passes the first check and fails at the wallet.
  await dispatch(getBalance(defaultAccountSelector(getState())))
}
