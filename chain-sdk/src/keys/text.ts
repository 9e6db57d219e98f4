import { sha256 } from '@noble/hashes/sha2.js'
import { concatBytes } from '@noble/hashes/utils.js'
import { createBase58check } from '@scure/base'

// Every key and address is written as base58 with a checksum over: its kind, then its parts.

export const TextKind = {
  PRIVATE_KEY: 1,
  PAYMENT_ADDRESS: 2,
  PAYMENT_ADDRESS_V1: 3,
  READONLY_KEY: 4,
  OTA_KEY: 5,
  PUBLIC_KEY: 6,
  VALIDATOR_KEY: 7,
  BLS_PUBLIC_KEY: 8,
} as const
export type TextKindNumber = (typeof TextKind)[keyof typeof TextKind]

const PART_LENGTHS: Record<TextKindNumber, readonly number[]> = {
  [TextKind.PRIVATE_KEY]: [4, 32], // child number, key
  [TextKind.PAYMENT_ADDRESS]: [32, 32], // public key, transmission key
  [TextKind.PAYMENT_ADDRESS_V1]: [32, 32],
  [TextKind.READONLY_KEY]: [32, 32], // public key, view key
  [TextKind.OTA_KEY]: [32, 32], // public key, one-time-address key
  [TextKind.PUBLIC_KEY]: [32],
  [TextKind.VALIDATOR_KEY]: [32],
  [TextKind.BLS_PUBLIC_KEY]: [48],
}

/** The zero makes every current address begin with "12", by which people know them. */
const prefixOf = (kind: TextKindNumber): number[] => (kind === TextKind.PAYMENT_ADDRESS ? [0, kind] : [kind])

const coder = createBase58check(sha256)
/** The longest text, an address, has 97 characters; whatever is longer needn't be decoded. */
const LONGEST = 100

export interface KeyText {
  kind: TextKindNumber
  parts: Uint8Array[]
}

export const writeKeyText = (kind: TextKindNumber, ...parts: Uint8Array[]): string =>
  coder.encode(concatBytes(Uint8Array.from(prefixOf(kind)), ...parts))

const decode = (text: string): KeyText | undefined => {
  let bytes: Uint8Array
  try {
    bytes = coder.decode(text)
  } catch {
    return undefined
  }
  const kind = (bytes[0] || bytes[1]) as TextKindNumber
  const lengths = PART_LENGTHS[kind]
  if (!lengths) return undefined
  let start = prefixOf(kind).length
  const isWhole = bytes.length === lengths.reduce((sum, length) => sum + length, start)
  if (!isWhole || (bytes[0] === 0) !== (start === 2)) return undefined
  return { kind, parts: lengths.map(length => bytes.slice(start, (start += length))) }
}

/** What a text says, or nothing when it is no key or address. Never throws, whatever it is given. */
export const readKeyText = (text: unknown): KeyText | undefined =>
  typeof text === 'string' && text.length > 0 && text.length <= LONGEST ? decode(text) : undefined
