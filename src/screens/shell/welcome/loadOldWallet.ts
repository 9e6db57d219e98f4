import type { AccountRow } from 'chain-sdk'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { chunkedStorage } from '@/services/chunkedStorage'
import { walletManager } from '@/services/wallet/walletManager'

/**
 * The accounts of the single wallet of installations that predate keychains; empty when there is none. Rejects when
 * there may be one: a user who isn't asked to back it up could lose its keys.
 */
export const loadOldWallet = async (): Promise<readonly AccountRow[]> => {
  let stored: string | null | undefined
  // A long value that has lost a part reads as "" too; only the text under the key itself tells it from an empty one.
  await chunkedStorage.getItem('Wallet', (_, text) => {
    stored = text
  })
  if (!stored) return []
  const wallet = await walletManager.openWallet(CONSTANT_CONFIGS.PASSPHRASE_WALLET_DEFAULT)
  return wallet.listAccount()
}
