/*
 * Sends the key, payment address and name of the accounts found in the store to the service in a
 * single request. Nothing is written back to the store, so a caller learns the outcome only from
 * the promise.
 */
import { listAllMasterKeyAccounts } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { apiServiceClient } from '@/services/apiServiceClient'
import type { Thunk } from '@/utils/store/state'

interface RegisteredAccount {
  PublicKey?: string
  Wallet?: string
  AccountName?: string
}

export const apiInitNotifications = (body: { Data: RegisteredAccount[] }) =>
  apiServiceClient.post('auth/public-key', body)

/** Tells the service which accounts this phone holds, so that it can send messages about them. */
export const actionInit = (): Thunk<Promise<void>> => async (_dispatch, getState) => {
  try {
    const accounts = listAllMasterKeyAccounts(getState())
    await apiInitNotifications({
      Data: accounts.map(({ PublicKeyCheckEncode, PaymentAddress, FullName }) => ({
        PublicKey: PublicKeyCheckEncode,
        Wallet: PaymentAddress,
        AccountName: FullName,
      })),
    })
  } catch (error) {
    // Whatever was thrown leaves as an `Error` with the same message, and the original stays
    // reachable as `cause`.
    throw new Error(error instanceof Error ? error.message : String(error), { cause: error })
  }
}
