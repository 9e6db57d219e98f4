/*
 * Answers a node's questions about single accounts from the ledger of the chain. A method reads
 * its parameters, finds the account by public key, cuts a page out of its list and turns the
 * entries into the form that goes over the wire. An account the ledger does not know counts as
 * empty, not as an error. All of them just read, except the one that gives a ticket.
 */
import { hexToBytes } from '@noble/hashes/utils.js'
import {
  fromAmount,
  publicKeyText,
  type AccountTransactions,
  type CoinChange,
  type CoinChanges,
  type NodeTransaction,
} from 'chain-sdk/protocol'
import type { LedgerCoin, LedgerTransaction } from '../chain/ledger'
import type { NodeChain } from '../chain/types'
import { countOf, recordParam, RpcError, textOf, textParam, type Method } from './method'

const MOST_CHANGES = 10_000
const MOST_TRANSACTIONS = 1000

/** What an account owns and did. Everyone may read it: this chain hides nothing. */
export const accountMethods = (chain: NodeChain): Record<string, Method> => ({
  getaccountcoins: (params): CoinChanges => {
    const request = recordParam(params)
    const publicKey = textOf(request, 'PublicKey')
    const changes = chain.ledger.account(publicKey)?.changes ?? []
    // `From` is a position in the account's list of changes, so a reader goes on where it stopped.
    // With 25,000 changes and the default limit, From 0 and 10,000 report More, and From 20,000
    // ends the list.
    const from = countOf(request, 'From', 0)
    const end = from + countOf(request, 'Limit', MOST_CHANGES, MOST_CHANGES)
    return {
      Chain: chain.id,
      Time: chain.now() / 1000,
      More: end < changes.length,
      Changes: changes.slice(from, end).map(({ coin, spent }): CoinChange => (spent ? [coin.id] : cameOf(coin))),
      Tickets: chain.ticketsOf(publicKey),
    }
  },

  /** Tickets never leave an account, so one without any has not had its free one. */
  requestairdropnft: params => {
    const address = textParam(params, 'The payment address')
    // Asked before giving, so a repeated request gets `Given: false` and no second ticket.
    const isNew = !chain.ticketsOf(publicKeyOf(chain, address)).length
    if (isNew) chain.giveTicket(address)
    return { Given: isNew }
  },

  getaccounttransactions: (params): AccountTransactions => {
    const request = recordParam(params)
    const publicKey = textOf(request, 'PublicKey')
    const tokenID = textOf(request, 'TokenID')
    // One output of the token is enough, if the account sent the transaction or owns that output.
    // Paying a fee in QIV therefore does not by itself put a token transfer into the QIV history.
    const concerns = ({ sender, outputs }: LedgerTransaction) =>
      outputs.some(coin => coin.tokenID === tokenID && (sender === publicKey || coin.publicKey === publicKey))
    const transactions = (chain.ledger.account(publicKey)?.transactions ?? []).filter(concerns)
    const limit = countOf(request, 'Limit', MOST_TRANSACTIONS, MOST_TRANSACTIONS)
    // `Newest` takes the end of the list and ignores `From`: of 2500 with a limit of 1000 it gives
    // 1500 to 2499. `More` then speaks of older entries, otherwise of later ones. The order within
    // the page is the same either way.
    const from = request.Newest ? Math.max(transactions.length - limit, 0) : countOf(request, 'From', 0)
    const end = from + limit
    return {
      Chain: chain.id,
      More: request.Newest ? from > 0 : end < transactions.length,
      Transactions: transactions.slice(from, end).map(transaction => toWire(chain, transaction)),
    }
  },

  /** The transactions that brought an account coins, newest first; change of its own payments is among them. */
  gettransactionbyreceiverv2: params => {
    const request = recordParam(params)
    const publicKey = publicKeyOf(chain, textOf(request, 'PaymentAddress'))
    const tokenID = typeof request.TokenID === 'string' ? request.TokenID : ''
    const isWanted = (coin: LedgerCoin) => coin.publicKey === publicKey && (!tokenID || coin.tokenID === tokenID)
    // `filter` makes a new array, so `reverse` leaves the order of the ledger's own list alone.
    const received = (chain.ledger.account(publicKey)?.transactions ?? [])
      .filter(({ outputs }) => outputs.some(isWanted))
      .reverse()
    const skip = countOf(request, 'Skip', 0)
    const limit = countOf(request, 'Limit', 10, MOST_TRANSACTIONS)
    // Amounts cover just the outputs this account received, while the inputs are listed whole,
    // whoever spent them.
    return {
      ReceivedTransactions: received.slice(skip, skip + limit).map(({ id, time, inputs, outputs, metadata }) => ({
        Hash: id,
        LockTime: new Date(time).toISOString(),
        IsPrivacy: true,
        ReceivedAmounts: byToken(outputs.filter(isWanted), coin => ({
          CoinDetails: { Value: fromAmount(coin.amount) },
        })),
        InputSerialNumbers: byToken(inputs, coin => coin.id),
        Metadata: metadata ? JSON.stringify(metadata) : '',
        PrivacyCustomTokenProofDetail: null,
      })),
    }
  },

  getpublickeyfrompaymentaddress: params => ({
    PublicKeyInBase58Check: publicKeyText(hexToBytes(publicKeyOf(chain, textParam(params, 'The payment address')))),
  }),
})

/**
 * The length tells the kinds of change apart: a spent coin is its id alone, a new one has three
 * items, or four when it has a version other than 0.
 */
const cameOf = ({ id, tokenID, amount, version }: LedgerCoin): CoinChange =>
  version ? [id, tokenID, amount.toString(), version] : [id, tokenID, amount.toString()]

/**
 * Whatever the chain throws on a bad address becomes the JSON-RPC error for invalid parameters.
 */
const publicKeyOf = (chain: NodeChain, address: string): string => {
  try {
    return chain.publicKeyOf(address)
  } catch {
    throw new RpcError(-32602, 'This is no payment address.')
  }
}

const byToken = <T>(coins: LedgerCoin[], valueOf: (coin: LedgerCoin) => T): Record<string, T[]> => {
  // A token gets its list with its first coin; without coins the result is an empty object.
  const values: Record<string, T[]> = {}
  for (const coin of coins) (values[coin.tokenID] ??= []).push(valueOf(coin))
  return values
}

/**
 * Amounts and the fee leave as decimal text, because large ones would lose digits as JSON numbers
 * in JavaScript. A transaction without a height is passed on too, marked as not confirmed.
 */
const toWire = (chain: NodeChain, transaction: LedgerTransaction): NodeTransaction => ({
  ID: transaction.id,
  Time: transaction.time,
  Confirmed: transaction.height !== undefined,
  Sender: transaction.sender,
  Outputs: transaction.outputs.map(({ publicKey, tokenID, amount, message, version }) => ({
    Address: chain.addressOf(publicKey),
    TokenID: tokenID,
    Amount: amount.toString(),
    Message: message,
    Version: version,
  })),
  Fee: transaction.fee.toString(),
  Info: transaction.info,
  Metadata: transaction.metadata,
})
