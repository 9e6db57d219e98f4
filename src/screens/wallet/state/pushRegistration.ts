import { apiInitNotifications } from '@/screens/shell/api/pushApi'
import type { Thunk } from '@/utils/store/state'
import { listAllMasterKeyAccounts } from './master-key/masterKeySelectors'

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
    throw new Error(error instanceof Error ? error.message : String(error), { cause: error })
  }
}
