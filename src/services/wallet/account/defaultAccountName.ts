import { CONSTANT_KEYS } from '@/constants/keys'
import { chunkedStorage } from '@/services/chunkedStorage'

/** The account that was in use last; null when there is none, or it can't be read. */
export const getDefaultAccountName = (): Promise<string | null> =>
  chunkedStorage.getItem(CONSTANT_KEYS.DEFAULT_ACCOUNT_NAME).catch(() => null)

export const saveDefaultAccountToStorage = (accountName: string): Promise<void> =>
  chunkedStorage.setItem(CONSTANT_KEYS.DEFAULT_ACCOUNT_NAME, accountName)
