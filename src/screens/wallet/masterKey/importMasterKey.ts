import type { Thunk } from '@/utils/state'
import { inBackground } from '../state/inBackground'
import { actionRequestAirdropNFTForListAccount, actionSubmitOTAKeyForListAccount } from '../state/registerAccounts'
import { reloadWallet } from '../state/reloadWallet'
import { syncServerAccounts } from '../state/syncAccounts'
import { loadAllMasterKeyAccounts } from './loadAllMasterKeyAccounts'
import { addImportedMasterKey, setActiveMasterKey } from './masterKeyActions'
import { mergeMasterlessAccounts } from './mergeMasterlessAccounts'
import { addMasterKey, type NewMasterKey } from './newMasterKey'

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
  }
