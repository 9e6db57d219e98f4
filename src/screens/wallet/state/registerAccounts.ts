import type { Wallet } from 'chain-sdk'
import accountServices from '@/services/wallet/accountServices'
import type { Thunk } from '@/utils/store/state'

/** Tells a service of every account of the wallet. Failures are of no interest to the user. */
export const actionSubmitOTAKeyForListAccount =
  (wallet: Wallet | null | undefined): Thunk<Promise<void>> =>
  async () => {
    if (!wallet) return
    try {
      const rows = await wallet.listAccount()
      const accounts = await Promise.all(rows.map(row => accountServices.getAccount(row, wallet)))
      await Promise.all(accounts.map(account => account.submitOTAKey()))
    } catch (error) {
      console.debug('Accounts were not registered', error)
    }
  }
