/*
 * Builds the rows in which shielded coins are described to the wallet. The list is the fixed
 * `COINS` followed by the coins kept in the `coins` table, and it is put together anew on each
 * call, so an added coin shows up at once. Rows aren't stored: `toRow` works out prices and pools
 * for a given time, and calls itself for child coins. `findOutside` needs no opened list, as it
 * searches only the fixed seeds.
 */
import type { Market } from '../exchange/market'
import { COINS, OUTSIDE_COINS, QIV, type CoinSeed } from '../seed/coins'
import { defaultPoolOf } from '../seed/pools'
import type { Records } from '../store/records'

/** One coin as the services describe it to the wallet. */
export interface CoinRow {
  /**
   * Place in the list counted from 1, so a coin keeps its number only while the order before it
   * stays the same.
   */
  ID: number
  TokenID: string
  Symbol: string
  Name: string
  ContractID: string
  CreatedAt: string
  UpdatedAt: string
  DeletedAt: null
  Decimals: number
  ShadeDecimals: number
  Type: 0 | 1
  ShadeSymbol: string
  Default: boolean
  UserID: number
  Verified: boolean
  CurrencyType: number
  PriceUsd: number
  PriceQiv: number
  PercentChange24h: string
  /**
   * A flag and no amount: 1 if the coin has a default pool, else 0.
   */
  CurrentQivPool: number
  DefaultPoolPair: string
  DefaultPairToken: string
  Network: string
  ListChildToken: ChildRow[]
}

/**
 * Children are full rows themselves and may have children in turn.
 */
type ChildRow = CoinRow & { ParentID: number }

export interface CoinList {
  coins(): CoinSeed[]
  find(tokenID: string): CoinSeed | undefined
  /** Puts a coin that a user asked for at the end of the list. */
  add(coin: CoinSeed): void
  rows(): CoinRow[]
  /**
   * A coin that isn't in the list gets a row too, with the ID 0.
   */
  row(coin: CoinSeed): CoinRow
}

const LISTED = '2021-11-04T08:00:00Z'

/** All shielded coins: those of the first start and those that users have added since. */
export const openCoinList = (records: Records, { priceUsd, change24h }: Market, now: () => number): CoinList => {
  const added = records.table<CoinSeed>('coins')
  const coins = () => [...COINS, ...added.values()]
  // `COINS` must contain QIV, since every `PriceQiv` is divided by its price.
  const qiv = COINS.find(({ tokenID }) => tokenID === QIV)!

  // Children are numbered from 1000 + 10 times the parent's ID: the second child of coin 3 gets
  // 1031. This keeps them apart for up to ten children per coin.
  const toRow = (coin: CoinSeed, id: number, time: number): CoinRow => {
    // Both prices of the quotient are taken at the same `time`, so QIV itself comes out as exactly
    // 1. At 3 dollars against 0.5 for QIV, `PriceQiv` is 6.
    const usd = priceUsd(coin, time)
    const pool = defaultPoolOf(coin.tokenID)
    return {
      ID: id,
      TokenID: coin.tokenID,
      Symbol: coin.symbol,
      Name: coin.name,
      ContractID: coin.contractID,
      CreatedAt: LISTED,
      UpdatedAt: LISTED,
      DeletedAt: null,
      Decimals: coin.decimals,
      ShadeDecimals: coin.shadeDecimals,
      Type: coin.type,
      ShadeSymbol: coin.tokenID === QIV ? 'QIV' : `p${coin.symbol}`,
      Default: !!coin.followed,
      UserID: 0,
      Verified: !coin.unverified,
      CurrencyType: coin.currencyType,
      PriceUsd: usd,
      PriceQiv: Number((usd / priceUsd(qiv, time)).toPrecision(9)),
      PercentChange24h: change24h(coin, time),
      CurrentQivPool: pool ? 1 : 0,
      DefaultPoolPair: pool?.poolID ?? '',
      DefaultPairToken: pool?.token2.tokenID ?? '',
      Network: coin.network,
      ListChildToken: (coin.children ?? []).map((child, i) => ({
        ...toRow(child, 1000 + id * 10 + i, time),
        ParentID: id,
      })),
    }
  }

  return {
    coins,
    // Only the argument is put in lower case, so coins have to be stored with lower-case ids to be
    // found.
    find: tokenID => coins().find(coin => coin.tokenID === tokenID.toLowerCase()),
    add: coin => added.set(coin.tokenID, coin),
    rows: () => {
      // Read once, so that all rows of a reply show prices of the same moment.
      const time = now()
      return coins().map((coin, i) => toRow(coin, i + 1, time))
    },
    row: coin => toRow(coin, coins().findIndex(({ tokenID }) => tokenID === coin.tokenID) + 1, now()),
  }
}

/** A coin outside that could be added, by the contract address or the symbol of its own chain. */
export const findOutside = (currencyType: number, contract: string): CoinSeed | undefined =>
  [...COINS, ...OUTSIDE_COINS].find(
    coin => coin.currencyType === currencyType && coin.contractID.toLowerCase() === contract.toLowerCase(),
  )
