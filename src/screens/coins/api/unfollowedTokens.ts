import { CONSTANT_KEYS } from '@/constants/keys'
import { chunkedStorage } from '@/services/chunkedStorage'

/** Ids of the coins that the user chose not to follow. */
export const getUserUnfollowTokenIDs = async (): Promise<string[]> =>
  JSON.parse((await chunkedStorage.getItem(CONSTANT_KEYS.USER_UNFOLLOWING_TOKEN_ID_LIST)) || '[]')

export const setUserUnfollowTokenIDs = (tokenIds: readonly string[] = []): Promise<void> =>
  chunkedStorage.setItem(CONSTANT_KEYS.USER_UNFOLLOWING_TOKEN_ID_LIST, JSON.stringify(tokenIds))
