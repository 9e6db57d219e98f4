import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { watchDefaultAccount } from '@/screens/wallet/state/account/watchDefaultAccount'
import type { Thunk } from '@/utils/store/state'
import { actionShowClosable } from '../sheets'
import NFTTokenModal from './NFTTokenModal'

/**
 * For a press that found no free ticket in the store: one comes back with a block, of which the store learns nothing, so
 * they are read again. Tells whether the press can go on, and offers a new one to who has none. Where the account was
 * left meanwhile, or `isWanted` denies it, the press ends in silence.
 */
export const findTicket =
  (isWanted = () => true): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isStillDefault = watchDefaultAccount(getState)
    const { nftTokenAvailable } = await dispatch(actionSetNFTTokenData())
    if (!isStillDefault() || !isWanted()) return false
    // Neither true nor false when the tickets couldn't be read, which has been shown.
    if (nftTokenAvailable === false) dispatch(actionShowClosable(<NFTTokenModal />))
    return nftTokenAvailable === true
  }
