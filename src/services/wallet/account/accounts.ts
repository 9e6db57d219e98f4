import { Validator, type AccountInfo, type AccountWallet, type Wallet } from 'chain-sdk'
import type { MaybeWallet } from '../accountRecord'
import { Server } from '../Server'
import { walletManager } from '../walletManager'

/** The network whose accounts must all live on the first shard. */
const ONE_SHARD_NETWORK = 'testnode'

/** Stores the wallet. Where that fails the change is undone: memory and storage must not tell different stories. */
const saveOrUndo = async (wallet: Wallet, undo: (accounts: AccountWallet[]) => void) => {
  try {
    await walletManager.saveWallet(wallet)
  } catch (error) {
    undo(wallet.MasterAccount.child)
    throw error
  }
}

const takeOut = (account: AccountWallet | undefined) => (accounts: AccountWallet[]) => {
  const index = accounts.findIndex(one => one === account)
  if (index >= 0) accounts.splice(index, 1)
}

const createOnFirstShard = async (
  accountName: string,
  wallet: Wallet,
  deletedIds: number[],
): Promise<AccountWallet> => {
  for (;;) {
    const account = await wallet.createAccount(accountName, 0, deletedIds)
    if (account.key.KeySet.PaymentAddress?.Pk.at(-1) === 0) {
      wallet.MasterAccount.child.push(account)
      return account
    }
  }
}

/** Adds the next account of the wallet's phrase and stores the wallet. */
export const createAccount = async (
  accountName: string,
  wallet: MaybeWallet,
  initShardID?: number,
): Promise<AccountWallet> => {
  new Validator('createAccount-accountName', accountName).string().required()
  new Validator('createAccount-wallet', wallet).required().object()
  new Validator('createAccount-initShardID', initShardID).number()
  const deletedIds = wallet!.deletedAccountIds ?? []
  const { id } = await Server.getDefault()
  const shard = typeof initShardID === 'number' ? Math.max(initShardID, 0) : undefined
  const account =
    id === ONE_SHARD_NETWORK
      ? await createOnFirstShard(accountName, wallet!, deletedIds)
      : await wallet!.createNewAccount(accountName, shard, deletedIds)
  if (account) await saveOrUndo(wallet!, takeOut(account))
  return account
}

/** Adds an account by its private key and stores the wallet. False when the key was not taken. */
export const importAccount = async (
  privateKey: string,
  accountName: string,
  passPhrase: string | undefined,
  wallet: MaybeWallet,
): Promise<boolean> => {
  new Validator('privakeyStr', privateKey).string().required()
  new Validator('accountName', accountName).string().required()
  new Validator('passPhrase', passPhrase).string()
  new Validator('wallet', wallet).required()
  const { isImport } = await wallet!.importAccount(privateKey, accountName, passPhrase)
  if (!isImport) return false
  await saveOrUndo(wallet!, takeOut(wallet!.MasterAccount.child[wallet!.getAccountIndexByName(accountName)]))
  return true
}

/** Takes the account with this private key out of the wallet and stores the wallet. */
export const removeAccount = async (
  privateKey: string,
  passPhrase: string | undefined,
  wallet: Wallet,
): Promise<void> => {
  const before = [...wallet.MasterAccount.child]
  if (!(await wallet.removeAccount(privateKey, passPhrase))) return
  const index = before.findIndex(account => !wallet.MasterAccount.child.includes(account))
  await saveOrUndo(wallet, accounts => {
    if (index >= 0) accounts.splice(index, 0, before[index]!)
  })
}

/** The source of an `AccountModel`. */
export const toSerializedAccountObj = (accountWallet: AccountWallet): AccountInfo =>
  accountWallet.toSerializedAccountObj()
