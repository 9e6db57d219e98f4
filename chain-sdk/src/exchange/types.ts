import type { AmountLike } from '../chain/amounts'

export interface PoolPair {
  poolId: string
  token1Id: string
  token2Id: string
  /** reserves in base units */
  token1Value: number
  token2Value: number
  /** amplified reserves in base units */
  virtual1Value: number
  virtual2Value: number
  /** US dollars in the last 24 hours */
  volume: number
  priceChange: number
  /** percent */
  priceChange24H: number
  apy: number
  amp: number
  /** one token1 in token2, whole coins */
  price: number
  isVerify: boolean
}

export interface TokenPair {
  id: number
  pairId: string
  tokenId1: string
  tokenId2: string
  token1Amount: number
  token2Amount: number
}

/** A coin of the outside exchange. `contracId` is spelled so; the zero address is the chain's own coin. */
export interface PancakeToken {
  tokenID: string
  contractIdGetRate: string
  contracId: string
  decimals: number
  shadeDecimals: number
  symbol: string
}

/** The account's access tickets. Orders, stakes and contributions each hold one while they are under way. */
export interface NFTTokenData {
  /** ticket for the next request; "" when none is free */
  nftToken: string
  nftTokenAvailable: boolean
  /** The account holds a ticket, free or not. */
  initNFTToken: boolean
  list: { nftToken: string; amount: number; realAmount: number }[]
  listNFTToken: string[]
  /** A ticket is being minted, or used by a request that is in no block yet. */
  pending: boolean
}

export interface EstimateTradeRequest {
  selltoken: string
  buytoken: string
  ismax: boolean
  sellamount?: string
  buyamount?: string
  /** Beside `buyamount`: the least that the swap will accept. */
  minAcceptableAmount?: string
  /** The answer has a quote for either fee and either field, whatever these three say. */
  feetoken?: string
  inputShadeDecimals?: number
  inputToken?: string
}

export interface FeeQuote {
  fee: number
  sellAmount: number
  maxGet: number
  /** What buys the request's `minAcceptableAmount` along this route, to the unit. */
  leastSellAmount?: number
  /** ids of the pools that the swap passes */
  route: string[]
  poolDetails: Record<string, { token1Id: string; token2Id: string; token1Value: number; token2Value: number }>
  isSignificant: boolean
}

/** A swap as the history shows it. Amounts are base units. */
export interface SwapOrder {
  requestTx: string
  tradeID?: string
  exchange: string
  sellTokenId: string
  buyTokenId: string
  amount: number
  /** what was bought; until that is known, the least that will be */
  price: number
  fee: number
  feeToken: string
  status: string
  /** seconds; milliseconds when `fromStorage` */
  requestime: number
  fromStorage: boolean
  respondTxs: string[]
}

export interface SwapRequest {
  /** `fee` is the network's */
  transfer?: { fee?: AmountLike; info?: string }
  extra: {
    tokenIDToSell: string
    sellAmount: AmountLike
    tokenIDToBuy: string
    minAcceptableAmount: AmountLike
    /** QIV or the sold coin */
    feetoken: string
    /** at least the quote's `fee`, on top of `sellAmount` */
    tradingFee: AmountLike
    /** the quote's `route` */
    tradePath: string[]
    version?: number
  }
}

export interface SwapDetailRequest {
  requestTx: string
  fromStorage?: boolean
  version?: number
}
