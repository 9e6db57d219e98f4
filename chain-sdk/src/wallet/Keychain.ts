import { bytesToHex } from '@noble/hashes/utils.js'
import { AccountWallet } from '../account/AccountWallet'
import type { AccountInfo } from '../account/types'
import { ErrorNumber, SdkError } from '../errors'
import { accountKeys, readPrivateKey } from '../keys/accountKeys'
import { fitsShard } from '../keys/shard'
import { getPublicKey } from '../keys/sign'
import { MasterAccount } from './MasterAccount'
import { deriveAccount, derives, type PhraseKeys } from './phraseKeys'
import { inSlices, pauseIfDue } from './slices'
import { workOutTexts } from './workOutTexts'

/** One account in a listing: a plain copy, with the name under each of the keys that callers read. */
export type AccountRow = AccountInfo & { accountName: string; name: string }

/** A recovery phrase and the accounts that belong to it, in memory. What it adds or removes lasts once it is saved. */
export class Keychain {
  Mnemonic = ''
  MasterAccount = new MasterAccount()
  /** Ids of accounts that the user removed; new accounts skip them. The app shares this list with its own record. */
  deletedAccountIds?: number[]
  /** Ids of accounts that are being brought back, which takes a phone seconds; new accounts skip these, too. */
  arrivingIds: readonly number[] = []
  /** Id of the selected server record; "mainnet" is the main network. */
  Network = ''

  protected phraseKeys?: PhraseKeys
  private lastCandidate = -1

  async listAccount(): Promise<AccountRow[]> {
    await this.completeAccounts()
    // In one piece, after all pauses: an account that was removed meanwhile must not be listed.
    return this.MasterAccount.child.map(account => ({
      ...account.getDeserializeInformation(),
      accountName: account.name,
      name: account.name,
    }))
  }

  listAccountWithBLSPubKey(): Promise<AccountRow[]> {
    return this.listAccount()
  }

  /** Position in `child`; -1 when no account has the name. */
  getAccountIndexByName(name: string): number {
    return this.MasterAccount.child.findIndex(account => account.name === name)
  }

  /** Adds the phrase's next free account, or the next one in the given shard. The caller saves the wallet. */
  async createNewAccount(name: string, shard?: number, deletedIds: readonly number[] = []): Promise<AccountWallet> {
    this.refuseTakenName(name)
    const taken = this.takenIds(deletedIds)
    let account: AccountWallet | undefined
    const candidates = function* () {
      for (let id = 0; !account; id += 1) if (!taken.has(id)) yield id
    }
    await inSlices(candidates(), id => {
      const candidate = this.derive(name, id)
      if (shard === undefined || fitsShard(candidate.keys.publicKey, shard)) account = candidate
    })
    // During a pause another call may have added this account, and the user may even have removed it again.
    const isTaken = this.holds(account!) || this.takenIds(deletedIds).has(account!.ID)
    if (isTaken) return this.createNewAccount(name, shard, deletedIds)
    this.refuseTakenName(name)
    return this.add(account!)
  }

  /**
   * Derives an account without adding it. Each call goes on to the next free id, so that a caller can ask until an
   * account suits it. `shard` has no effect.
   */
  async createAccount(name: string, _shard?: number, deletedIds: readonly number[] = []): Promise<AccountWallet> {
    this.refuseTakenName(name)
    const taken = this.takenIds(deletedIds)
    do this.lastCandidate += 1
    while (taken.has(this.lastCandidate))
    const candidate = this.derive(name, this.lastCandidate)
    await pauseIfDue()
    return candidate
  }

  /**
   * Adds an account by its private key; the caller saves the wallet. Refuses texts without a private key, a key that
   * the wallet holds already, and a name that another account has.
   */
  async importAccount(privateKey: string, name: string, _aesKey?: string): Promise<{ isImport: boolean }> {
    const key = readPrivateKey(privateKey)
    this.refuseTakenName(name)
    const account = new AccountWallet(name, accountKeys(key.privateKey, key.id), this.Network)
    if (this.holds(account))
      throw new SdkError(ErrorNumber.ACCOUNT_EXISTS, 'This wallet holds this private key already.')
    this.add(account)
    return { isImport: true }
  }

  /**
   * Brings back account `id` of the phrase, under a free variant of the name. Adds nothing for a key already held, nor
   * for an account that the user removed, even while this call paused.
   */
  async importAccountWithId(id: number, name: string): Promise<AccountWallet | undefined> {
    await pauseIfDue()
    const account = this.derive(name, id)
    await workOutTexts(account)
    if (this.holds(account) || this.deletedAccountIds?.includes(id)) return undefined
    this.nameIfNameless(account)
    account.name = this.freeName(account.name)
    return this.add(account)
  }

  /** Takes the account with this private key out of the wallet; the caller saves it. */
  async removeAccount(privateKey: string, _aesKey?: string): Promise<boolean> {
    const publicKey = bytesToHex(getPublicKey(readPrivateKey(privateKey).privateKey))
    const index = this.MasterAccount.child.findIndex(account => account.PublicKey === publicKey)
    if (index < 0) return false
    this.MasterAccount.child.splice(index, 1)
    return true
  }

  /** Whether the phrase derives this private key, wherever the account is now. Throws for a text that is no private key. */
  async hasCreatedAccount(privateKey: string): Promise<boolean> {
    return derives(this.keysOfPhrase(), readPrivateKey(privateKey))
  }

  protected keysOfPhrase(): PhraseKeys {
    if (!this.phraseKeys) throw new SdkError(ErrorNumber.WALLET_STORAGE, 'The wallet is not open.')
    return this.phraseKeys
  }

  protected derive(name: string, id: number): AccountWallet {
    return new AccountWallet(name, deriveAccount(this.keysOfPhrase(), id), this.Network)
  }

  /** Does the slow key work that new accounts still need, with pauses; the list may change during them. */
  protected async completeAccounts() {
    const next = () => this.MasterAccount.child.find(account => !account.hasTexts)
    for (let account = next(); account; account = next()) await workOutTexts(account)
  }

  protected add(account: AccountWallet): AccountWallet {
    this.MasterAccount.child.push(account)
    return account
  }

  /** A list kept elsewhere may hold any name, and an account without one could never be chosen. */
  protected nameIfNameless(account: AccountWallet) {
    if (typeof account.name !== 'string' || !account.name.trim()) account.name = this.freeName(`Keychain${account.ID}`)
  }

  private holds(account: AccountWallet): boolean {
    return this.MasterAccount.child.some(({ PublicKey }) => PublicKey === account.PublicKey)
  }

  private takenIds(deletedIds: readonly number[]): Set<number> {
    return new Set([...this.MasterAccount.child.map(({ ID }) => ID), ...deletedIds, ...this.arrivingIds])
  }

  /** The app finds accounts by name: two with one name would sign with the wrong key. */
  private refuseTakenName(name: string) {
    if (!name) throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'An account needs a name.')
    if (this.getAccountIndexByName(name) >= 0) {
      throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'This wallet has an account of this name already.')
    }
  }

  private freeName(name: string): string {
    let free = name
    for (let number = 1; this.getAccountIndexByName(free) >= 0; number += 1) free = `${name}${number}`
    return free
  }
}
