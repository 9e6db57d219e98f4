import type { AccountWallet, Wallet } from 'chain-sdk'
import accountServices from '@/services/wallet/accountServices'
import type { Thunk } from '@/utils/store/state'

/** Tells a service of every account of the wallet. Failures are of no interest to the user: the next start tries again. */
const forEveryAccount =
  (register: (account: AccountWallet) => Promise<unknown>) =>
  (wallet: Wallet | null | undefined): Thunk<Promise<void>> =>
  async () => {
    if (!wallet) return
    try {
      const rows = await wallet.listAccount()
      const accounts = await Promise.all(rows.map(row => accountServices.getAccount(row, wallet)))
      await Promise.all(accounts.map(register))
    } catch (error) {
      console.debug('Accounts were not registered', error)
    }
  }

export const actionSubmitOTAKeyForListAccount = forEveryAccount(account => account.submitOTAKey())

/** Asks for a free access ticket of the exchange. */
export const actionRequestAirdropNFTForListAccount = forEveryAccount(account => account.requestAirdropNFT())
