import type { MasterKeyModel } from '../../models/MasterKeyModel'

/** The first of the keychains whose phrase derives the private key. One that isn't open, or can't tell, is passed over. */
export const findOwner = async (
  keys: readonly MasterKeyModel[],
  privateKey: string,
): Promise<MasterKeyModel | undefined> => {
  for (const key of keys) {
    try {
      if (await key.wallet?.hasCreatedAccount(privateKey)) return key
    } catch (error) {
      console.debug('CHECK CREATED ERROR', error)
    }
  }
  return undefined
}
