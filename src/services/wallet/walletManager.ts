import {
  ConfirmedTx,
  PrivacyVersion,
  SdkError,
  setPbkdf2,
  setShardNumber,
  Wallet,
  type AccountRow,
  type StoredTx,
  type WalletKey,
} from 'chain-sdk'
import { pbkdf2Hex } from '@/platform/hash'
import { randomBytes } from '@/platform/random'
import { authTokenService } from '@/services/authTokenService'
import { chunkedStorage } from '@/services/chunkedStorage'
import { sessionToken } from '@/services/sessionHttp'
import {
  getWalletAccounts,
  readWalletAccounts,
  storeWalletAccountIdsOnAPI,
  updateWalletAccounts,
} from './accountBackup'
import { AccountModel } from './AccountModel'
import { passphraseService } from './passphraseService'
import { Server } from './Server'

// Before any wallet is made.
Wallet.RandomBytesFunc = randomBytes
Wallet.setPrivacyUtilRandomBytesFunc(randomBytes)
setPbkdf2(pbkdf2Hex)

/** The single wallet of installations that predate keychains. */
const OLD_WALLET = 'Wallet'

/** Points a wallet at the services of the selected network. Needs the API service for its first session token. */
const configsWallet = async <Configured extends Wallet | null | undefined>(wallet: Configured): Promise<Configured> => {
  if (!wallet) return wallet
  const server = await Server.getDefault()
  wallet.RpcClient = server.address
  wallet.RpcCoinService = server.coinServices ?? ''
  wallet.Storage = chunkedStorage
  wallet.PrivacyVersion = PrivacyVersion.ver2
  wallet.UseLegacyEncoding = true
  wallet.PubsubService = server.pubsubServices ?? ''
  wallet.RpcRequestService = server.requestServices ?? ''
  // Removing an account empties the memory cache: the switch to another one must not hang on the service then.
  wallet.AuthToken = (wallet.AuthToken && sessionToken()) || (await authTokenService.getToken())
  wallet.RpcApiService = server.apiServices ?? ''
  wallet.PortalService = server.portalServices ?? ''
  wallet.Network = server.id
  await setShardNumber(server.shardNumber)
  return wallet
}

const newWallet = (rootName = ''): Promise<Wallet> => {
  const wallet = new Wallet()
  wallet.RootName = rootName
  return configsWallet(wallet)
}

/** Why a stored wallet didn't open: no such entry, another key, or a reason that may pass (network, storage). */
export type OpenFailure = 'missing' | 'undecryptable' | 'other'

export const openFailureOf = (error: unknown): OpenFailure =>
  error instanceof SdkError && (error.detail === 'missing' || error.detail === 'undecryptable') ? error.detail : 'other'

/** A wallet from before the secure store was given up opens with that store's salt, and moves to the one in force. */
const openWithFormerKey = async (wallet: Wallet, { aesKey }: WalletKey): Promise<Wallet | undefined> => {
  const [inForce, former] = await Promise.all([
    passphraseService.getPassphrase(),
    passphraseService.getSecurePassphrase(),
  ])
  if (aesKey !== inForce.aesKey || !former || former.aesKey === aesKey) return undefined
  await wallet.loadWallet(former)
  await wallet.save(aesKey).catch(() => {}) // it stays readable with the former key
  return wallet
}

/**
 * Opens the wallet stored under a name. Rejects when it doesn't open, and leaves the entry as it is; `openFailureOf`
 * tells the reason.
 */
const openWallet = async (
  passphrase: WalletKey | string,
  name: string = OLD_WALLET,
  rootName = '',
): Promise<Wallet> => {
  const wallet = await newWallet(rootName)
  wallet.Name = name
  try {
    return await wallet.loadWallet(passphrase)
  } catch (error) {
    if (typeof passphrase === 'string' || openFailureOf(error) !== 'undecryptable') throw error
    const opened = await openWithFormerKey(wallet, passphrase)
    if (!opened) throw error
    return opened
  }
}

/** As `openWallet`, without a reason: a wallet that doesn't open gives nothing or false. */
const loadWallet = async (
  passphrase: WalletKey | string,
  name: string = OLD_WALLET,
  rootName = '',
): Promise<Wallet | false | undefined> => {
  try {
    const wallet = await openWallet(passphrase, name, rootName)
    return wallet?.Name ? wallet : false
  } catch {
    return undefined
  }
}

/** A new wallet with a new recovery phrase and one account, already stored. Never writes over another wallet. */
const initWallet = async (name: string = OLD_WALLET, rootName?: string): Promise<Wallet> => {
  const { aesKey } = await passphraseService.getPassphrase()
  const wallet = await newWallet(rootName)
  await wallet.init(aesKey, chunkedStorage, name, 'Anon')
  await wallet.save(aesKey)
  return wallet
}

/** A wallet from a recovery phrase. Nothing is stored before `saveWallet`; the caller sets `RootName`. */
const importWallet = async (mnemonic: string, name: string): Promise<Wallet> => {
  const { aesKey } = await passphraseService.getPassphrase()
  const wallet = await newWallet()
  return wallet.import(mnemonic, aesKey, name, chunkedStorage)
}

/** Rejects when the wallet could not be stored; what was stored before is then still there. */
const saveWallet = async (wallet: Wallet): Promise<void> => {
  const { aesKey } = await passphraseService.getPassphrase()
  wallet.Storage = chunkedStorage
  await wallet.save(aesKey)
}

const loadListAccount = async (wallet: Wallet): Promise<AccountModel[]> =>
  ((await wallet.listAccount()) ?? []).map(account => new AccountModel(account))

const loadListAccountWithBLSPubKey = async (wallet: Wallet): Promise<AccountRow[]> =>
  (await wallet.listAccountWithBLSPubKey()) ?? []

const updateStatusHistory = (wallet: Wallet): Promise<void> => wallet.updateStatusHistory()

const loadHistoryByAccount = async (wallet: Wallet, accountName: string): Promise<StoredTx[]> => {
  wallet.Storage = chunkedStorage
  await updateStatusHistory(wallet).catch(() => {}) // the stored history is good enough
  return (await wallet.getHistoryByAccount(accountName)) ?? []
}

/** Makes, opens and stores the wallets of keychains. Who needs a wallet goes through here, never to the storage. */
export const walletManager = {
  ConfirmedTx,
  configsWallet,
  openWallet,
  openFailureOf,
  loadWallet,
  initWallet,
  importWallet,
  saveWallet,
  loadListAccount,
  loadListAccountWithBLSPubKey,
  loadHistoryByAccount,
  updateStatusHistory,
  storeWalletAccountIdsOnAPI,
  getWalletAccounts,
  readWalletAccounts,
  updateWalletAccounts,
}
