import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { ACCOUNT_CONSTANT } from '../constants'
import { taggedHash } from '../keys/taggedHash'

/** Types of the chain's own requests in the metadata of a transaction; the burning types stand in the constants. */
export const MetadataType = {
  /** A payment; `TxType` says what it is to its sender. */
  TRANSFER: 1,
  INIT_TOKEN: 300,
  /** The only transaction that may spend coins of the old format. */
  CONVERT: 301,
  STAKE: 310,
  STOP_AUTO_STAKE: 311,
  WITHDRAW_REWARD: 312,
  /** The chain gives a stake back, one term after its unstake. */
  RETURN_STAKE: 313,
  /** What the rewards of validators are paid from. */
  REWARD_RESERVE: 314,
  // The older exchange. 320 to 323 are taken: journals hold them as requests that nothing answered.
  EXCHANGE_TRADE: 324,
  EXCHANGE_CONTRIBUTION: 325,
  EXCHANGE_WITHDRAWAL: 326,
  EXCHANGE_FEE_WITHDRAWAL: 327,
  EXCHANGE_POOL_OPEN: 328,
  /** What a service pays for the request `RequestedTxID`; with `Refused`, the reason why it only gives it back. */
  ANSWER: 330,
  /** Coins that the network starts with. */
  SEED: 331,
  MINT_TICKET: 340,
  POOL_STAKE: 341,
  POOL_UNSTAKE: 342,
  POOL_REWARD: 343,
  POOL_OPEN: 344,
  PANCAKE_TRADE: 350,
  /** The sold coins of a trade on PancakeSwap leave this chain. */
  PANCAKE_BURN: 351,
  PANCAKE_PAIR: 352,
  /** The Provide service orders a withdrawal to be paid from its address. */
  PROVIDE_PAYOUT: 360,
} as const

/** Types of the requests to the exchange. */
export const ExchangeType = {
  SWAP: 400,
  ORDER: 401,
  WITHDRAW_ORDER: 402,
  CONTRIBUTE: 403,
  REMOVE_LIQUIDITY: 404,
  WITHDRAW_FEES: 405,
} as const

/** Id of the token that a transaction mints: its first coin can be spent only once, so the id is new. */
export const mintedTokenID = (firstInput: string): string =>
  bytesToHex(taggedHash('quorlan/token', utf8ToBytes(firstInput)))

/** QIV base units that a validator locks up. */
export const STAKE_AMOUNT = BigInt(ACCOUNT_CONSTANT.StakingAmount)
/** Least fee of a transaction, in base units of QIV. */
export const MIN_FEE = 1n
