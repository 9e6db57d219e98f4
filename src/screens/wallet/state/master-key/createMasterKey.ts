import { storeWalletAccountIdsOnAPI } from '@/services/wallet/accountBackup'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { actionRequestAirdropNFTForListAccount } from '../firstTickets'
import { actionSubmitOTAKeyForListAccount } from '../registerAccounts'
import { reloadWallet } from '../reloadWallet'
import { loadAllMasterKeyAccounts } from './loadAllMasterKeyAccounts'
import { addCreatedMasterKey, setActiveMasterKey } from './masterKeyActions'
import { addMasterKey, type NewMasterKey } from './newMasterKey'
import { listWritesEnded } from './storedList'

/** Makes a keychain from a new phrase and switches to it. Rejects when it could not be stored. */
export const createMasterKey =
  (data: NewMasterKey): Thunk<Promise<void>> =>
  async dispatch => {
    const key = await dispatch(addMasterKey(data, addCreatedMasterKey))
    dispatch(setActiveMasterKey(key.name))
    inBackground(
      dispatch(reloadWallet()),
      dispatch(actionSubmitOTAKeyForListAccount(key.wallet)),
      dispatch(actionRequestAirdropNFTForListAccount(key.wallet)),
      storeWalletAccountIdsOnAPI(key.wallet!),
      dispatch(loadAllMasterKeyAccounts()),
    )
    await listWritesEnded() // the switch is part of what is reported as done
  }
