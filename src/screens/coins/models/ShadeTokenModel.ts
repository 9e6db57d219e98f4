import { TokenJsonModel, type TokenJson } from './TokenJsonModel'

/** One coin as the services send it. */
export interface ShadeTokenRow {
  ID?: number
  TokenID?: string
  Symbol?: string
  Name?: string
  /** Contract address on the coin's own chain. */
  ContractID?: string
  CreatedAt?: string | null
  UpdatedAt?: string | null
  DeletedAt?: string | null
  Decimals?: number
  ShadeDecimals?: number
  Type?: number
  ShadeSymbol?: string
  Default?: boolean
  UserID?: number
  Verified?: boolean
  CurrencyType?: number
  PriceUsd?: number
  PriceQiv?: number
  CurrentQivPool?: number
  PercentChange24h?: string | number
  DefaultPoolPair?: string
  DefaultPairToken?: string
  Network?: string
  ListChildToken?: unknown
  /** On a child only. */
  ParentID?: number
}

type Rows = readonly ShadeTokenRow[]

const counts = new WeakMap<Rows, Map<string, number>>()

/** Counted once for each list: every one of its coins asks. */
const countSymbols = (list: Rows): Map<string, number> => {
  let count = counts.get(list)
  if (!count) {
    count = new Map()
    for (const { Symbol: symbol } of list) if (symbol) count.set(symbol, (count.get(symbol) ?? 0) + 1)
    counts.set(list, count)
  }
  return count
}

/** One coin of the coin service. With a `shadeSymbol` it is a shielded coin of another chain. */
export class ShadeTokenModel {
  /** The service's number of the record; the coin's id is `tokenId`. */
  id?: number
  address?: string
  createdAt?: string | null
  updatedAt?: string | null
  deletedAt?: string | null
  tokenId?: string
  /** On the coin's own chain. */
  symbol?: string
  name?: string
  contractId?: string
  /** On the coin's own chain. */
  decimals?: number
  /** On the Quorlan chain. */
  shadeDecimals?: number
  /** 0 coin, 1 token of another chain. */
  type?: number
  shadeSymbol?: string
  /** New accounts follow it from the start. */
  default?: boolean
  userId?: number
  verified?: boolean
  /** Its chain and kind: `PRIVATE_TOKEN_CURRENCY_TYPE`. */
  currencyType?: number
  priceUsd?: number
  pairQiv: boolean
  /** In percent over 24 hours; "" without one. */
  change: string | number
  priceQiv: number
  defaultPoolPair?: string
  defaultPairToken?: string
  network?: string
  /** Another coin of the list bears the same symbol. */
  hasSameSymbol: boolean
  /** The same coin on other networks. */
  listChildToken: ShadeTokenModel[]
  /** On a child only: the `id` of its parent. */
  parentID?: number

  /** `list` is the whole answer that the entry came in. */
  constructor(entry: ShadeTokenRow = {}, list?: Rows) {
    this.id = entry.ID
    this.address = entry.ContractID
    this.createdAt = entry.CreatedAt
    this.updatedAt = entry.UpdatedAt
    this.deletedAt = entry.DeletedAt
    this.tokenId = entry.TokenID
    this.symbol = entry.Symbol
    this.name = entry.Name
    this.contractId = entry.ContractID
    this.decimals = entry.Decimals
    this.shadeDecimals = entry.ShadeDecimals
    this.type = entry.Type
    this.shadeSymbol = entry.ShadeSymbol
    this.default = entry.Default
    this.userId = entry.UserID
    this.verified = entry.Verified
    this.currencyType = entry.CurrencyType
    this.priceUsd = entry.PriceUsd
    this.pairQiv = entry.CurrentQivPool !== 0
    this.change = entry.PercentChange24h || ''
    this.priceQiv = entry.PriceQiv || 0
    this.defaultPoolPair = entry.DefaultPoolPair
    this.defaultPairToken = entry.DefaultPairToken
    this.network = entry.Network
    this.hasSameSymbol = !!list && !!entry.Symbol && countSymbols(list).get(entry.Symbol)! > 1
    this.listChildToken = Array.isArray(entry.ListChildToken) ? entry.ListChildToken.filter(Boolean).map(toChild) : []
  }

  /** For the chain library. */
  convertToToken(): TokenJson {
    const { tokenId: id, name, shadeSymbol: symbol } = this
    return TokenJsonModel.toJson({ id, isPrivacy: true, name, symbol, isInit: false })
  }
}

const toChild = (entry: ShadeTokenRow): ShadeTokenModel =>
  Object.assign(new ShadeTokenModel(entry), { parentID: entry.ParentID })
