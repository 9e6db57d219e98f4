import type { Wallet } from 'chain-sdk'
import { createKeyQueue } from '@/services/keyQueue'
import {
  addUnlistedAccounts,
  backupKeyOf,
  unlistedAccounts,
  type BackedUpAccount,
} from '@/services/wallet/accountBackup'
import { walletManager } from '@/services/wallet/walletManager'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import type { MasterKeyModel } from '../models/MasterKeyModel'
import { actionRequestAirdropNFTForListAccount } from './firstTickets'
import { currentMasterKeySelector, masterKeysSelector } from './master-key/masterKeySelectors'
import { listAccountsAgain } from './reloadAccountList'

// The API service keeps the names and numbers of a phrase's accounts, so that they come back on another phone.

/** Nothing when the service can't be asked: that is not an empty list. */
const backedUpAccounts = (wallet: Wallet): Promise<BackedUpAccount[] | undefined> =>
  walletManager.readWalletAccounts(backupKeyOf(wallet)).catch(() => undefined)

/** An account that can't be brought back is left out. */
const bringBack = async (wallet: Wallet, accounts: readonly BackedUpAccount[]): Promise<void> => {
  wallet.arrivingIds = accounts.map(({ id }) => id)
  for (const { id, name } of accounts) await wallet.importAccountWithId(id, name).catch(() => {})
  wallet.arrivingIds = []
}

/** Gives a wallet that was just made from its phrase exactly the accounts that were backed up, in their order. */
export const syncServerAccounts = async (wallet: Wallet): Promise<void> => {
  try {
    const backup = await backedUpAccounts(wallet)
    if (!backup?.length) return
    const { child } = wallet.MasterAccount
    const own = child.splice(0)
    await bringBack(wallet, backup)
    if (!child.length) child.push(...own) // a wallet without accounts could not be used
  } catch {
    // The wallet keeps its accounts; the next synchronisation asks again.
  }
}

const addMissing =
  (key: MasterKeyModel, wallet: Wallet, backup: readonly BackedUpAccount[]): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const settled = new Set([...wallet.MasterAccount.child.map(({ ID }) => ID), ...key.deletedAccountIds])
    const missing = backup.filter(({ id }) => !settled.has(id))
    if (!missing.length) return
    await bringBack(wallet, missing)
    inBackground(dispatch(actionRequestAirdropNFTForListAccount(wallet)))
    // Saving a keychain that was removed meanwhile would store it again.
    if (masterKeysSelector(getState()).some(one => one.wallet === wallet)) await wallet.save()
    await dispatch(listAccountsAgain(wallet))
  }

const { inOrder } = createKeyQueue()

/**
 * Adds the accounts that other phones backed up since, but for those that the user removed here, and backs up those of
 * this phone that the service has not heard of.
 */
export const actionSyncAccountMasterKey =
  (given?: MasterKeyModel): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const key = given ?? currentMasterKeySelector(getState())
    if (!key || key.isMasterless) return
    const wallet = await walletManager.configsWallet(key.wallet)
    if (!wallet) throw new Error(`The keychain "${key.name}" is not open.`)
    const backup = await backedUpAccounts(wallet)
    if (!backup) return
    if (unlistedAccounts(wallet, backup).length) inBackground(addUnlistedAccounts(wallet))
    // Several of these may run. At once, each would work out the same keys, and that is slow on a phone.
    await inOrder(backupKeyOf(wallet), () => dispatch(addMissing(key, wallet, backup)))
  }
