import { requestFirstTicket } from '../chain/node'
import type { AccountWallet } from './AccountWallet'

/** The node finds an account's coins by its public key, so there is nothing to register. */
export const submitOTAKey = async (_account: AccountWallet): Promise<boolean> => true

/** An account that has no access ticket gets one for free. Asking again does no harm. */
export const requestAirdropNFT = async (account: AccountWallet): Promise<boolean> =>
  (await requestFirstTicket(account.rpc, account.PaymentAddress)).Given
