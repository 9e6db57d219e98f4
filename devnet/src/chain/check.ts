import {
  constants,
  MetadataType,
  MIN_FEE,
  mintedTokenID,
  publicKeyOfAddress,
  QIVIDSTR,
  RefusalCode,
  REPLACEMENT_TEXT,
  type ReadTransaction,
} from 'chain-sdk/protocol'
import { ticketMadeBy, type Ledger, type LedgerCoin } from './ledger'

/** A transaction that the chain doesn't take; nothing has changed. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message)
  }
}

const MAX_OUTPUTS = 100
/** A transaction that could come years later would keep its coins uncertain as long. */
const MAX_VALIDITY = 24 * 60 * 60

/** Metadata goes to the receiver as it is, and what is nested deeply enough overflows the stack of whoever reads it. */
const MAX_METADATA_DEPTH = 16

const isDeeperThan = (depth: number, value: unknown): boolean =>
  typeof value === 'object' &&
  value !== null &&
  (depth === 0 || Object.values(value).some(member => isDeeperThan(depth - 1, member)))

/** The two halves of one contribution, which have the same `PairHash`, share their ticket: the second needn't wait. */
const isSharedTicket = (ledger: Ledger, coin: LedgerCoin, { metadata }: ReadTransaction) => {
  const earlier = ledger.transactions.get(coin.id.split(':')[0]!)?.metadata
  return (
    typeof metadata?.PairHash === 'string' &&
    metadata.NftID === coin.tokenID &&
    ['Type', 'NftID', 'PairHash'].every(name => earlier?.[name] === metadata[name])
  )
}

/** Throws a `Refusal` unless the transaction may happen now. Every rule about money stands here. */
export const checkTransaction = (ledger: Ledger, transaction: ReadTransaction, now: number) => {
  const { sender, inputs, outputs, fee, validUntil } = transaction
  const refuse = (code: string, message: string): never => {
    throw new Refusal(code, message)
  }
  if (!transaction.signed) refuse(RefusalCode.account, 'The signature is not one of the sender.')
  // Here and not in the reader, which must go on reading whatever a journal holds.
  if (isDeeperThan(MAX_METADATA_DEPTH, transaction.metadata))
    refuse(RefusalCode.malformed, 'The metadata is nested too deeply.')

  const seconds = now / 1000
  if (validUntil < seconds) refuse(RefusalCode.time, 'The transaction came too late.')
  if (validUntil > seconds + MAX_VALIDITY) refuse(RefusalCode.time, 'The transaction is valid for too long.')
  if (fee < MIN_FEE) refuse(RefusalCode.fee, 'The fee is too low.')

  if (!inputs.length) refuse(RefusalCode.unknownCoin, 'The transaction spends no coin.')
  if (new Set(inputs).size < inputs.length) refuse(RefusalCode.spentCoin, 'The transaction spends a coin twice.')
  const balance = new Map<string, bigint>([[QIVIDSTR, -fee]])
  const counts = new Map<string, number>()
  for (const id of inputs) {
    const coin = ledger.coins.get(id)
    if (!coin) throw new Refusal(RefusalCode.unknownCoin, `There is no coin ${id}.`)
    if (coin.publicKey !== sender) refuse(RefusalCode.account, `The coin ${id} belongs to somebody else.`)
    if (coin.spentBy) {
      const pending = ledger.transactions.get(coin.spentBy)?.height === undefined
      if (pending) refuse(RefusalCode.pendingCoin, `${REPLACEMENT_TEXT}: the coin ${id} is taken by ${coin.spentBy}.`)
      refuse(RefusalCode.spentCoin, `The coin ${id} was spent by ${coin.spentBy}.`)
    }
    if (!coin.ready && !isSharedTicket(ledger, coin, transaction))
      refuse(RefusalCode.pendingCoin, `The coin ${id} isn't confirmed yet.`)
    if (coin.version === 1 && transaction.metadata?.Type !== MetadataType.CONVERT)
      refuse(RefusalCode.unknownCoin, `The coin ${id} has the old format and must be converted first.`)
    const count = (counts.get(coin.tokenID) ?? 0) + 1
    if (count > constants.MAX_INPUT_PER_TX) refuse(RefusalCode.tooManyInputs, 'The transaction spends too many coins.')
    counts.set(coin.tokenID, count)
    balance.set(coin.tokenID, (balance.get(coin.tokenID) ?? 0n) + coin.amount)
  }

  if (outputs.length > MAX_OUTPUTS) refuse(RefusalCode.malformed, 'The transaction has too many outputs.')
  for (const { address, tokenID, amount } of outputs) {
    if (!publicKeyOfAddress(address)) refuse(RefusalCode.malformed, 'An output has no payment address.')
    if (amount <= 0n) refuse(RefusalCode.sums, 'An output has no amount.')
    balance.set(tokenID, (balance.get(tokenID) ?? 0n) - amount)
  }
  // What a mint makes comes from nothing; the id follows from a coin that can be spent only once.
  if (transaction.metadata?.Type === MetadataType.INIT_TOKEN) {
    const minted = mintedTokenID(inputs[0]!)
    if (!((balance.get(minted) ?? 0n) < 0n)) refuse(RefusalCode.sums, 'The mint makes no coin.')
    balance.delete(minted)
  }
  const newTicket = ticketMadeBy(transaction)
  if (newTicket) balance.set(newTicket, 1n + (balance.get(newTicket) ?? 0n))
  for (const { address, tokenID } of outputs) {
    if ((tokenID === newTicket || ledger.tickets.has(tokenID)) && publicKeyOfAddress(address) !== sender)
      refuse(RefusalCode.request, 'A ticket cannot be given away.')
  }
  // Whoever names a ticket spends it and gets it back with the block: so it serves one request at a time.
  const named = transaction.metadata?.NftID
  if (named !== undefined && !(typeof named === 'string' && ledger.tickets.has(named) && counts.has(named)))
    refuse(RefusalCode.request, 'The ticket is not yours, or an earlier request is still using it.')
  for (const [tokenID, rest] of balance) {
    if (rest !== 0n) refuse(RefusalCode.sums, `Inputs and outputs of ${tokenID} differ by ${rest}.`)
  }
}
