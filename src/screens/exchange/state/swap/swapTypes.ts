import type { FeeQuote, PancakeToken, SwapOrder } from 'chain-sdk'

export type PlatformKey = 'quorlan' | 'pancake'

/** A side of a swap, and the name of its amount field. */
export type SwapSide = 'selltoken' | 'buytoken'

/** Token ids; "" for an empty side. */
export type SwapPair = Record<SwapSide, string>

export interface SwapPlatform {
  id: PlatformKey
  title: string
  desc: string
  /** It is asked for quotes and offered in the picker. */
  visible: boolean
  isSelected: boolean
}

/** One platform's answer: a quote for each coin that the fee may be paid in. */
export interface TradeEstimate {
  feeQiv: Partial<FeeQuote>
  feeToken?: Partial<FeeQuote>
  /** PancakeSwap only; these go back with the trade. */
  tradeID?: string
  feeAddress?: string
  signAddress?: string
  /** Why there is no quote, as a sentence for the user; missing where only the general one fits. */
  failure?: string
}

/** What the held quotes answer. Each quote makes a new record, and knows by it whether it is still the newest. */
export interface QuoteQuestion extends SwapPair {
  /** The payment address. */
  account?: string
  /** Base units on the side that the user fixed. */
  amount: number
}

export interface QuoteMap extends Record<PlatformKey, TradeEstimate> {
  /** The side that the user fixed. */
  field?: SwapSide
  /** The whole balance is sold. */
  useMax?: boolean
  question?: QuoteQuestion
}

export interface SwapState extends SwapPair {
  /** A quote is running. */
  isFetching: boolean
  /** The last quote gave an amount. */
  isFetched: boolean
  data: QuoteMap
  feetoken: string
  focustoken: string
  networkfee: number
  /** The sides are being exchanged. */
  swapingToken: boolean
  selecting: boolean
  initing: boolean
  /** A swap is being sent. */
  swaping: boolean
  /** Ids of the tokens that the pickers offer. */
  pairs: string[]
  pancakeTokens: PancakeToken[]
  swapHistory: { isFetching: boolean; isFetched: boolean; data: SwapOrder[] }
  orderDetail: { order: Partial<SwapOrder>; fetching: boolean }
  toggleProTab: boolean
  platforms: SwapPlatform[]
  defaultExchange: PlatformKey
  isPrivacyApp: boolean
}
