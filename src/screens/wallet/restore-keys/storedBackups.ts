import uniqBy from 'lodash/uniqBy'
import { Wallet, type Backup, type BackupAccount } from 'chain-sdk'
import { chunkedStorage } from '@/services/chunkedStorage'
import { passphraseService } from '@/services/wallet/passphraseService'
import { Server } from '@/services/wallet/Server'

export interface StoredBackups {
  masterKeys: readonly Pick<Backup, 'name' | 'mnemonic'>[]
  masterless: readonly BackupAccount[]
}

/** The name that accounts get when their owner chose none. */
const UNNAMED = 'Anon'

export const sortBackups = (backups: readonly Backup[]): StoredBackups => {
  const accounts = new Map<string, BackupAccount>()
  for (const { isMasterless, accounts: held } of backups) {
    if (!isMasterless) continue
    for (const account of held ?? []) if (!accounts.has(account.privateKey)) accounts.set(account.privateKey, account)
  }
  return {
    masterKeys: backups.filter(({ isMasterless }) => !isMasterless),
    masterless: [...accounts.values()].map((account, number) =>
      account.accountName === UNNAMED ? { ...account, accountName: `${UNNAMED}-${number}` } : account,
    ),
  }
}

/**
 * What the wallets on this device ever held, the removed ones too. When the secure store has a salt again that it had
 * lost, also what they held before that. No service is asked: who needs this may have nothing else that works.
 */
export const readStoredBackups = async (): Promise<StoredBackups> => {
  const { id } = await Server.getDefault()
  const wallet = Object.assign(new Wallet(), { Storage: chunkedStorage, Network: id })
  const inForce = await passphraseService.getPassphrase()
  const backups = await wallet.getListStorageBackup(inForce)
  const former = await passphraseService.getSecurePassphrase()
  if (former && former.aesKey !== inForce.aesKey) backups.push(...(await wallet.getListStorageBackup(former)))
  const { masterKeys, masterless } = sortBackups(backups)
  return { masterKeys: uniqBy(masterKeys, 'mnemonic'), masterless }
}
