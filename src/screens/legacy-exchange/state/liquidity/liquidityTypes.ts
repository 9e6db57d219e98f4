import type { SDXContributeHistory, SDXFeeHistory, SDXPair, SDXPairs, SDXRemoveHistory } from 'chain-sdk'
import type { HEADER_TABS, INPUT_FIELDS } from '@/constants/legacyLiquidity'

// Amounts are base units.

export type TabName = (typeof HEADER_TABS)[keyof typeof HEADER_TABS]
export type FieldName = (typeof INPUT_FIELDS)[keyof typeof INPUT_FIELDS]

export interface LiquidityToken {
  id: string
  symbol: string
  shadeDecimals: number
  tokenId?: string
  name?: string
  isVerified?: boolean
}

/** A pool in which the account has earned `shareFee` of QIV. */
export interface FeeEntry<Token = LiquidityToken> {
  inputToken: Token
  outputToken: Token
  shareFee: number
}

/** A contribution, a removal or a withdrawal of fees: each has the fields of its own kind. */
export type LiquidityHistory = { id: string } & Partial<SDXContributeHistory & SDXRemoveHistory & SDXFeeHistory>

export interface LiquidityHistories {
  /** What only this device knows of. */
  storageHistories: readonly LiquidityHistory[]
  apiHistories: readonly LiquidityHistory[]
  /** The pages as the chain gave them; the next load builds on them. */
  originalContributes: readonly SDXContributeHistory[]
  /** The last page loaded; -1 before the first. */
  offset: number
  isEnd: boolean
  /** The payment address that the lists were loaded for. */
  historiesOwner?: string
}

export interface LiquidityField extends LiquidityHistories {
  inputToken?: LiquidityToken
  inputValue: number
  inputText: string
  /** QIV's, since it pays the fee. */
  inputBalance?: number
  outputToken?: LiquidityToken
  outputValue: number
  outputText: string
  outputList: readonly LiquidityToken[] | readonly FeeEntry[]
  outputBalance?: number
  pair?: SDXPair
  fee: number
  /** The payment address that the balances and the share belong to. */
  owner?: string

  /** For a removal the account's share of the pool, for a withdrawal the QIV that it has earned. */
  share?: number
  totalShare?: number

  /** What the whole share holds of each coin, rounded up. */
  maxInputShare?: number
  maxOutputShare?: number
  /** `maxInputShare` before it was rounded. */
  maxInputShareOriginal?: number
  /** From 0 to 1. */
  sharePercent?: number

  withdrawFeeValue?: number
  withdrawFeeText?: string
}

export type MergedInput = LiquidityField & { name: FieldName }
export type FieldUpdate = Partial<LiquidityField> & { name: FieldName }

export interface LiquidityState extends Record<FieldName, LiquidityField> {
  tabName: TabName
  historyTabName: TabName
  isLoading: boolean
  isFiltering: boolean
  sdxState: SDXPairs
}
