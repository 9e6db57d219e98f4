import { createKeyQueue } from '@/services/keyQueue'
import accountServices from '@/services/wallet/accountServices'
import { passphraseService } from '@/services/wallet/passphraseService'
import { inBackground } from '@/utils/async/inBackground'
import type { RootState, Thunk } from '@/utils/store/state'
import { loadAllMasterKeyAccounts } from '../master-key/loadAllMasterKeyAccounts'
import { updateMasterKey } from '../master-key/masterKeyActions'
import { currentMasterKeySelector, masterKeysSelector } from '../master-key/masterKeySelectors'
import { reloadWallet } from '../reloadWallet'
import { removeByPrivateKey } from './accountActions'
import type { AccountEntry } from './accountSlice'

/** By private key: another keychain may have an account of the same name, and right after a switch it is the current one. */
const findHolder = (state: RootState, privateKey: string | undefined) => {
  const current = currentMasterKeySelector(state)
  for (const key of current ? [current, ...masterKeysSelector(state)] : []) {
    const account = key.wallet?.MasterAccount.child.find(one => one.getPrivateKey() === privateKey)
    if (account) return { key, wallet: key.wallet!, account }
  }
  throw new Error('This keychain is not on the device any more.')
}

const takeOut =
  ({ PrivateKey }: AccountEntry): Thunk<Promise<true>> =>
  async (dispatch, getState) => {
    const { key, wallet, account } = findHolder(getState(), PrivateKey)
    if (key.noOfKeychains === 1) throw new Error(`This is the last keychain of "${key.name}", so it has to stay.`)
    inBackground(accountServices.removeCacheBalance(account, wallet))
    const { aesKey } = await passphraseService.getPassphrase()
    const { ID, PrivateKey: privateKey } = account.getDeserializeInformation()

    // Noted first, or a synchronisation under way would bring the account back.
    key.deletedAccountIds.push(ID)
    wallet.deletedAccountIds = key.deletedAccountIds
    try {
      await accountServices.removeAccount(privateKey, aesKey, wallet)
    } catch (error) {
      key.deletedAccountIds.splice(key.deletedAccountIds.lastIndexOf(ID), 1)
      throw error
    }
    await dispatch(updateMasterKey(key))
    dispatch(removeByPrivateKey(privateKey))
    inBackground(dispatch(reloadWallet()), dispatch(loadAllMasterKeyAccounts()))
    return true
  }

const { inOrder } = createKeyQueue()

/**
 * Takes an account out of its keychain. It does not come back from the account backup, only by its private key. The
 * last one stays; removals run one after another, or each of two would count on the other's account.
 */
export const removeAccount =
  (account: AccountEntry): Thunk<Promise<true>> =>
  dispatch =>
    inOrder('accounts', () => dispatch(takeOut(account)))
