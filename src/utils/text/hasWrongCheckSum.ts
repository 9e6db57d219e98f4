import { keccak_256 } from '@noble/hashes/sha3.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

/**
 * Whether an address of an Ethereum network was mistyped: which of its letters are capitals follows from all its digits.
 * One whose letters are all small, or all capitals, carries no such check.
 */
export const hasWrongCheckSum = (address: string): boolean => {
  const digits = /^0x([0-9a-f]{40})$/i.exec(address)?.[1]
  const small = digits?.toLowerCase()
  if (!digits || !small || digits === small || digits === digits.toUpperCase()) return false
  const hash = bytesToHex(keccak_256(utf8ToBytes(small)))
  return digits !== small.replace(/./g, (digit, place: number) => (hash[place]! >= '8' ? digit.toUpperCase() : digit))
}
