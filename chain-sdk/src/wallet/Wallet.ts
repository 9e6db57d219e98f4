import { AccountWallet } from '../account/AccountWallet'
import { updateStatusHistory } from '../account/history'
import type { StoredTx } from '../account/historyTypes'
import { resetAllProgress } from '../account/progress'
import { RpcClient } from '../chain/RpcClient'
import { PrivacyVersion, QIVIDSTR } from '../constants'
import { ErrorNumber, SdkError } from '../errors'
import { loadCurves } from '../keys/curveCode'
import { newMnemonic } from '../keys/phrase'
import { randomSource, setRandomSource, type RandomSource } from '../keys/random'
import { inTurn, type SdkStorage } from '../storage'
import { keepBackup, readBackups, type Backup } from './backups'
import { isStored, readEntry, removeStored, writeEntry } from './entry'
import { Keychain } from './Keychain'
import { MasterAccount } from './MasterAccount'
import { derives, phraseKeys } from './phraseKeys'
import { seal, unseal } from './seal'
import { inSlices } from './slices'
import { readWalletFile, writeWalletFile, type WalletFile } from './walletFile'

/** The app's key record: wallets are sealed with `aesKey`; one that still lies sealed with `password` opens, too. */
export interface WalletKey {
  aesKey: string
  password: string
}

/** Why a wallet didn't open, in `detail` of the error. In no case was the stored entry touched. */
export type NotOpened = 'missing' | 'undecryptable' | 'other'

const notOpened = (reason: NotOpened, message: string) =>
  new SdkError(ErrorNumber.WALLET_STORAGE, message, { detail: reason })

/**
 * One keychain: a recovery phrase and its accounts, kept encrypted under `Name` in the app's storage.
 *
 * The app makes an empty wallet, sets its services, and then opens (`loadWallet`), creates (`init`) or imports it.
 * A wallet with a `Name` is open. Objects hold plain data only, so that the app's store can keep and copy them.
 */
export class Wallet extends Keychain {
  /** A full-node client that the app may share between its own calls. */
  static get RpcClient(): RpcClient | undefined {
    return RpcClient.shared
  }

  static set RpcClient(client: RpcClient | undefined) {
    RpcClient.shared = client
  }

  Name = ''
  /** The keychain's name as the user reads it. */
  RootName = ''

  RpcClient = ''
  RpcCoinService = ''
  Storage?: SdkStorage
  PrivacyVersion: number = PrivacyVersion.ver2
  UseLegacyEncoding = true
  PubsubService = ''
  RpcRequestService = ''
  AuthToken = ''
  RpcApiService = ''
  PortalService = ''

  private secret = ''
  /** Private-key texts that the phrase is known to derive. */
  private derived = new Set<string>()

  static get RandomBytesFunc(): RandomSource | undefined {
    return randomSource()
  }

  /** The platform's secure random source. Without one no wallet, phrase or saved file can be made. */
  static set RandomBytesFunc(random: RandomSource) {
    setRandomSource(random)
  }

  static setPrivacyUtilRandomBytesFunc(random: RandomSource) {
    setRandomSource(random)
  }

  /** Sets the transaction progress of every account back to 0. */
  static resetProgressTx() {
    resetAllProgress()
  }

  /** Keeps secrets out of logs and of whatever else turns the store into text. */
  toJSON() {
    return { Name: this.Name, RootName: this.RootName }
  }

  // Opening, making, saving

  /**
   * Opens the entry under `Name`. Throws an error whose `detail` is the reason when it doesn't open, and leaves the
   * entry as it is. `save` without a key goes on with this key; for a key record that is its `aesKey`.
   */
  async loadWallet(key: WalletKey | string): Promise<this> {
    const storage = this.store()
    const { aesKey, password } = typeof key === 'string' ? { aesKey: key, password: '' } : key
    const open = (text: string) => unseal(text, aesKey) ?? (password ? unseal(text, password) : undefined)
    const { missing, opened } = await inTurn(storage, this.Name, () => readEntry(storage, this.Name, open)).catch(
      () => {
        throw notOpened('other', 'The stored wallet could not be read. Please try again.')
      },
    )
    if (missing) throw notOpened('missing', 'No wallet is stored under this name.')
    if (opened === undefined) throw notOpened('undecryptable', 'The stored wallet does not open with this key.')
    await loadCurves().catch((error: Error) => {
      throw notOpened('other', error.message)
    })
    this.restore(opened)
    this.secret = aesKey
    return this
  }

  /** A wallet with a new phrase and a first account, stored at once. Never writes over an entry. */
  async init(aesKey: string, storage: SdkStorage, name: string, accountName = 'Anon'): Promise<this> {
    await this.build(newMnemonic(), aesKey, name, storage, accountName)
    try {
      await inTurn(storage, name, async () => {
        if (await isStored(storage, name)) {
          throw new SdkError(ErrorNumber.WALLET_STORAGE, 'Another wallet is already stored under this name.')
        }
        await this.write(aesKey)
      })
    } catch (error) {
      this.Name = '' // not stored, so it must not pass for an open wallet
      throw error
    }
    return this
  }

  /** A wallet from a recovery phrase, with its first account. Nothing is stored before `save`. */
  async import(mnemonic: string, aesKey: string, name: string, storage: SdkStorage): Promise<this> {
    await this.build(mnemonic, aesKey, name, storage, 'Anon')
    return this
  }

