import type { ShadeDexV3 } from 'chain-sdk'
import { defaultAccountWalletSelector } from '@/screens/wallet/state/account/accountSelectors'
import { getShadeDexV3Instance } from '@/services/wallet/shadeDexV3'
import type { Thunk } from '@/utils/store/state'

/** A new client for the account in use, which it keeps whatever is chosen later; nothing when it can't be set up. */
export const actionGetShadeDexV3Inst = (): Thunk<Promise<ShadeDexV3 | undefined>> => async (_dispatch, getState) =>
  getShadeDexV3Instance({ account: defaultAccountWalletSelector(getState()) })

/** Makes a missing client a failure that the user can read: `requireClient(await dispatch(actionGetShadeDexV3Inst()))`. */
export const requireClient = (client: ShadeDexV3 | undefined): ShadeDexV3 => {
  if (!client) throw new Error('The exchange can’t be reached. Please try again later.')
  return client
}
