import { isStored, newMnemonic, type AccountInfo, type AccountWallet, type Wallet } from 'chain-sdk'
import { chunkedStorage } from '@/services/chunkedStorage'
import type { StoredMasterKey } from '@/services/LocalStore'
import { passphraseService } from '@/services/wallet/passphraseService'
import { walletManager } from '@/services/wallet/walletManager'
import { startConfig } from '@/startConfig'

/** One account of any keychain, with where it belongs. */
export interface MasterKeyAccount extends AccountInfo {
  Wallet: Wallet
  MasterKey: MasterKeyModel
  /** Name of the keychain, a hyphen and the account's name. */
  FullName: string
  MasterKeyName: string
}

export const MASTERLESS = 'Masterless'
/** What the masterless keychain was called once. */
const FORMER_MASTERLESS = 'unlinked'

/** Whether a name, in any letter case, belongs to the keychain of accounts without a recovery phrase. */
export const isMasterlessName = (name: string): boolean =>
  [MASTERLESS.toLowerCase(), FORMER_MASTERLESS].includes(name.toLowerCase())

/**
 * A master key: accounts that share a recovery phrase. The one masterless keychain holds the accounts that were
 * imported by private key. Records lie in the store and are changed in place.
 */
export class MasterKeyModel {
  /**
   * Which keychains these are: all test networks share theirs. Fixed for the whole run, as the name of the stored list
   * is: the keychains of one network must not be looked for among those of another that was selected meanwhile.
   */
  static get network(): 'mainnet' | 'testnet' {
    return startConfig.isMainnet ? 'mainnet' : 'testnet'
  }

  name: string
  /** The recovery phrase. Only the encrypted wallet keeps it. */
  mnemonic?: string
  /** The app shows this keychain's accounts. */
  isActive: boolean
  /** Accounts that the user removed, by number. The wallet shares this list. */
  deletedAccountIds: number[]
  isMasterless: boolean
  /** Absent while the keychain isn't open … */
  wallet?: Wallet
  /** … and this is why it didn't open. */
  openError?: unknown

  constructor({ name, isActive, deletedAccountIds, passphrase }: StoredMasterKey & { passphrase?: string }) {
    this.name = name
    this.mnemonic = passphrase
    this.isActive = Boolean(isActive)
    this.deletedAccountIds = deletedAccountIds ?? []
    this.isMasterless = isMasterlessName(name)
  }

  /** Where the wallet of a keychain lies in the key-value store. */
  static getStorageName(name: string): string {
    return `$${MasterKeyModel.network}-master-${name.toLowerCase()}`
  }

  getStorageName(): string {
    return MasterKeyModel.getStorageName(this.name)
  }

  get noOfKeychains(): number {
    return this.wallet?.MasterAccount.child.length ?? 0
  }

  /** Keeps secrets out of logs and of whatever else turns the store into text. */
  toJSON(): StoredMasterKey {
    const { name, isActive, deletedAccountIds, isMasterless } = this
    return { name, isActive, deletedAccountIds, isMasterless }
  }

  /** Makes an open wallet this keychain's own. */
  hold(wallet: Wallet): Wallet {
    wallet.Name = this.getStorageName()
    wallet.RootName = this.name
    wallet.deletedAccountIds = this.deletedAccountIds
    this.mnemonic = wallet.Mnemonic
    this.wallet = wallet
    return wallet
  }

  /** Opens the stored wallet. Rejects when it doesn't open or is gone: a new one would pass for it, and be empty. */
  async loadWallet(): Promise<Wallet> {
    if (this.name.toLowerCase() === FORMER_MASTERLESS) return this.leaveFormerName()
    return this.hold(await openWallet(this.name))
  }

  /** Gives the masterless keychain a new, empty wallet and stores it, where nothing is stored. */
  async makeMasterless(): Promise<Wallet> {
    this.name = MASTERLESS
    const wallet = await walletManager.importWallet(newMnemonic(), this.getStorageName())
    wallet.RootName = MASTERLESS
    // Its phrase is never shown, so it must not start with an account that only this phrase would bring back.
    wallet.MasterAccount.child.length = 0
    await walletManager.saveWallet(wallet)
    return this.hold(wallet)
  }

  getAccounts(withInfo?: true): MasterKeyAccount[]
  getAccounts(withInfo: false): AccountWallet[]
  getAccounts(withInfo = true): MasterKeyAccount[] | AccountWallet[] {
    const wallet = this.wallet
    if (!wallet) throw new Error(`The keychain "${this.name}" is not open.`)
    if (!withInfo) return wallet.MasterAccount.child
    return wallet.MasterAccount.child.map(account => ({
      ...account.getDeserializeInformation(),
      Wallet: wallet,
      MasterKey: this,
      FullName: `${this.name}-${account.name}`,
      MasterKeyName: this.name,
    }))
  }

  /** A wallet that lies under the new name already is the newer one: accounts may have been imported into it since. */
  private async leaveFormerName(): Promise<Wallet> {
    let wallet = await openStoredWallet(MASTERLESS)
    if (!wallet) {
      wallet = await openWallet(this.name)
      wallet.Name = MasterKeyModel.getStorageName(MASTERLESS)
      await wallet.save()
    }
    this.name = MASTERLESS
    return this.hold(wallet)
  }
}

const openWallet = async (name: string): Promise<Wallet> =>
  walletManager.openWallet(await passphraseService.getPassphrase(), MasterKeyModel.getStorageName(name), name)

/** Nothing when nothing is stored. An entry that can't be read or opened is not "nothing". */
export const openStoredWallet = async (name: string): Promise<Wallet | undefined> =>
  (await isStored(chunkedStorage, MasterKeyModel.getStorageName(name))) ? openWallet(name) : undefined
