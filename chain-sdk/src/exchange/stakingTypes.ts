import type { AmountLike } from '../chain/amounts'

/** Base units: a number while that is exact, else digits. */
type Amount = number | string

/** What one ticket has staked of one coin. */
export interface StakingCoin {
  tokenId: string
  nftId: string
  amount: Amount
  /** by token id */
  reward: Record<string, Amount>
}

export interface StakingPool {
  /** A pool is known by the id of its coin. */
  id: string
  tokenId: string
  /** all its stakes */
  amount: Amount
  /** percent a year */
  apy: number
}

export interface StakingHistory {
  id: string
  tokenId: string
  /** 0 for a withdrawal of rewards */
  amount: Amount
  /** seconds */
  requestTime: number
  /** one of `TX_STAKING_STATUS` */
  status: number
  /** what a withdrawal of rewards paid, by token id */
  rewardTokens?: Record<string, Amount>
  requestTx: string
  /** "" while nothing was paid for it */
  respondTx: string
  typeStr: string
  statusStr: string
  nftid: string
}

export interface StakeRequest {
  fee: AmountLike
  tokenID: string
  tokenAmount: AmountLike
  nftID: string
}

export interface UnstakeRequest {
  fee: AmountLike
  unstakingAmount: AmountLike
  nftID: string
  stakingTokenID: string
  stakingPoolID?: string
}

export interface StakingRewardRequest {
  fee: AmountLike
  nftID: string
  stakingTokenID: string
  /** All rewards of the stake are paid, whatever stands here. */
  receiveTokenIDs?: string[]
}

/** A request to a staking pool as the service lists it. */
export interface WireStakingRequest {
  id: string
  /** milliseconds */
  time: number
  /** `Type` of its metadata, which also holds `TokenID`, `NftID` and, but for rewards, `Amount` */
  type: number
  tokenId: string
  nftId: string
  amount: Amount
  /** one of `TX_STAKING_STATUS` */
  status: number
  answer?: string
  rewards?: Record<string, Amount>
}
