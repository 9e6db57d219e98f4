import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto'

export interface Pbkdf2Options {
  /** Texts count as their UTF-8 bytes. */
  password: string
  salt: string
  iterations: number
  /** Length of the result, a multiple of 8. */
  bits: number
  hash: 'sha1' | 'sha256' | 'sha512'
}

/** SHA-256 of a text's UTF-8 bytes in lower-case hexadecimal digits. */
export const sha256Hex = (text: string): Promise<string> => digestStringAsync(CryptoDigestAlgorithm.SHA256, text)

/** Slow key derivation off the script thread, in lower-case hexadecimal digits. */
export const pbkdf2Hex = async ({ password, salt, iterations, bits, hash }: Pbkdf2Options): Promise<string> => {
  const { pbkdf2 } = await import('react-native-quick-crypto')
  return new Promise((resolve, reject) => {
    pbkdf2(password, salt, iterations, bits / 8, hash, (error, key) => {
      if (error || !key) reject(error ?? new Error('The key could not be derived'))
      else resolve(key.toString('hex'))
    })
  })
}
