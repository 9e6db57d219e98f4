import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { actionRequestAirdropNFTForListAccount } from '../firstTickets'
import { actionSubmitOTAKeyForListAccount } from '../registerAccounts'
import { reloadWallet } from '../reloadWallet'
import { syncServerAccounts } from '../syncAccounts'
import { loadAllMasterKeyAccounts } from './loadAllMasterKeyAccounts'
import { addImportedMasterKey, setActiveMasterKey } from './masterKeyActions'
import { mergeMasterlessAccounts } from './mergeMasterlessAccounts'
import { addMasterKey, type NewMasterKey } from './newMasterKey'
import { listWritesEnded } from './storedList'

/** Brings a keychain back from its phrase, with its accounts, and switches to it. Rejects when it could not be stored. */
export const importMasterKey =
  (data: NewMasterKey): Thunk<Promise<void>> =>
  async dispatch => {
    const key = await dispatch(addMasterKey(data, addImportedMasterKey, syncServerAccounts))
    dispatch(setActiveMasterKey(key.name))
    inBackground(
      dispatch(reloadWallet()),
      dispatch(actionSubmitOTAKeyForListAccount(key.wallet)),
      dispatch(actionRequestAirdropNFTForListAccount(key.wallet)),
      // The list is to show the accounts where they are after the merge.
      dispatch(mergeMasterlessAccounts(key)).finally(() => inBackground(dispatch(loadAllMasterKeyAccounts()))),
    )
    await listWritesEnded() // the switch is part of what is reported as done
  }
