import uniqBy from 'lodash/uniqBy'
import { Wallet, type Backup, type BackupAccount } from 'chain-sdk'
import { passphraseService } from '@/services/wallet/passphraseService'
import { walletManager } from '@/services/wallet/walletManager'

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
 * lost, also what they held before that.
 */
export const readStoredBackups = async (): Promise<StoredBackups> => {
  const wallet = await walletManager.configsWallet(new Wallet())
  const inForce = await passphraseService.getPassphrase()
  const backups = await wallet.getListStorageBackup(inForce)
  const former = await passphraseService.getSecurePassphrase()
  if (former && former.aesKey !== inForce.aesKey) backups.push(...(await wallet.getListStorageBackup(former)))
  const { masterKeys, masterless } = sortBackups(backups)
  return { masterKeys: uniqBy(masterKeys, 'mnemonic'), masterless }
}
