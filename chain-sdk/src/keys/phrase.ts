import { hexToBytes } from '@noble/hashes/utils.js'
import { entropyToMnemonic, mnemonicToSeed, validateMnemonic } from '@scure/bip39'
import { wordlist } from '@scure/bip39/wordlists/english.js'
import { ErrorNumber, SdkError } from '../errors'
import { randomBytes } from './random'

/** PBKDF2 over the UTF-8 bytes of two texts; gives hexadecimal digits. */
export type Pbkdf2 = (options: {
  password: string
  salt: string
  iterations: number
  bits: number
  hash: 'sha512'
}) => Promise<string>

let platformPbkdf2: Pbkdf2 | undefined

/** The app installs the platform's own: in script, a phone takes more than half a second for one phrase. */
export const setPbkdf2 = (pbkdf2: Pbkdf2 | undefined) => {
  platformPbkdf2 = pbkdf2
}

/** BIP39 without a pass phrase. Nothing where the platform gives no seed: script then finds the same one. */
const platformSeed = async (phrase: string): Promise<Uint8Array | undefined> => {
  try {
    const seed = await platformPbkdf2?.({
      password: phrase,
      salt: 'mnemonic',
      iterations: 2048,
      bits: 512,
      hash: 'sha512',
    })
    return seed?.length === 128 ? hexToBytes(seed) : undefined
  } catch {
    return undefined
  }
}

/** A new recovery phrase: 12 English words, separated by single spaces. */
export const newMnemonic = (): string => entropyToMnemonic(randomBytes(16), wordlist)

/**
 * The seed behind a phrase. The phrase must be spelt exactly as it was made, with single spaces: the app compares
 * phrases as texts, and two spellings of one phrase would be two keychains with the same keys.
 */
export const phraseToSeed = async (phrase: string): Promise<Uint8Array> => {
  const exact = typeof phrase === 'string' && /^[a-z]+( [a-z]+)*$/.test(phrase)
  if (!exact || !validateMnemonic(phrase, wordlist)) {
    throw new SdkError(
      ErrorNumber.INVALID_PHRASE,
      'This is not a valid recovery phrase. Please check the spelling and order of its words. Write only the words, without capital letters, with single blanks between them.',
    )
  }
  return (await platformSeed(phrase)) ?? mnemonicToSeed(phrase)
}
