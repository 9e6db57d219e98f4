import { entropyToMnemonic, mnemonicToSeed, validateMnemonic } from '@scure/bip39'
import { wordlist } from '@scure/bip39/wordlists/english.js'
import { ErrorNumber, SdkError } from '../errors'
import { randomBytes } from './random'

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
      'This is not a valid recovery phrase. Please check the spelling and order of its words, with single spaces between them.',
    )
  }
  return mnemonicToSeed(phrase)
}
