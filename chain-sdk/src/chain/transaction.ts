import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { signHash, verifySignature } from '../keys/sign'
import { taggedHash } from '../keys/taggedHash'

// The one format of a transaction, shared by the library that builds it and the ledger that checks it.
//
// A transaction travels and is stored as the very text that was signed, so nothing depends on how
// somebody else would write the same content. Its id is the hash of that text, without the
// signature: the id is known as soon as the transaction is built and nobody can change it.

/** What a transaction means beyond its payments; `Type` tells the kinds apart. */
export type Metadata = { Type: number } & Record<string, unknown>

export interface Output {
  /** payment address of the receiver */
  address: string
  tokenID: string
  amount: bigint
  message?: string
}

export interface Transaction {
  /** public key that owns all inputs and signs, 64 hex digits */
  sender: string
  /** ids of the coins that are spent */
  inputs: string[]
  outputs: Output[]
  /** QIV base units */
  fee: bigint
  info: string
  metadata?: Metadata
  /** Seconds on the node's clock. Later the chain never takes it, so its coins are surely free again. */
  validUntil: number
}

export interface SignedTransaction {
  /** 64 hex digits */
  id: string
  /** text that is broadcast: the signed text and its signature */
  raw: string
}

/** Transactions beyond this length are refused by the ledger. */
const MAX_TRANSACTION_LENGTH = 64 * 1024

const VERSION = 2

const hashOf = (body: string) => taggedHash('quorlan/transaction', utf8ToBytes(body))

export const signTransaction = (transaction: Transaction, privateKey: Uint8Array): SignedTransaction => {
  const body = JSON.stringify({
    version: VERSION,
    ...transaction,
    fee: transaction.fee.toString(),
    outputs: transaction.outputs.map(output => ({ ...output, amount: output.amount.toString() })),
  })
  const hash = hashOf(body)
  const signature = bytesToHex(signHash(privateKey, hash))
  return { id: bytesToHex(hash), raw: JSON.stringify({ body, signature }) }
}

export interface ReadTransaction extends Transaction {
  id: string
  /** the signature is one of `sender` over exactly this transaction */
  signed: boolean
}

/**
 * Reads a broadcast text. Throws a plain error when it is no transaction; whether it may
 * happen (coins, sums, time) is the ledger's question. `check` false skips the signature.
 */
export const readTransaction = (raw: string, check = true): ReadTransaction => {
  if (raw.length > MAX_TRANSACTION_LENGTH) throw new Error('The transaction is too long.')
  const { body, signature } = record(JSON.parse(raw))
  const text = string(body)
  const fields = record(JSON.parse(text))
  if (fields.version !== VERSION) throw new Error('The transaction has an unknown version.')
  const sender = matching(fields.sender, HEX_32)
  const hash = hashOf(text)
  return {
    id: bytesToHex(hash),
    signed: !check || verifySignature(hexToBytes(sender), hexToBytes(matching(signature, HEX_64)), hash),
    sender,
    inputs: list(fields.inputs).map(string),
    outputs: list(fields.outputs).map(readOutput),
    fee: amount(fields.fee),
    info: string(fields.info),
    ...(fields.metadata === undefined ? undefined : { metadata: readMetadata(fields.metadata) }),
    validUntil: number(fields.validUntil),
  }
}

const readOutput = (value: unknown): Output => {
  const output = record(value)
  return {
    address: string(output.address),
    tokenID: matching(output.tokenID, HEX_32),
    amount: amount(output.amount),
    ...(output.message === undefined ? undefined : { message: string(output.message) }),
  }
}

const readMetadata = (value: unknown): Metadata => {
  const metadata = record(value)
  return { ...metadata, Type: number(metadata.Type) }
}

const HEX_32 = /^[0-9a-f]{64}$/
const HEX_64 = /^[0-9a-f]{128}$/

const malformed = () => new Error('The transaction is malformed.')

const record = (value: unknown): Record<string, unknown> => {
  if (!value || typeof value !== 'object' || Array.isArray(value)) throw malformed()
  return value as Record<string, unknown>
}
const list = (value: unknown): unknown[] => {
  if (!Array.isArray(value)) throw malformed()
  return value
}
const string = (value: unknown): string => {
  if (typeof value !== 'string') throw malformed()
  return value
}
const number = (value: unknown): number => {
  if (!Number.isSafeInteger(value)) throw malformed()
  return value as number
}
const matching = (value: unknown, pattern: RegExp): string => {
  if (!pattern.test(string(value))) throw malformed()
  return value as string
}
const amount = (value: unknown): bigint => BigInt(matching(value, /^\d{1,78}$/))
