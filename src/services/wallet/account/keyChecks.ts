import { KeyWallet } from 'chain-sdk'

/** Addresses and other keys of the chain are no private keys. */
export const validatePrivateKey = (text: string): boolean => {
  try {
    return Boolean(KeyWallet.base58CheckDeserialize(text)?.KeySet.PrivateKey?.length)
  } catch {
    return false
  }
}
