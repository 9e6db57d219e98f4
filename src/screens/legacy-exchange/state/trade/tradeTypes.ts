import type { SDXTradeRow } from 'chain-sdk'

/** A coin as the older trade reads it: a row of the merged token list, or the QIV record. */
export interface TradeToken {
  id: string
  tokenId?: string
  name?: string
  displayName?: string
  symbol?: string
  shadeDecimals: number
  /** On the coin's own chain. */
  decimals?: number
  /** Contract address, of a coin that outside exchanges trade. */
  address?: string
  /** Place in the pickers; 0 comes first. */
  priority?: number
  hasIcon?: boolean
  verified?: boolean
  isVerified?: boolean
}

/** One pool. It also holds each coin's amount, in base units, under that coin's id: read it with `poolAmount`. */
export interface LegacyPoolPair {
  keys: readonly string[]
  /** Whole coins of both sides, added. */
  total: number
  [tokenId: string]: number | readonly string[]
}

/** None, one pool (absent when no pool holds both coins), or input/QIV and then output/QIV. */
export type TradeRoute = readonly (LegacyPoolPair | undefined)[] | null

export interface PairData {
  /** The pools with QIV on one side, largest first. */
  pairs: readonly LegacyPoolPair[]
  tokens: readonly TradeToken[]
  /** What can be sold, in display order. */
  pairTokens: readonly TradeToken[]
  /** By share key; an empty list until it is loaded. */
  shares: Readonly<Record<string, number>> | readonly never[]
  erc20Tokens: readonly TradeToken[]
}

export interface PriorityLevel {
  key: string
  number: number
  /** In base units of QIV. */
  tradingFee: number
  gasPrice?: unknown
}

export type PriorityList = Readonly<Record<string, PriorityLevel>>

/** An outside exchange's offer. */
export interface TradeQuote {
  maxAmountOut?: number
  maxAmountIn?: number
  expectAmount?: unknown
  protocol?: string
  dAppAddress?: string
  priorityList?: PriorityList
  network?: string
  crossTrade?: boolean
}

export interface TradeFee {
  /** In base units of `feeToken`. */
  fee: number
  feeToken: TradeToken
  /** What a retry goes back to. */
  originalFee: number
  originalFeeToken: TradeToken
  canChooseFee: boolean
}

export interface TradePriority {
  priorityList: PriorityList
  priority: string
}

export interface TradeSlippage {
  slippageText: string
  /** In percent. */
  slippage: number
  /** The one that `minimumAmount` was worked out with. */
  lastUsedSlippage: number
}

export interface TradeAmounts {
  /** What the user pays, with the fees when they are paid in the same coin. */
  inputText: string
  /** What enters the pool, in base units. */
  inputValue: number | null
  outputText: string
  /** The least that the user accepts, in base units. */
  minimumAmount: number
  quote: TradeQuote | null
}

export interface TradeBalance {
  /** None until it is loaded. */
  inputBalance: number | null
  inputBalanceText: string
  qivBalance: number | null
  lastInputToken: TradeToken | null
  /** Only what tells accounts apart: keys have no place here. */
  lastAccount: { name: string; paymentAddress: string } | null
}

/** The box that waits for an outside quote. */
export type LoadingBox = 'INPUT' | 'OUTPUT' | null

export interface TradeHistories {
  shadeDexHistories: readonly SDXTradeRow[]
  /** -1 while none is loaded. */
  historiesPage: number
  reachedHistories: boolean
  /** Payment address of the account whose trades these are. */
  historiesOwner?: string
}

export interface TradeState
  extends PairData, TradeFee, TradePriority, TradeSlippage, TradeAmounts, TradeBalance, TradeHistories {
  loadingPair: boolean
  inputToken: TradeToken
  outputToken: TradeToken | null | undefined
  pair: TradeRoute
  outputList: readonly TradeToken[]
  loadingBox: LoadingBox
}
