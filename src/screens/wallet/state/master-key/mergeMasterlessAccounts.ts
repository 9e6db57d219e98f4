import type { Wallet } from 'chain-sdk'
import accountServices from '@/services/wallet/accountServices'
import { passphraseService } from '@/services/wallet/passphraseService'
import type { Thunk } from '@/utils/store/state'
import type { MasterKeyModel } from '../../models/MasterKeyModel'
import { defaultAccountNameSelector } from '../account/accountSelectors'
import { reloadWallet } from '../reloadWallet'
import { updateMasterKey } from './masterKeyActions'
import { currentMasterKeySelector, masterKeysSelector, masterlessKeyChainSelector } from './masterKeySelectors'

/** Accounts are found by name: two of one name in a wallet would sign for each other. */
const freeName = (wallet: Wallet, name: string): string => {
  let free = name
  for (let number = 1; wallet.getAccountIndexByName(free) >= 0; number += 1) free = `${name}${number}`
  return free
}

/**
 * Moves the accounts that were imported by private key, and turn out to belong to a keychain's phrase, into that
 * keychain. Each is stored in its new place before it leaves the old one. One that the keychain has already keeps the
 * name it has there.
 */
export const mergeMasterlessAccounts =
  (key: MasterKeyModel): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const masterless = masterlessKeyChainSelector(getState())
    if (!masterless?.wallet || !key.wallet) return
    const { wallet } = key
    const { aesKey } = await passphraseService.getPassphrase()
    // The user may remove the keychain meanwhile: what moved into it then would go with it, and store it again.
    const isListed = () => masterKeysSelector(getState()).some(one => one.wallet === wallet)
    let isMerged = false
    for (const account of [...masterless.getAccounts(false)]) {
      const privateKey = account.getPrivateKey()
      if (!(await wallet.hasCreatedAccount(privateKey)) || !isListed()) continue
      const isThere =
        wallet.MasterAccount.child.some(({ PublicKey }) => PublicKey === account.PublicKey) ||
        (await accountServices.importAccount(privateKey, freeName(wallet, account.name), aesKey, wallet))
      if (!isThere || !isListed()) continue // its only place is the old one
      await accountServices.removeAccount(privateKey, aesKey, masterless.wallet)
      isMerged = true
    }
    if (!isMerged) return
    await dispatch(updateMasterKey(masterless))
    const isInUse = currentMasterKeySelector(getState())?.wallet === wallet
    if (isInUse) await dispatch(reloadWallet(defaultAccountNameSelector(getState())))
  }
