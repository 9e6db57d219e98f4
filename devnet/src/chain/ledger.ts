import { bytesToHex } from '@noble/hashes/utils.js'
import {
  BURNER_ADDRESS,
  MetadataType,
  mintedTokenID,
  paymentAddressText,
  publicKeyOfAddress,
  QIVIDSTR,
  readPaymentAddress,
} from 'chain-sdk/protocol'
import type { Coins } from './requests'
import type { Coin, Metadata, Supply, Token } from './types'

// The state of the chain in memory. It only applies what was checked before (check.ts), in the order in
// which it happened, so reading the journal again always leads to the same state.

export interface LedgerCoin extends Coin {
  /** id of the transaction that spent it */
  spentBy?: string
  /** May be spent: change at once, a received coin or a ticket as soon as its transaction is confirmed. */
  ready: boolean
}

export interface LedgerTransaction {
  id: string
  time: number
  height?: number
  sender?: string
  inputs: LedgerCoin[]
  outputs: LedgerCoin[]
  fee: bigint
  info: string
  metadata?: Metadata
}

/** A coin that came, or one that went: what a wallet needs to follow its account. */
export type CoinChange = { coin: LedgerCoin; spent: boolean }

export interface Account {
  publicKey: string
  /** payment address in the current format */
  address: string
  unspent: Set<LedgerCoin>
  /** the same coins by token id, oldest first, without those of the old format */
  spendable: Map<string, Set<LedgerCoin>>
  tickets: string[]
  changes: CoinChange[]
  /** oldest first */
  transactions: LedgerTransaction[]
}

/** What happened, before its coins are looked up. */
export interface Happening {
  id: string
  time: number
  sender?: string
  inputs: string[]
  outputs: { address: string; tokenID: string; amount: bigint; message?: string; version?: 1 }[]
  fee: bigint
  info: string
  metadata?: Metadata
}

export const BURNER = publicKeyOfAddress(BURNER_ADDRESS)!

/** As with a new token, the id follows from something that happens only once. */
export const ticketMadeBy = ({ id, inputs, metadata }: Pick<Happening, 'id' | 'inputs' | 'metadata'>) =>
  metadata?.Type === MetadataType.MINT_TICKET ? mintedTokenID(inputs[0] ?? id) : undefined

export class Ledger {
  height = 1
  /** milliseconds; that of the newest block */
  time = 0
  readonly coins = new Map<string, LedgerCoin>()
  readonly transactions = new Map<string, LedgerTransaction>()
  readonly tokens = new Map<string, Token>()
  /** A ticket is a token of one unit that never changes hands. It is no coin, so it isn't among `tokens`. */
  readonly tickets = new Set<string>()
  readonly burns: LedgerTransaction[] = []
  pending: LedgerTransaction[] = []
  private readonly accounts = new Map<string, Account>()
  private readonly totals = new Map<string, { issued: bigint; burnt: bigint; fees: bigint }>()

  account(publicKey: string): Account | undefined {
    return this.accounts.get(publicKey)
  }

  /** Takes a transaction that waits for its block. */
  apply(happening: Happening): LedgerTransaction {
    const transaction = this.enter(happening)
    this.pending.push(transaction)
    return transaction
  }

  /** Takes a transaction into the newest block. */
  settle(happening: Happening): LedgerTransaction {
    const transaction = this.enter(happening)
    this.include(transaction)
    return transaction
  }

  /** Inputs and outputs that would pay coins from one address to another, with the change behind them. */
  move(from: string, to: string, coins: Coins): Pick<Happening, 'inputs' | 'outputs'> {
    const { spendable } = this.accountOf(from)
    this.accountOf(to)
    const inputs: string[] = []
    const outputs = [...coins].map(([tokenID, amount]) => ({ address: to, tokenID, amount }))
    for (const [tokenID, amount] of coins) {
      let found = 0n
      for (const coin of spendable.get(tokenID) ?? []) {
        if (found >= amount) break
        found += coin.amount
        inputs.push(coin.id)
      }
      if (found < amount) throw new Error('The address has too few coins.')
      if (found > amount) outputs.push({ address: from, tokenID, amount: found - amount })
    }
    return { inputs, outputs }
  }

