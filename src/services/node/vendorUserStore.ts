import { CONSTANT_KEYS } from '@/constants/keys'
import { secureStore } from '@/platform/secureStore'
import { inOrder, readValue, saveValue, type Read } from '../LocalStoreValues'
import { UserModel, type VendorUser } from '../UserModel'

// The phone's account at the node vendor. Its tokens lie in the secure store, and with the profile only where that
// store doesn't work.

const KEY = CONSTANT_KEYS.USER
const TOKENS_KEY = `${KEY}_TOKENS`

type Fields = Partial<VendorUser>
type Stored = Fields & { hasSecureTokens?: boolean }

/** Null also for a damaged text, so that the phone signs in again. */
const parse = (text: string | null | undefined): Stored | null => {
  try {
    return JSON.parse(text ?? 'null')
  } catch {
    return null
  }
}

/** Null when the secure store has lost the tokens, as on a phone restored from a backup. */
const withTokens = async ({ hasSecureTokens, ...profile }: Stored): Promise<Fields | null> => {
  if (!hasSecureTokens) return profile
  const tokens = await secureStore.getSecret(TOKENS_KEY)
  return tokens ? { ...profile, ...JSON.parse(tokens) } : null
}

/** Whether the secure store took the text and gives it back. */
const keepSecurely = async (text: string): Promise<boolean> => {
  try {
    await secureStore.setSecret(TOKENS_KEY, text)
    return (await secureStore.getSecret(TOKENS_KEY)) === text
  } catch {
    return false
  }
}

/** A user whose tokens can't be had counts as none, so that the phone signs in again. */
export const readUserInfo = async (read: Read): Promise<UserModel | null> => {
  const stored = parse(await read(KEY))
  const fields = stored && (await withTokens(stored).catch(() => null))
  return fields && UserModel.getInstance(fields)
}

/** Lays the given fields over the stored ones. */
export const saveUserInfo = (json: string): Promise<void> =>
  inOrder(KEY, async () => {
    const stored = parse(await readValue(KEY)) ?? {}
    const known = (await withTokens(stored).catch(() => null)) ?? stored
    const { token, refresh_token, access_token, ...profile }: Stored = { ...known, ...JSON.parse(json) }
    const tokens = { token, refresh_token, access_token }
    const hasSecureTokens = await keepSecurely(JSON.stringify(tokens))
    await saveValue(KEY, JSON.stringify({ ...profile, ...(!hasSecureTokens && tokens), hasSecureTokens }))
  })
