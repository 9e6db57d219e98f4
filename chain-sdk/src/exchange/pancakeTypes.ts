import type { AmountLike } from '../chain/amounts'
import type { MetadataType } from '../chain/requests'
import type { Digits } from './wireRequests'

export interface PancakeFeeRequest {
  /** token ids */
  srcTokens: string
  destTokens: string
  srcQties: AmountLike
}

export interface PancakeFee {
  feeAddress: string
  /** An account can trade once under it. */
  tradeID: string
  /** the account that makes the trade on Binance Smart Chain */
  signAddress: string
  /** base units of QIV */
  originalTradeFee: number
}

/** Amounts are base units of the shielded coins. */
export interface PancakeTradeRequest {
  burningPayload: {
    originalBurnAmount: AmountLike
    tokenID: string
    /** Not sent: the network knows its own account. */
    signKey?: string
    feeAddress: string
    tradeFee: AmountLike
    /** the trade id */
    info: string
    feeToken: string
  }
  tradePayload: {
    tradeID: string
    srcTokenID: string
    destTokenID: string
    /** contract addresses from the sold coin to the bought one, joined by "," */
    paths: string
    srcQties: AmountLike
    /** the least to accept */
    expectedDestAmt: AmountLike
    /** Not sent: it follows from the bought coin. */
    isNative?: boolean
  }
}

/**
 * The whole order, in the transaction that pays `SellAmount` and `Fee` to `PANCAKE_ADDRESS`: nothing is reported
 * afterwards. Its block burns the sold coins and makes the bought ones, or gives back both amounts.
 */
export type PancakeTradeMetadata = {
  Type: typeof MetadataType.PANCAKE_TRADE
  TradeID: string
  SellTokenID: string
  SellAmount: Digits
  BuyTokenID: string
  MinAccept: Digits
  /** QIV */
  Fee: Digits
  /** contract addresses, with no coin twice */
  Path: string[]
}

/** A trade as the service lists it, from the moment the node has taken it. */
export interface WirePancakeTrade {
  requestTx: string
  /** milliseconds */
  time: number
  order: PancakeTradeMetadata
  status: 'pending' | 'completed' | 'refunded'
  /** only when it was completed */
  bought?: Digits
  respondTxs: string[]
}
