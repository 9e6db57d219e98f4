import accountSelectors from '@/screens/wallet/state/account/accountSelectors'
import { loadAllMasterKeyAccounts } from '@/screens/wallet/state/master-key/loadAllMasterKeyAccounts'
import { currentMasterKeySelector } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { reloadAccountList } from '@/screens/wallet/state/reloadAccountList'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { createKeyQueue } from '@/services/keyQueue'
import { LocalStore } from '@/services/LocalStore'
import { showInfo } from '@/services/toast'
import { storeWalletAccountIdsOnAPI } from '@/services/wallet/accountBackup'
import accountServices from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { hasNodeKeys, toNodeAccountRecord, type NodeAccountRecord } from '../models/nodeAccountRecord'

const { inOrder } = createKeyQueue()

/** The stored account belongs to the stored verify code: a scan must not give an unfinished setup other keys. */
const remember = async (account: NodeAccountRecord): Promise<NodeAccountRecord> => {
  if (!(await LocalStore.strict.getVerifyCode())) await LocalStore.saveAccountWithQRCode(account)
  return account
}

const createAccount =
  (name: string): Thunk<Promise<NodeAccountRecord>> =>
  async (dispatch, getState) => {
    const wallet = walletSelector(getState())
    const isMasterless = currentMasterKeySelector(getState())?.isMasterless
    const created = await accountServices.createAccount(name, wallet)
    try {
      if (wallet && !isMasterless) inBackground(storeWalletAccountIdsOnAPI(wallet))
      return await remember(toNodeAccountRecord(accountServices.toSerializedAccountObj(created)))
    } finally {
      // The wallet has the name now: the next try must find the account, as it can't make it again.
      await dispatch(reloadAccountList())
      inBackground(dispatch(loadAllMasterKeyAccounts()))
    }
  }

/** Finds or makes the account of the current keychain that is named as the device's code; one request at a time. */
export const actionGetNodeAccount =
  (qrCode: string): Thunk<Promise<NodeAccountRecord>> =>
  (dispatch, getState) =>
    inOrder('creatingAccount', async () => {
      const known = accountSelectors.getAccountByName(getState())(qrCode)
      if (known && hasNodeKeys(known)) return remember(toNodeAccountRecord(known))
      const account = await dispatch(createAccount(qrCode))
      showInfo('Success! Account created.')
      return account
    })
