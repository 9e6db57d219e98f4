import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { taggedHash } from '../keys/taggedHash'

/** Types of the chain's own requests in the metadata of a transaction; the burning types stand in the constants. */
export const MetadataType = {
  /** A payment; `TxType` says what it is to its sender. */
  TRANSFER: 1,
  INIT_TOKEN: 300,
  STAKE: 310,
  STOP_AUTO_STAKE: 311,
  WITHDRAW_REWARD: 312,
  EXCHANGE_TRADE: 320,
  EXCHANGE_CONTRIBUTION: 321,
  EXCHANGE_WITHDRAWAL: 322,
  EXCHANGE_FEE_WITHDRAWAL: 323,
} as const

/** Id of the token that a transaction mints: its first coin can be spent only once, so the id is new. */
export const mintedTokenID = (firstInput: string): string =>
  bytesToHex(taggedHash('quorlan/token', utf8ToBytes(firstInput)))

/** QIV base units that a validator locks up. */
export const STAKE_AMOUNT = 1_750_000_000_000n
/** Least fee of a transaction, in base units of QIV. */
export const MIN_FEE = 1n
