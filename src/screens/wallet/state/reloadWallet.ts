import { Validator, type Wallet } from 'chain-sdk'
import { ExHandler } from '@/errors/ExHandler'
import { walletManager } from '@/services/wallet/walletManager'
import { afterStart } from '@/utils/async/afterStart'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import type { MasterKeyModel } from '../models/MasterKeyModel'
import { actionSetNFTTokenData } from './account/accessTickets'
import { setAccount, setListAccount } from './account/accountActions'
import { actionFetchBurnerAddress, actionSetSignPublicKeyEncode, setDefaultAccount } from './account/defaultAccount'
import { actionReloadFollowingToken } from './account/followedCoins'
import { setActiveMasterKey } from './master-key/masterKeyActions'
import { currentMasterKeySelector, masterKeysSelector } from './master-key/masterKeySelectors'
import { actionSyncAccountMasterKey } from './syncAccounts'
import { setWallet, walletSelector } from './walletSlice'

let lastStarted = 0
let lastShown = 0

/**
 * Puts a keychain's wallet into the store, with the account of the given name, or else the first, as the one in use.
 */
const showWallet =
  (key: MasterKeyModel, accountName: string): Thunk<Promise<Wallet | undefined>> =>
  async (dispatch, getState) => {
    if (!key.wallet) throw key.openError ?? new Error(`The keychain "${key.name}" is not open.`)
    const run = (lastStarted += 1)
    const wallet = await walletManager.configsWallet(key.wallet)
    if (!wallet.Name) return wallet
    const accounts = await wallet.listAccount()
    const account = accounts.find(entry => entry.accountName === accountName) ?? accounts[0]
    if (!account?.accountName) throw new Error(`Can not get default account ${accountName}`)

    // Runs overlap. One that was overtaken, or whose keychain was left meanwhile, must not have the last word.
    if (run < lastShown || currentMasterKeySelector(getState())?.wallet !== wallet) return wallet
    lastShown = run

    dispatch(setWallet(wallet))
    dispatch(setListAccount(accounts))
    dispatch(setAccount(account))
    inBackground(dispatch(setDefaultAccount(account)))
    afterStart(
      () => dispatch(actionReloadFollowingToken()),
      () => dispatch(actionSetNFTTokenData()),
      () => dispatch(actionSetSignPublicKeyEncode()),
      () => dispatch(actionFetchBurnerAddress()),
      () => dispatch(actionSyncAccountMasterKey(key)),
    )
    return wallet
  }

const keyInUse =
  (accountName: string | null | undefined): Thunk<MasterKeyModel> =>
  (_, getState) => {
    new Validator('reloadWallet-accountName', accountName).string()
    const key = currentMasterKeySelector(getState())
    if (!key) throw new Error('There is no keychain yet.')
    return key
  }

/** As `reloadWallet`, for a caller that shows the failure itself. */
export const loadWallet =
  (accountName?: string | null): Thunk<Promise<Wallet | undefined>> =>
  async dispatch =>
    dispatch(showWallet(dispatch(keyInUse(accountName)), accountName ?? ''))

/** The accounts on the screens are still those of the keychain before: it must not pass for the one that failed. */
const returnToShownKey =
  (failed: MasterKeyModel): Thunk<void> =>
  (dispatch, getState) => {
    const shown = masterKeysSelector(getState()).find(({ wallet }) => wallet && wallet === walletSelector(getState()))
    if (shown && shown !== failed && failed === currentMasterKeySelector(getState()))
      dispatch(setActiveMasterKey(shown.name))
  }

/**
 * After every change of the keychain, the account or the account list. A failure is shown; what was loaded stays, and the
 * keychain that it belongs to is in use again.
 */
export const reloadWallet =
  (accountName?: string | null): Thunk<Promise<Wallet | undefined>> =>
  async dispatch => {
    const key = dispatch(keyInUse(accountName))
    try {
      return await dispatch(showWallet(key, accountName ?? ''))
    } catch (error) {
      const isClosed = walletManager.openFailureOf(error) !== 'other'
      const text = `"${key.name}" can’t be opened. Its recovery phrase may be under Keychain, Actions, Restore.`
      new ExHandler(isClosed ? text : error).showErrorToast()
      dispatch(returnToShownKey(key))
      return undefined
    }
  }
