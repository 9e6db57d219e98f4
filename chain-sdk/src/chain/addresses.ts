import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { paymentAddressText, readPaymentAddress } from '../keys/address'
import { taggedHash } from '../keys/taggedHash'

/** 64 hex digits that own the coins paid to an address, or nothing when the text is no payment address. */
export const publicKeyOfAddress = (address: unknown): string | undefined => {
  const keys = readPaymentAddress(address)
  return keys && bytesToHex(keys.publicKey)
}

// Addresses without an owner: their keys are hashes of a name, so nobody has the private key.
export const ownerless = (name: string) =>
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
/** Holds the pools of the older exchange, their fees and the halves of contributions that wait. */
export const OLDER_EXCHANGE_ADDRESS = ownerless('older exchange')
/** Holds the stakes of the staking pools and the reserve that their rewards come from. */
export const STAKING_POOLS_ADDRESS = ownerless('staking pools')
/** Takes the coins of a trade on PancakeSwap until its block burns or returns them, and keeps the trading fees. */
export const PANCAKE_ADDRESS = ownerless('pancake')
