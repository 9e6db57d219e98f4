import { Wallet } from 'chain-sdk'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { loggable } from '@/errors/loggable'
import { keyValueStore } from '@/platform/keyValueStore'
import { masterlessWalletSelector } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { chunkedStorage } from '@/services/chunkedStorage'
import { passphraseService } from '@/services/wallet/passphraseService'
import type { Thunk } from '@/utils/store/state'
import { isCache, isFiller } from '../models/storageKinds'
import { actionLogEvent } from '../state/actionLogEvent'
import { readEntries } from '../state/storageDump'

const OLD_WALLET = 'Wallet'

/**
 * The wallets to clear, each with its network, which needn't be the running one. Saving a wallet adds its keys to its
 * network's backups, and dumps carry those of the test networks. The old wallet may be of either: it counts as main.
 */
const NETWORKS = new Map([
  [OLD_WALLET, 'mainnet'],
  ['$testnet-master-masterless', 'testnet'],
  ['$mainnet-master-masterless', 'mainnet'],
])

/** Nothing when it doesn't open. */
const openStored = async (name: string): Promise<Wallet | undefined> => {
  const key = name === OLD_WALLET ? CONSTANT_CONFIGS.PASSPHRASE_WALLET_DEFAULT : await passphraseService.getPassphrase()
  const wallet = Object.assign(new Wallet(), { Name: name, Network: NETWORKS.get(name), Storage: chunkedStorage })
  return wallet.loadWallet(key).catch(() => undefined)
}

/** Removes caches and fillers, and the histories in the wallets without a master key. Never rejects. */
export const clearLocalData = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const log = (desc: string) => dispatch(actionLogEvent({ desc }))
  try {
    const entries = await readEntries(key => isCache(key) || isFiller(key) || NETWORKS.has(key))
    const keys = entries.filter(({ data }) => data).map(({ key }) => key)

    for (const key of keys.filter(found => !NETWORKS.has(found))) {
      log(`START REMOVE WITH ACCOUNT: ${key}`)
      await keyValueStore.removeItem(key)
    }

    for (const name of keys.filter(found => NETWORKS.has(found))) {
      // A second copy of the open one could be saved over an account that was imported meanwhile.
      const open = masterlessWalletSelector(getState())
      const wallet = open?.Name === name ? open : await openStored(name)
      if (!wallet) continue
      log(`START REMOVE WITH WALLET: ${name}`)
      for (const account of wallet.MasterAccount.child) {
        account.txHistory = { ...account.txHistory, CustomTokenTx: [], NormalTx: [], PrivacyTokenTx: [] }
      }
      await wallet.save() // with the key that it had
    }
  } catch (error) {
    log(`ERROR REMOVE DATA: ${JSON.stringify(loggable(error))}`)
  }
}
