import { ErrorNumber, SdkError } from '../errors'
import { inTurn, type SdkStorage } from '../storage'
import { readEntry, writeEntry } from './entry'
import { seal, unseal } from './seal'

// Whatever a wallet held when it was saved can be restored, also after the wallet was removed: removing a key
// asks no confirmation. The records lie encrypted in one entry for each network. Records that another secret
// sealed stay as they are: a new entry with the next number is begun beside them.

export interface BackupAccount {
  accountName: string
  privateKey: string
}

/** One for each recovery phrase, and one with all accounts that no phrase on the device derives. */
export interface Backup {
  name: string
  mnemonic?: string
  isMasterless: boolean
  accounts: BackupAccount[]
}

/** Only the main network's name holds "mainnet": entries with it are left out of the developers' copies of the store. */
const entryKey = (network: string, number: number) =>
  `$${network === 'mainnet' ? 'mainnet' : 'testnet'}-wallet-backups-${number}`

/** The wallet's secret changes with an installation at most: more entries than this can't come from normal use. */
const MOST_ENTRIES = 20

const open =
  (secrets: readonly string[]) =>
  (text: string): Backup[] | undefined => {
    for (const secret of secrets) {
      const records = unseal(text, secret)
      if (records !== undefined) return JSON.parse(records)
    }
    return undefined
  }

const merge = (records: readonly Backup[]): Backup[] => {
  const phrases = new Map<string, Backup>()
  const accounts = new Map<string, BackupAccount>()
  for (const record of records) {
    if (record.mnemonic && !record.isMasterless) phrases.set(record.mnemonic, { ...record, accounts: [] })
    for (const account of record.accounts) accounts.set(account.privateKey, account)
  }
  const masterless: Backup = { name: 'Masterless', isMasterless: true, accounts: [...accounts.values()] }
  return accounts.size ? [...phrases.values(), masterless] : [...phrases.values()]
}

/** Adds what isn't kept yet. A key that was saved under another name takes the new name; nothing is ever dropped. */
export const keepBackup = (storage: SdkStorage, network: string, secret: string, records: readonly Backup[]) =>
  inTurn(storage, entryKey(network, 0), async () => {
    for (let number = 0; number < MOST_ENTRIES; number += 1) {
      const key = entryKey(network, number)
      const { missing, opened } = await readEntry(storage, key, open([secret]))
      if (!missing && !opened) continue
      const kept = opened ?? []
      const merged = merge([...kept, ...records])
      if (JSON.stringify(merged) !== JSON.stringify(kept))
        await writeEntry(storage, key, seal(JSON.stringify(merged), secret))
      return
    }
    throw new SdkError(
      ErrorNumber.WALLET_STORAGE,
      'The backup of this wallet could not be written, so nothing was saved.',
    )
  })

export const readBackups = (storage: SdkStorage, network: string, secrets: readonly string[]): Promise<Backup[]> =>
  inTurn(storage, entryKey(network, 0), async () => {
    const records: Backup[] = []
    for (let number = 0; number < MOST_ENTRIES; number += 1) {
      const { missing, opened } = await readEntry(storage, entryKey(network, number), open(secrets))
      if (missing) break
      records.push(...(opened ?? []))
    }
    return merge(records)
  })
