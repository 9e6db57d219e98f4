import { sha256 } from '@noble/hashes/sha2.js'
import { bech32, bech32m, createBase58check } from '@scure/base'

const base58check = createBase58check(sha256)

/** Pay-to-key and pay-to-script, on the main and the test network. */
const VERSIONS = [0x00, 0x05, 0x6f, 0xc4]

const isBase58Address = (text: string): boolean => {
  try {
    const bytes = base58check.decode(text)
    return bytes.length === 21 && VERSIONS.includes(bytes[0]!)
  } catch {
    return false
  }
}

/** Versions 0 and 1; coins sent to a later version would be anybody's. */
const isSegWitAddress = (text: string): boolean =>
  [bech32, bech32m].some((coder, version) => {
    const decoded = coder.decodeUnsafe(text)
    if (!decoded || !['bc', 'tb'].includes(decoded.prefix) || decoded.words[0] !== version) return false
    const program = coder.fromWordsUnsafe(decoded.words.slice(1))
    return !!program && (program.length === 32 || (version === 0 && program.length === 20))
  })

export const isBtcAddress = (text: string): boolean => isBase58Address(text) || isSegWitAddress(text)
