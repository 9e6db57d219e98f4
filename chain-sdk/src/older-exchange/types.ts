// What the older exchange's operations answer. Amounts are base units; times are Unix seconds.

/** A text of the chain, or a number of `TX_STATUS` while only this device knows of the request. */
export type SDXStatus = string | number

export interface SDXPoolPair {
  Token1IDStr: string
  Token1PoolValue: number
  Token2IDStr: string
  Token2PoolValue: number
}

/** QIV is the first coin of every pool. */
export interface SDXState {
  SDXPoolPairs: SDXPoolPair[]
  /** by "<first coin>-<second coin>-<payment address>" */
  SDXShares: Record<string, number>
  /** QIV that providers have earned and not withdrawn, by the same keys */
  SDXTradingFees: Record<string, number>
  BeaconTimeStamp: number
}

export interface SDXToken {
  id: string
  tokenId: string
  name: string
  symbol: string
  shadeDecimals: number
  isVerified: boolean
}

/** What a pool holds, under the ids of its two coins. */
export type SDXPair = Record<string, number>

/** A pool that the account has a share of. What the pool holds stands under each coin's id. */
export interface SDXUserPair {
  token1: SDXToken
  token2: SDXToken
  share: number
  totalShare: number
  [tokenId: string]: number | SDXToken
}

export interface SDXFeePair {
  /** always QIV */
  token1: SDXToken
  token2: SDXToken
  /** the QIV earned */
  share: number
}

export interface SDXPairs {
  pairs: SDXPair[]
  /** the coins of the pools, QIV first */
  tokens: SDXToken[]
  feePairs: SDXFeePair[]
  userPairs: SDXUserPair[]
}

export interface SDXTradeRow {
  requestTx: string
  /** empty until the chain has answered */
  responseTx: string[]
  sellTokenId: string
  sellAmount: number
  buyTokenId: string
  /** what was bought; for a trade that is pending or refunded, the least that it asked for */
  buyAmount: number
  networkFee: number
  tradingFee: number
  accountName: string
  requestTime: number
  /** "accepted", "refund" or a number */
  status: SDXStatus
}

/** The chain knows no names of accounts. */
export type SDXChainTrade = Omit<SDXTradeRow, 'accountName'>

export interface SDXTradeHistories {
  /** `oldHistories` merged with the page and with what only this device knows, newest first */
  histories: SDXTradeRow[]
  /** the rows that the chain gave for this page */
  apiHistoriesLength: number
}

/** One half of a contribution. */
export interface SDXContribution {
  requestTx: string
  tokenId: string
  amount: number
  /** "waiting", "matched", "matchedNReturned", "refund" or a number; never `TXSTATUS_SUCCESS` */
  status: SDXStatus
  /** Only this device knows of it. */
  isStorage: boolean
  /** what came back of `amount` */
  returnAmount?: number
  /** the transaction that brought it back */
  responseTx?: string
}

export interface SDXContributeHistory {
  /** the same as `pairId` */
  id: string
  /** "pair-<first coin>-<its symbol>-<second coin>-<its symbol>-<address>-<time>" */
  pairId: string
  lockTime: number
  contributes: SDXContribution[]
}

export interface SDXContributeHistories {
  /** all pages so far, each record with the halves that only this device knows */
  contributeHistories: SDXContributeHistory[]
  /** those of which the chain lists no half */
  storageContributes: SDXContributeHistory[]
  /** this page as the chain gave it: gather these and pass them as `oldApiHistories` */
  newOriginalContributes: SDXContributeHistory[]
}

interface SDXWithdrawal {
  /** the same as `requestTx` */
  id: string
  requestTx: string
  /** "accepted", "rejected" or a number */
  status: SDXStatus
  lockTime: number
  tokenId1: string
  tokenId2: string
}

/** The amounts are those paid, or those expected while nothing was. */
export interface SDXRemoveHistory extends SDXWithdrawal {
  amount1: number
  amount2: number
  responseTx1?: string
  responseTx2?: string
}

/** `tokenId1` is always QIV, and `amount` is in it. */
export interface SDXFeeHistory extends SDXWithdrawal {
  amount: number
  respondTx?: string
}

export interface SDXWithdrawHistories<Row> {
  /** this page only */
  apiHistories: Row[]
  /** what only this device knows */
  spendingStorage: Row[]
}
