import type { Ledger } from './ledger'
import type { CoinList, RequestTable } from './requests'

// What the services of the local network may ask of the chain. `createChain` makes one. All of it is
// synchronous: the ledger lies in memory, and each change is in its journal file before the call returns.

/** Base units. Whole numbers, digit texts and bigints pass; all else is refused. */
export type AmountLike = bigint | number | string

/** What a transaction means beyond its payments; `Type` tells the kinds apart. */
export type Metadata = { Type: number } & Record<string, unknown>

/** One output of a transaction; whoever holds the key behind `publicKey` may spend it once. */
export interface Coin {
  /** "<transaction id>:<index>", also the coin's serial number */
  id: string
  /** 64 hex digits; `addressOf` and `publicKeyOf` of the chain translate */
  publicKey: string
  tokenID: string
  amount: bigint
  /** memo, readable only to the receiver when it was sealed */
  message?: string
  /** 1 for a coin of the old format, which can only be converted; absent for the current one */
  version?: 1
}

export interface ChainTransaction {
  id: string
  /** milliseconds */
  time: number
  status: 'pending' | 'confirmed'
  /** absent while pending */
  height?: number
  /** public key that signed; absent for coins that the network itself made */
  sender?: string
  inputs: Coin[]
  outputs: Coin[]
  /** QIV base units */
  fee: bigint
  info: string
  metadata?: Metadata
}

/** Coins destroyed for another chain: the bridge and the portal pay them out there. */
export interface Burn {
  txId: string
  time: number
  tokenID: string
  amount: bigint
  /** burning type, as the wallet gave it */
  type: number
  /** outside address that is to be paid */
  remoteAddress: string
  /** the bridge's session id, as the wallet gave it */
  info: string
  /** public key of the account that burnt */
  sender: string
}

export interface Token {
  id: string
  name: string
  symbol: string
  /** everything ever made of it */
  supply: bigint
  /** public key of the account that minted it; absent for shielded coins and QIV */
  creator?: string
  /** transaction that made it first */
  txId: string
  time: number
}

export interface Supply {
  /** everything ever made; always equals unspent + burnt + fees */
  issued: bigint
  unspent: bigint
  burnt: bigint
  /** paid to the network; QIV only */
  fees: bigint
}

export interface MakeCoins {
  /** payment address, current or old format */
  address: string
  tokenID: string
  amount: AmountLike
  info?: string
  metadata?: Metadata
  /** name and symbol for a coin that the chain sees for the first time */
  name?: string
  symbol?: string
  /** 1 makes a coin of the old format */
  version?: 1
}

export interface Seed {
  /** What has this name is made once in the life of the chain. */
  name: string
  address: string
  coins: CoinList
  /** Makes it a request of the table, which is how a service learns what it starts with. */
  metadata?: Metadata
}

/** A request of one of the network's own players, such as its trader. They have an `ownerless` address and no key. */
export interface OwnRequest {
  from: string
  /** what it pays to the service of its kind */
  coins: CoinList
  /** Its `NftID` is taken on trust. */
  metadata: Metadata
}

export interface Chain {
  /** Makes new coins for an address (the faucet, seed data) and gives the transaction's id. */
  give(address: string, tokenID: string, amount: AmountLike): string
  /** Makes shielded coins for a deposit on an outside chain and gives the transaction's id. */
  deposit(coins: MakeCoins): string
  /** Destroys coins that lie on an address of a service (a temporary unshield address). */
  burnFrom(address: string, tokenID: string, amount: AmountLike, metadata?: Metadata): string
  /** Makes what the network starts with, such as reserves, and confirms it at once. Call it at every start. */
  seed(seeds: Seed[]): void
  /** Hands in a request without signature and network fee, and gives its id. Throws a `Refusal` like any other. */
  request(request: OwnRequest): string
  /** Makes a ticket for an address and gives the ticket's id. */
  giveTicket(address: string): string

  /** Ids of an account's tickets, oldest first, those that are in no block yet included. */
  ticketsOf(publicKey: string): string[]
  balance(address: string, tokenID: string): bigint
  transaction(txId: string): ChainTransaction | undefined
  /** Transactions that paid or spent coins of an address, newest first. */
  transactionsOf(address: string): ChainTransaction[]
  tokens(): Token[]
  token(tokenID: string): Token | undefined
  supply(tokenID: string): Supply
  height(): number

  publicKeyOf(address: string): string
  addressOf(publicKey: string): string

  /** Each transaction, once, when it is confirmed. Gives the function that ends the listening. */
  onConfirmed(listener: (transaction: ChainTransaction) => void): () => void
  /** Each burn for another chain, once, when it is confirmed. */
  onBurn(listener: (burn: Burn) => void): () => void
  /** All burns so far, oldest first: what a service missed while it was down. */
  burns(): Burn[]

  /** For tests: pending transactions stay pending until `confirming` is true again. */
  confirming: boolean
  /** Confirms what is pending now, whatever the clock says. */
  mine(): void
  /** Ends the block clock and the journal file. The chain can't be used afterwards. */
  close(): void
}

/** What the full node needs beside it. */
export interface NodeChain extends Chain {
  /** tells this chain from another one on the same address, such as after its data was wiped */
  readonly id: string
  readonly ledger: Ledger
  /** milliseconds; the clock that transactions are held against */
  now(): number
  /** Takes a broadcast text or throws a `Refusal`. The same text again changes nothing and succeeds. */
  submit(raw: string): ChainTransaction
}

export interface ChainOptions {
  /** directory of the journal; absent = in memory only */
  directory?: string
  /** milliseconds between blocks; 0 = a transaction is confirmed at once */
  blockTime?: number
  /** milliseconds since 1970 */
  now?: () => number
  /** What the chain answers. The services behind it must be new: reading the journal fills them. */
  requests?: RequestTable
}
