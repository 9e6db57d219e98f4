import { ExHandler } from '@/errors/ExHandler'
import type { MasterKeyModel } from '../../models/MasterKeyModel'

/** One key: its only member is the name that the user knows, with the recovery phrase or private key as the value. */
export type BackupEntry = Readonly<Record<string, string>>

export interface BackupData {
  masterless: readonly BackupEntry[]
  noMasterless: readonly BackupEntry[]
  /** Everything as one text, in the clear: only for what the user asks for. */
  backupDataStr: string
}

/** An account as any listing gives it. */
export interface BackedUpAccount {
  name?: string
  AccountName?: string
  PrivateKey?: string
}

export const toEntry = (name = '', secret = ''): BackupEntry => ({ [name]: secret })

export const getNameKey = (entry: BackupEntry): readonly [name: string, secret: string] =>
  Object.entries(entry)[0] ?? ['', '']

const write = (title: string, entries: readonly BackupEntry[], nameLabel: string, secretLabel: string): string => {
  const lines = entries.map(getNameKey).map(([name, secret]) => `${nameLabel}: ${name}\n${secretLabel}: ${secret}`)
  return [`------${title}------`, ...lines].join('\n\n')
}

/** People read this text, nothing else does: names and keys stand in it as they are. */
export const buildBackupDataStr = (
  { masterless, noMasterless }: Omit<BackupData, 'backupDataStr'>,
  masterKeyLabel: 'AccountName' | 'Name' = 'AccountName',
): string => {
  const phrases = noMasterless.length ? write('MASTER KEYS', noMasterless, masterKeyLabel, 'Phrase') : ''
  return masterless.length ? `${phrases}\n\n${write('MASTERLESS', masterless, 'AccountName', 'PrivateKey')}` : phrases
}

const listed = <Item>(list: readonly Item[] | null | undefined): readonly Item[] => (Array.isArray(list) ? list : [])

/** Gives nothing, and tells the user, when it fails. A master key that isn't open has no phrase to write down. */
export const buildBackupData = (
  accounts?: readonly BackedUpAccount[],
  masterKeys?: readonly Pick<MasterKeyModel, 'name' | 'mnemonic'>[],
): BackupData | undefined => {
  try {
    const masterless = listed(accounts).map(({ name, AccountName, PrivateKey }) =>
      toEntry(name || AccountName, PrivateKey),
    )
    const noMasterless = listed(masterKeys)
      .filter(({ name, mnemonic }) => name && mnemonic)
      .map(({ name, mnemonic }) => toEntry(name, mnemonic))
    return { masterless, noMasterless, backupDataStr: buildBackupDataStr({ masterless, noMasterless }) }
  } catch (error) {
    new ExHandler(error, 'Please try again').showErrorToast()
    return undefined
  }
}
