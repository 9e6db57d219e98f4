import { MetadataType } from '../chain/requests'
import { QIVIDSTR } from '../constants'

// The requests of the older exchange as the chain reads them. Amounts are digits. Every pool has QIV on one side, and
// a share belongs to the account that contributed.

/** Goes through two pools when neither coin is QIV. Below its minimum, all of it comes back. */
export type OlderTrade = {
  Type: typeof MetadataType.EXCHANGE_TRADE
  TokenIDToSell: string
  TokenIDToBuy: string
  SellAmount: string
  MinAcceptableAmount: string
  /** QIV for the providers */
  TradingFee: string
}

/** The first half of a pair id waits. The other coin completes it; the same coin, be it 0 of it, brings both back. */
export type OlderContribution = {
  Type: typeof MetadataType.EXCHANGE_CONTRIBUTION
  PairID: string
  TokenID: string
  Amount: string
}

/** The amounts are what the sender expects: they only serve the history. */
export type OlderWithdrawal = {
  Type: typeof MetadataType.EXCHANGE_WITHDRAWAL
  TokenID1: string
  TokenID2: string
  Share: string
  Amount1: string
  Amount2: string
}

/** `TokenID` is the pool's coin beside QIV; the amount is QIV. */
export type OlderFeeWithdrawal = {
  Type: typeof MetadataType.EXCHANGE_FEE_WITHDRAWAL
  TokenID: string
  Amount: string
}

export type OlderMetadata = OlderTrade | OlderContribution | OlderWithdrawal | OlderFeeWithdrawal

const { EXCHANGE_TRADE, EXCHANGE_CONTRIBUTION, EXCHANGE_WITHDRAWAL, EXCHANGE_FEE_WITHDRAWAL } = MetadataType
const TYPES: number[] = [EXCHANGE_TRADE, EXCHANGE_CONTRIBUTION, EXCHANGE_WITHDRAWAL, EXCHANGE_FEE_WITHDRAWAL]

export const isOlderRequest = (metadata: { Type: number }): metadata is OlderMetadata => TYPES.includes(metadata.Type)

/** What a request must pay to `OLDER_EXCHANGE_ADDRESS`, by coin. */
export const olderPaymentOf = (metadata: OlderMetadata): Map<string, bigint> => {
  const coins = new Map<string, bigint>()
  const add = (tokenID: string, digits: string) => {
    if (BigInt(digits)) coins.set(tokenID, (coins.get(tokenID) ?? 0n) + BigInt(digits))
  }
  if (metadata.Type === EXCHANGE_CONTRIBUTION) add(metadata.TokenID, metadata.Amount)
  if (metadata.Type === EXCHANGE_TRADE) {
    add(metadata.TokenIDToSell, metadata.SellAmount)
    add(QIVIDSTR, metadata.TradingFee)
  }
  return coins
}

/** The coin that names the pool of these two; nothing unless exactly one of them is QIV. */
export const besideQiv = (one: string, other: string): string | undefined => {
  if ((one === QIVIDSTR) === (other === QIVIDSTR)) return undefined
  return one === QIVIDSTR ? other : one
}

interface NamedCoin {
  id: string
  symbol: string
}

/** A symbol is whatever its maker chose, and the screens take the id apart at its hyphens. */
const partOf = ({ id, symbol }: NamedCoin) => `${id}-${symbol.replace(/[^A-Za-z0-9]/g, '').slice(0, 16)}`

export const newPairID = (first: NamedCoin, second: NamedCoin, address: string): string =>
  `pair-${partOf(first)}-${partOf(second)}-${address}-${Date.now()}`

const PAIR_ID = /^pair-([0-9a-f]{64})-\w{0,16}-([0-9a-f]{64})-\w{0,16}-(\w{1,256})-\d{1,16}$/

export const readPairID = (pairID: string): { coins: [string, string]; address: string } | undefined => {
  const parts = PAIR_ID.exec(pairID)
  return parts ? { coins: [parts[1]!, parts[2]!], address: parts[3]! } : undefined
}