  private enter(happening: Happening): LedgerTransaction {
    const { id, sender, inputs, outputs, ...rest } = happening
    const transaction: LedgerTransaction = {
      id,
      sender,
      ...rest,
      inputs: inputs.map(input => this.spend(input, id)),
      outputs: [],
    }
    const ticket = ticketMadeBy(happening)
    if (ticket) this.tickets.add(ticket)
    transaction.outputs = outputs.map(({ address, ...output }, index) => {
      const { publicKey, tickets } = this.accountOf(address)
      if (output.tokenID === ticket) tickets.push(ticket)
      const coin: LedgerCoin = { id: `${id}:${index}`, publicKey, ...output, ready: false }
      this.coins.set(coin.id, coin)
      if (publicKey === BURNER) this.total(coin.tokenID).burnt += coin.amount
      else if (publicKey === sender && !this.tickets.has(coin.tokenID)) this.release(coin)
      return coin
    })
    this.total(QIVIDSTR).fees += happening.fee
    this.issue(transaction)
    this.transactions.set(id, transaction)

    const involved = new Set([...transaction.inputs, ...transaction.outputs].map(coin => coin.publicKey))
    for (const publicKey of involved) this.accounts.get(publicKey)?.transactions.push(transaction)
    return transaction
  }

  /** Puts all pending transactions into the block of this height and gives them. */
  confirm(height: number, time = this.pending.at(-1)?.time ?? 0): LedgerTransaction[] {
    const confirmed = this.pending
    this.pending = []
    this.height = height
    this.time = Math.max(this.time, time)
    for (const transaction of confirmed) this.include(transaction)
    return confirmed
  }

  supply(tokenID: string): Supply {
    let unspent = 0n
    for (const coin of this.coins.values()) {
      if (coin.tokenID === tokenID && !coin.spentBy && coin.publicKey !== BURNER) unspent += coin.amount
    }
    return { ...this.total(tokenID), unspent }
  }

  private include(transaction: LedgerTransaction) {
    transaction.height = this.height
    for (const coin of transaction.outputs)
      if (!coin.ready && !coin.spentBy && coin.publicKey !== BURNER) this.release(coin)
    if (transaction.outputs.some(coin => coin.publicKey === BURNER)) this.burns.push(transaction)
  }

  private accountOf(address: string): Account {
    const keys = readPaymentAddress(address)
    if (!keys) throw new Error('An output has no payment address.')
    const publicKey = bytesToHex(keys.publicKey)
    let account = this.accounts.get(publicKey)
    if (!account) {
      const current = paymentAddressText(keys.publicKey, keys.transmissionKey)
      account = {
        publicKey,
        address: current,
        unspent: new Set(),
        spendable: new Map(),
        tickets: [],
        changes: [],
        transactions: [],
      }
      this.accounts.set(publicKey, account)
    }
    return account
  }

  private release(coin: LedgerCoin) {
    const account = this.accounts.get(coin.publicKey)!
    coin.ready = true
    account.unspent.add(coin)
    if (!coin.version)
      account.spendable.set(coin.tokenID, (account.spendable.get(coin.tokenID) ?? new Set<LedgerCoin>()).add(coin))
    account.changes.push({ coin, spent: false })
  }

  private spend(coinID: string, txId: string): LedgerCoin {
    const coin = this.coins.get(coinID)
    if (!coin || coin.spentBy) throw new Error(`The coin ${coinID} can't be spent.`)
    const account = this.accounts.get(coin.publicKey)!
    coin.spentBy = txId
    account.unspent.delete(coin)
    account.spendable.get(coin.tokenID)?.delete(coin)
    account.changes.push({ coin, spent: true })
    return coin
  }

  /** Counts what a transaction made from nothing: mints, and coins of the network itself. */
  private issue({ id, time, sender, inputs, outputs, fee, metadata }: LedgerTransaction) {
    const made = new Map<string, bigint>([[QIVIDSTR, fee]])
    for (const { tokenID, amount } of outputs) made.set(tokenID, (made.get(tokenID) ?? 0n) + amount)
    for (const { tokenID, amount } of inputs) made.set(tokenID, (made.get(tokenID) ?? 0n) - amount)
    for (const [tokenID, amount] of made) {
      if (amount === 0n) continue
      this.total(tokenID).issued += amount
      if (this.tickets.has(tokenID)) continue
      const token = this.tokens.get(tokenID)
      if (token) {
        token.supply += amount
        // A reserve of the seed comes without a name; the first deposit brings it.
        if (!sender && !token.name && typeof metadata?.TokenName === 'string')
          Object.assign(token, { name: metadata.TokenName, symbol: metadata.TokenSymbol })
      } else {
        const name =
          typeof metadata?.TokenName === 'string' ? metadata.TokenName : tokenID === QIVIDSTR ? 'Privacy' : ''
        const symbol =
          typeof metadata?.TokenSymbol === 'string' ? metadata.TokenSymbol : tokenID === QIVIDSTR ? 'QIV' : ''
        const creator = metadata?.Type === MetadataType.INIT_TOKEN ? sender : undefined
        this.tokens.set(tokenID, { id: tokenID, name, symbol, supply: amount, creator, txId: id, time })
      }
    }
  }

  private total(tokenID: string) {
    let total = this.totals.get(tokenID)
    if (!total) this.totals.set(tokenID, (total = { issued: 0n, burnt: 0n, fees: 0n }))
    return total
  }
}
