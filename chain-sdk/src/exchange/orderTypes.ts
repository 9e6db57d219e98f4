import type { AmountLike } from '../chain/amounts'

/** Amounts are base units. */
export interface LimitOrder {
  requestTx: string
  poolId: string
  sellTokenId: string
  buyTokenId: string
  /** the ticket that it belongs to */
  nftid: string
  amount: number
  /** the least for the whole `amount` */
  minAccept: number
  /** the part of `amount` that was sold */
  matched: number
  /** what the order holds */
  sellTokenBalance: number
  buyTokenBalance: number
  sellTokenWithdrawed: number
  isCompleted: boolean
  /** Sent from this device, and not known to the service. */
  fromStorage: boolean
  status: string
  /** One of `TX_STATUS` when `fromStorage`; else 1 open, 2 completed, 3 being withdrawn. */
  statusCode: number
  /** seconds; only the list of stored orders has milliseconds */
  requestime: number
  respondTxs: string[]
}

/** A cancel or claim that this device has sent. */
export interface WithdrawOrderTx {
  /** the order's id */
  requestTx: string
  withdrawTxId: string
  /** `CANCEL_ORDER_LIMIT` or `CLAIM_ORDER_LIMIT` of `TX_TYPE` */
  txType: number
  /** one of `TX_STATUS` */
  status: number
}

/** An order in the book, in base units. The ratio of its two amounts is its price. */
export interface PendingOrder {
  token1Amount: number
  token2Amount: number
  token1Remain: number
}

/** One token1 in token2, whole coins. */
export interface PricePoint {
  /** seconds; the start of its period */
  timestamp: number
  open: number
  close: number
  high: number
  low: number
}

export interface PriceHistoryRequest {
  poolid: string
  /** ISO 8601 durations: that of one point, and that of all */
  period?: string
  intervals?: string
}

export interface OrderRequest {
  extra: {
    tokenIDToSell: string
    tokenIDToBuy: string
    sellAmount: AmountLike
    minAcceptableAmount: AmountLike
    poolPairID: string
    version?: number
  }
}

export interface WithdrawOrderRequest {
  extra: {
    poolPairID: string
    orderID: string
    nftID: string
    /** `CANCEL_ORDER_LIMIT` or `CLAIM_ORDER_LIMIT` of `TX_TYPE` */
    txType: number
    /** All that the order holds is paid, whatever these two say. */
    withdrawTokenIDs?: string[]
    amount?: AmountLike
    version?: number
  }
}

export interface OrdersRequest {
  /** all the account's tickets when absent */
  listNFTToken?: string[]
  version?: number
}

/** The id alone finds the order. */
export interface OrderDetailRequest {
  requestTx: string
  poolid?: string
  token1ID?: string
  token2ID?: string
  fromStorage?: boolean
  version?: number
}
