/** A coin in the form that the chain library stores and sends. */
export interface TokenJson {
  Amount?: number | string
  ID?: string
  IsPrivacy?: boolean
  Name?: string
  Symbol?: string
  isInit?: boolean
  ListTxs?: unknown[]
}

/** The same coin as the app names its fields. */
export interface AppToken {
  id?: string
  name?: string
  symbol?: string
  totalSupply?: number | string
  isPrivacy?: boolean
  isInit?: boolean
  listTxs?: unknown[]
}

export const TokenJsonModel = {
  toJson: ({ totalSupply, id, isPrivacy, name, symbol, isInit, listTxs }: AppToken = {}): TokenJson => ({
    Amount: totalSupply,
    ID: id,
    IsPrivacy: isPrivacy,
    Name: name,
    Symbol: symbol,
    isInit,
    ListTxs: listTxs,
  }),

  /** The balance isn't part of the stored form. */
  fromJson: ({ Amount, ID, IsPrivacy, Name, Symbol, isInit, ListTxs }: TokenJson): AppToken & { amount: 0 } => ({
    amount: 0,
    totalSupply: Amount,
    id: ID,
    isPrivacy: IsPrivacy,
    name: Name,
    symbol: Symbol,
    isInit,
    listTxs: ListTxs,
  }),
}
