import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { paymentAddressText, readPaymentAddress } from '../keys/address'
import { taggedHash } from '../keys/taggedHash'

/** 64 hex digits that own the coins paid to an address, or nothing when the text is no payment address. */
export const publicKeyOfAddress = (address: unknown): string | undefined => {
  const keys = readPaymentAddress(address)
  return keys && bytesToHex(keys.publicKey)
}

// Addresses without an owner: their keys are hashes of a name, so nobody has the private key.
const ownerless = (name: string) =>
  paymentAddressText(
    taggedHash('quorlan/address', utf8ToBytes(name)),
    taggedHash('quorlan/transmission', utf8ToBytes(name)),
  )

/** Whatever is paid here is destroyed. */
export const BURNER_ADDRESS = ownerless('burner')
/** Holds the stakes of nodes. */
export const STAKING_ADDRESS = ownerless('staking')
/** Holds what is deposited into the exchange. */
export const EXCHANGE_ADDRESS = ownerless('exchange')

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
