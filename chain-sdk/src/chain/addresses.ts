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

// These are written out, since every start would compute them. The test beside this file names each.

/** Whatever is paid here is destroyed. */
export const BURNER_ADDRESS =
  '12Qw7yBcmDrUTZwQkCeMWYBq3zqzQPSfmpim7tjvz1qgcT9TCqF8HCFceTMbSxFWUZJcwDdFK9TK3UfAM3v1RTGa679b7Pr'
/** Holds the stakes of nodes. */
export const STAKING_ADDRESS =
  '12bipadXShcPKqeguNQa7oTR55922oJidsQRsTvyH2iujZELrWgwQYaAxvg2AV3HrC9A3qbDa54V91GSLh8g3w73kpHBSeG'
/** Holds what is deposited into the exchange. */
export const EXCHANGE_ADDRESS =
  '12Tr8qSgJNSV7n1uevM1vHFCi5rLAQc1NEUnnzCTnUTytfdgy8RKE4MUwx7LnVm834B2kfKL4k4Y1fRsSdLjcCQbEXUh2kL'
/** Holds the pools of the older exchange, their fees and the halves of contributions that wait. */
export const OLDER_EXCHANGE_ADDRESS =
  '12hejaDUkZz7Pe1bQjfBVgBBcgrGdKBoQ5YCDJZkCNSAwiy6PUAyHZsSMpwaRErzxW6R74xU8RyU3JX9vMJinLYw3m8YgoK'
/** Holds the stakes of the staking pools and the reserve that their rewards come from. */
export const STAKING_POOLS_ADDRESS =
  '12CgvD5VE9aNiWfrevxriKcyf4EQbYWvHFeSuBu8ewoQBCaspHoJQaHEiCJkQJekEtFpTTbV99t7odijEdBP4UdP9avrjrn'
/** Takes the coins of a trade on PancakeSwap until its block burns or returns them, and keeps the trading fees. */
export const PANCAKE_ADDRESS =
  '12afGzciL5aM4mY4YnHsu7DhGCXiRu43wCgQXJppCy35jDVSa2rG32nBVR6yEQxsWJetX4mgFxN57AmAqKwrbYpXzeynRn1'
