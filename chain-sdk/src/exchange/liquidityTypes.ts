import type { AmountLike } from '../chain/amounts'

// Amounts are base units, times are seconds.

/** What one ticket has in one pool. */
export interface LiquidityShare {
  poolId: string
  tokenId1: string
  tokenId2: string
  nftId: string
  share: number
  totalShare: number
  /** the fees that it has collected, by token id */
  rewards: Record<string, number>
  withdrawable: boolean
  /** A withdrawal of its fees is under way. */
  withdrawing: boolean
}

/** A half that settles a contribution of which only one arrived. */
export interface SecondHalf {
  tokenId: string
  /** a number while that is exact, else digits */
  amount: number | string
  amp: number
}

export interface ContributeHistory {
  requestTime: number
  /** These three run side by side. */
  requestTxs: string[]
  contributeTokens: string[]
  contributeAmount: number[]
  /** halves beyond those that only this device knows: one under way, or the one that a retry would send */
  storageContribute: { tokenId: string; contributeAmount: number; requestTx: string }[]
  /** So do these. */
  returnTokens: string[]
  returnAmount: number[]
  respondTxs: string[]
  refund?: SecondHalf
  retry?: SecondHalf
  nftid: string
  pairHash: string
  /** "" for a new pool */
  poolId: string
  /** the pool that it went into; "" until then */
  pairId: string
  statusStr: string
}

interface WithdrawalHistory {
  requestTx: string
  requestTime: number
  poolId: string
  nftId: string
  respondTxs: string[]
  statusStr: string
}

export interface RemoveLPHistory extends WithdrawalHistory {
  tokenId1: string
  tokenId2: string
  /** what was paid; while it is pending, what is expected */
  amount1: number
  amount2: number
}

export interface WithdrawFeeLPHistory extends WithdrawalHistory {
  /** what was paid, by token id */
  withdrawTokens: Record<string, number>
}

export interface ContributeRequest {
  /** of each of the two transactions */
  fee: AmountLike
  tokenId1: string
  tokenId2: string
  amount1: AmountLike
  amount2: AmountLike
  /** "" makes a new pool */
  poolPairID: string
  amp: number
  /** a free ticket is taken when absent */
  nftID?: string
}

/** The `refund` or `retry` of a contribution. */
export interface SecondHalfRequest {
  transfer: { fee: AmountLike; tokenID: string }
  extra: { poolPairID: string; pairHash: string; contributedAmount: AmountLike; nftID: string; amplifier: number }
}

interface ShareRequest {
  fee: AmountLike
  poolPairID: string
  nftID: string
  /** The share decides what is paid, whatever these two say. */
  amount1?: AmountLike
  amount2?: AmountLike
}

export interface RemoveLiquidityRequest extends ShareRequest {
  poolTokenIDs: string[]
  shareAmount: AmountLike
}

export interface WithdrawFeesRequest extends ShareRequest {
  /** All fees of the share are paid, whatever stands here. */
  withdrawTokenIDs?: string[]
}

export interface CheckRateRequest {
  token1: string
  token2: string
  amount1: AmountLike
  amount2: AmountLike
}