  /**
   * Encrypts the wallet and writes it under `Name`, and keeps what it holds for a later restore. Cut off at any
   * moment, it leaves the old or the new wallet. Without a key it uses the one that the wallet was opened or made with.
   */
  async save(aesKey: string = this.secret): Promise<void> {
    await inTurn(this.store(), this.Name, () => this.write(aesKey))
    this.secret = aesKey
  }

  /** What wallets on this device ever held, also removed ones. Asked on a new wallet that has only its services set. */
  getListStorageBackup({ aesKey, password }: WalletKey): Promise<Backup[]> {
    return readBackups(this.store(), this.Network, [aesKey, password])
  }

  getKeyMeasureStorage(): string {
    return this.Name
  }

  /** Removes the wallet that is stored under a key. The backups stay. */
  clearWalletStorage({ key }: { key: string }): Promise<void> {
    return removeStored(this.store(), key)
  }

  // Accounts at work

  /**
   * The account's own object, pointed at this wallet's services as they are now. The app's selectors call this, and
   * progress views do every 100 ms: it must stay synchronous and cheap.
   */
  getAccountByName(name: string): AccountWallet | undefined {
    const account = this.MasterAccount.child[this.getAccountIndexByName(name)]
    return account && this.configure(account)
  }

  /** Stored transactions of the native coin. */
  async getHistoryByAccount(name: string): Promise<StoredTx[] | undefined> {
    return this.getAccountByName(name)?.getPrivacyTokenTxHistoryByTokenID(QIVIDSTR)
  }

  /** Asks what became of stored transactions that are still pending. */
  async updateStatusHistory(): Promise<void> {
    await Promise.all(this.MasterAccount.child.map(account => updateStatusHistory(this.configure(account))))
  }

  // Inside

  private store(): SdkStorage {
    if (!this.Storage) throw new SdkError(ErrorNumber.WALLET_STORAGE, 'The wallet has no storage yet.')
    return this.Storage
  }

  private async build(mnemonic: string, aesKey: string, name: string, storage: SdkStorage, accountName: string) {
    await loadCurves()
    this.phraseKeys = await phraseKeys(mnemonic)
    this.MasterAccount = new MasterAccount(this.phraseKeys.identity)
    this.Mnemonic = mnemonic
    this.Storage = storage
    this.secret = aesKey
    this.Name = name
    this.add(this.derive(accountName, 0))
  }

  private async write(aesKey: string) {
    if (!aesKey || !this.Mnemonic || !this.Name) {
      throw new SdkError(ErrorNumber.WALLET_STORAGE, 'Only an open wallet can be saved.')
    }
    const file = await this.toFile()
    // The backup comes first: a key that was ever in a stored wallet can be restored.
    await keepBackup(this.store(), this.Network, aesKey, [this.toBackup(file)])
    await writeEntry(this.store(), this.Name, seal(writeWalletFile(file), aesKey))
  }

  private restore(content: string) {
    const file = readWalletFile(content)
    this.Mnemonic = file.mnemonic
    this.phraseKeys = file.phraseKeys
    this.MasterAccount = new MasterAccount(file.phraseKeys.identity)
    this.MasterAccount.child = file.accounts.map(({ name, keys }) => new AccountWallet(name, keys, this.Network))
    for (const account of this.MasterAccount.child) this.nameIfNameless(account)
    this.derived = new Set(file.accounts.filter(({ imported }) => !imported).map(({ keys }) => keys.PrivateKey))
  }

  private async toFile(): Promise<WalletFile> {
    const phraseKeys = this.keysOfPhrase()
    await this.completeAccounts()
    const accounts: WalletFile['accounts'] = []
    await inSlices([...this.MasterAccount.child], account => {
      const { name, texts } = account
      if (!this.derived.has(texts.PrivateKey) && derives(phraseKeys, account.keys)) this.derived.add(texts.PrivateKey)
      accounts.push({ name, keys: texts, ...(this.derived.has(texts.PrivateKey) ? undefined : { imported: true }) })
    })
    return { version: 1, mnemonic: this.Mnemonic, phraseKeys, accounts }
  }

  /** A phrase brings back the accounts that it derives; all others are kept by their private keys. */
  private toBackup({ mnemonic, accounts }: WalletFile): Backup {
    const isMasterless = /^\$(mainnet|testnet)-master-(masterless|unlinked)$/.test(this.Name)
    return {
      name: this.RootName || this.Name,
      ...(isMasterless ? undefined : { mnemonic }),
      isMasterless,
      accounts: accounts
        .filter(({ imported }) => isMasterless || imported)
        .map(({ name, keys }) => ({ accountName: name, privateKey: keys.PrivateKey })),
    }
  }

  private configure(account: AccountWallet): AccountWallet {
    account.setRPCClient(this.RpcClient)
    if (this.Storage) account.setStorageServices(this.Storage)
    account.setRPCCoinServices(this.RpcCoinService)
    account.setRPCTxServices(this.PubsubService)
    account.setRPCRequestServices(this.RpcRequestService)
    account.setAuthToken(this.AuthToken)
    account.setRPCApiServices(this.RpcApiService, this.AuthToken)
    account.setRPCPortalServices(this.PortalService)
    return account
  }
}
