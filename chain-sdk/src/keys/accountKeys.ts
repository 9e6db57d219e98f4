import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js'
import { ErrorNumber, SdkError } from '../errors'
import { curve25519 } from './curves'
import { getPublicKey } from './sign'
import { taggedHash } from './taggedHash'
import { readKeyText, TextKind, writeKeyText } from './text'
import { blsPublicKeyText, validatorSeed } from './validatorKey'

/** What signs for an account, and which child of its phrase it is. */
export interface AccountKeys {
  /** Child number in the phrase that made the key; it travels inside the private-key text. */
  id: number
  privateKey: Uint8Array
  /** Owner of the account's coins on the chain. */
  publicKey: Uint8Array
}

/** Every key of an account as text, in the fields that the app copies. */
export interface AccountKeyTexts {
  ID: number
  PaymentAddress: string
  PaymentAddressV1: string
  ReadonlyKey: string
  PrivateKey: string
  /** 64 hex digits */
  PublicKey: string
  PublicKeyCheckEncode: string
  /** Decimal byte values joined by commas; the last one names the shard. */
  PublicKeyBytes: string
  BLSPublicKey: string
  ValidatorKey: string
  OTAKey: string
}

export const accountKeys = (privateKey: Uint8Array, id: number): AccountKeys => ({
  id,
  privateKey,
  publicKey: getPublicKey(privateKey),
})

/** Opens memos that were sealed to the account, and nothing else: it can't spend. X25519. */
export const viewKeyOf = (privateKey: Uint8Array): Uint8Array => taggedHash('quorlan/view-key', privateKey)

/** Memos to an account are sealed to this key, the second half of its payment address. */
export const transmissionKeyOf = (viewKey: Uint8Array): Uint8Array => curve25519().x25519.getPublicKey(viewKey)

const writeNumber = (value: number) => {
  const bytes = new Uint8Array(4)
  new DataView(bytes.buffer).setUint32(0, value)
  return bytes
}

/** Several point multiplications: too slow for a list of accounts on every start, so the wallet file keeps the result. */
export const accountKeyTexts = ({ id, privateKey, publicKey }: AccountKeys): AccountKeyTexts => {
  const viewKey = viewKeyOf(privateKey)
  const transmissionKey = transmissionKeyOf(viewKey)
  const seed = validatorSeed(privateKey)
  return {
    ID: id,
    PaymentAddress: writeKeyText(TextKind.PAYMENT_ADDRESS, publicKey, transmissionKey),
    PaymentAddressV1: writeKeyText(TextKind.PAYMENT_ADDRESS_V1, publicKey, transmissionKey),
    ReadonlyKey: writeKeyText(TextKind.READONLY_KEY, publicKey, viewKey),
    PrivateKey: writeKeyText(TextKind.PRIVATE_KEY, writeNumber(id), privateKey),
    PublicKey: bytesToHex(publicKey),
    PublicKeyCheckEncode: publicKeyText(publicKey),
    PublicKeyBytes: publicKey.join(','),
    BLSPublicKey: blsPublicKeyText(seed),
    ValidatorKey: writeKeyText(TextKind.VALIDATOR_KEY, seed),
    OTAKey: writeKeyText(TextKind.OTA_KEY, publicKey, taggedHash('quorlan/ota-key', privateKey)),
  }
}

export const publicKeyText = (publicKey: Uint8Array) => writeKeyText(TextKind.PUBLIC_KEY, publicKey)

/** The key and child number in a private-key text. Refuses everything else, also addresses and other keys. */
export const readPrivateKey = (text: unknown): Omit<AccountKeys, 'publicKey'> => {
  const read = readKeyText(text)
  if (!read) throw new SdkError(ErrorNumber.INVALID_KEY, 'This text is no key of the chain.')
  const [number, privateKey] = read.parts
  if (read.kind !== TextKind.PRIVATE_KEY || !number || !privateKey) {
    throw new SdkError(ErrorNumber.INVALID_PRIVATE_KEY, 'This text is no private key.')
  }
  return { id: new DataView(number.buffer, number.byteOffset).getUint32(0), privateKey }
}

export const readAccountKeys = (texts: AccountKeyTexts): AccountKeys => ({
  ...readPrivateKey(texts.PrivateKey),
  publicKey: hexToBytes(texts.PublicKey),
})
