import type { UserFeesData } from '@/screens/shield/models/unshield'

/** "UnShield" is an outside address on a coin that can leave the chain. */
export type ScreenKind = 'Send' | 'UnShield'

/** A unit in which the fee can be paid. */
export interface FeeType {
  tokenId: string
  symbol: string
}

/** The bridge's own fees of an unshield. */
export interface UserFees {
  isFetching: boolean
  isFetched: boolean
  data: UserFeesData | null
  hasMultiLevel: boolean
  isMemoRequired: boolean
}

/** Amounts are base units, a `…Text` is the same in whole coins. Null: not known yet. */
export interface EstimateFeeState {
  isFetching: boolean
  isFetched: boolean
  init: boolean
  screen: ScreenKind | ''
  /** Multiplies the network fee. */
  rate: number
  minAmount: number | null
  minAmountText: string
  amount: number | null
  amountText: string
  feeQiv: number | null
  feeQivText: string
  minFeeQiv: number | null
  minFeeQivText: string | null
  maxFeeQiv: number | null
  maxFeeQivText: string | null
  totalFeeQiv: number | null
  totalFeeQivText: string
  userFeeQiv: number | null
  feeShadeToken: number | null
  feeShadeTokenText: string
  minFeeShadeToken: number | null
  minFeeShadeTokenText: string
  maxFeeShadeToken: number | null
  maxFeeShadeTokenText: string
  totalFeeShadeToken: number | null
  totalFeeShadeTokenText: string
  userFeeShadeToken: number | null
  /** QIV, and at most the coin that is sent. */
  types: readonly FeeType[]
  /** The id of the unit that pays. */
  actived: string
  fast2x: boolean
  isAddressValidated: boolean
  isValidETHAddress: boolean
  userFees: UserFees
  /** Names the newest fee step; the answers of any other are dropped. */
  step: string | null
  /** The `quoteKey` of the inputs for which `userFees.data` was made, while it may be used. */
  quotedFor: string | null
}
