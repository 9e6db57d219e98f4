import { QIV } from '@/constants/coins'
import { convertUtils } from '@/utils/numbers/convertUtils'

/** Base units by token id. */
export type RewardMap = Record<string, number>

export interface RewardCoin {
  id?: string
  name?: string
  displayName?: string
  symbol?: string
  shadeDecimals?: number
  isVerified?: boolean
}

export interface NodeReward extends RewardCoin {
  id: string
  /** In base units. */
  balance: number
  /** In whole coins. */
  displayBalance: number
}

export const noRewards = (): NodeReward[] => [{ ...QIV, balance: 0, displayBalance: 0 }]

/** The rewards as screens show them. Only those in the native coin are; the list is never empty. */
export const parseNodeRewardsToArray = (rewards: RewardMap, tokens: readonly RewardCoin[]): NodeReward[] => {
  const coin = tokens.find(({ id }) => id === QIV.id)
  const balance = rewards[QIV.id]
  if (!coin || balance === undefined) return noRewards()
  return [{ ...coin, id: QIV.id, balance, displayBalance: convertUtils.toHumanAmount(balance, coin.shadeDecimals) }]
}
